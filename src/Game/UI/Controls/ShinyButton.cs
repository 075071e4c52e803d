namespace Korvath;

/// <summary>A button that shines while it can be pressed.</summary>
public class ShinyButton : Component
{
    private const float PaleCaption = 0.5f;

    public BindableEvent onButtonActivate = new();
    [OnSameElement] public Button button;
    [Optional] public GameObject buttonFX;
    [Optional] public AlphaGroup buttonTextCG;

    public virtual void SetButtonState(bool active)
    {
        button.Interactable = active;
        buttonFX.OrNone()?.SetActive(active);
        if (buttonTextCG.Exists())
            buttonTextCG.Alpha = active ? 1 : PaleCaption;
        if (active)
            onButtonActivate.Raise();
    }

    public void AddListener(Action action) => button.Clicked.Add(action);

    public void RemoveAllListeners() => button.Clicked.RemoveAll();
}
