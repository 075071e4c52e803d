namespace Korvath;

/// <summary>One style of a button that shows an advertisement. What a style doesn't have stays out.</summary>
public class RemoteConfigButtonItem : Component
{
    public string styleName = "";
    [Optional] public Text adButtonText;
    [Optional] public Button button;
    [Optional] public SelectableImage? buttonIcon;
    public bool useAdIcon;
    [Optional] public SelectableImage? adIcon;
    public bool canHideAdIcon = true;
    [Optional] public GameObject adIconObject;
    [Optional] public GameObject loadingObject;
    [Optional] public GameObject advertisementTextObject;

    public void SetActive(bool show) => button.OrNone()?.GameObject.SetActive(show);

    public void SetAdIconView(bool show)
    {
        if (canHideAdIcon)
            adIconObject.OrNone()?.SetActive(show);
    }

    public void SetAdIcon(bool active)
    {
        if (useAdIcon)
            adIcon?.SetSprite(active);
    }

    public void SetLoadingView(bool show) => loadingObject.OrNone()?.SetActive(show);

    public void SetAdvertisementTextView(bool show) => advertisementTextObject.OrNone()?.SetActive(show);

    public void SetButtonState(bool active)
    {
        if (buttonIcon is null || buttonIcon.cg.OrNone() is not { } group)
            return;
        group.Interactable = active;
        buttonIcon.SetSprite(active);
    }

    public void SetAdButtonText(string text)
    {
        if (adButtonText.Exists())
            adButtonText.Content = text;
    }

    public void SetAdButtonTextView(bool show) => adButtonText.OrNone()?.GameObject.SetActive(show);
}
