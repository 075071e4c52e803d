namespace Korvath;

/// <summary>Spare: each button is placed by its own <see cref="CustomizableButton"/>. Places a cluster of buttons as one.</summary>
public class ActionButtonRoot : Component
{
    public int buttonId;
    [Optional] public AlphaGroup? graphicCg;
    public bool checkVisibilityByPlayerPrefs;
    public string visibilityCheckKey = "";
    [Optional] public AlphaGroup? additionalCG;

    private List<FP_Button> buttons = [];

    public void UpdateView()
    {
        var place = ControlLayout.Find(buttonId);
        this.Rect.AnchoredPosition = place.anchoredPosition;
        this.Rect.SizeDelta = new Vector2(place.size);
        if (graphicCg.Exists())
            graphicCg.Alpha = place.opacity;
        if (checkVisibilityByPlayerPrefs && additionalCG.Exists())
            FP_Button.SwitchGroup(additionalCG, ControlLayout.IsShown(visibilityCheckKey));
        foreach (var button in buttons)
            button.UpdateView();
    }

    protected override void OnCreated() => buttons = GetComponentsBelow<FP_Button>();

    protected override void OnEnabled()
    {
        UpdateView();
        CustomControlsWindow.onUpdateView.Add(UpdateView);
    }

    protected override void OnDisabled() => CustomControlsWindow.onUpdateView.Remove(UpdateView);
}
