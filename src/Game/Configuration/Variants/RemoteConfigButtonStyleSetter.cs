namespace Korvath;

/// <summary>One button in several styles, of which the variant chooses one. All of them are kept up to date, and a click on any is one click.</summary>
public class RemoteConfigButtonStyleSetter : AbstractRemoteConfigComponent
{
    public BindableEvent onClick = new();
    public List<RemoteConfigButtonItem> buttonItems = [];

    public void SetAdIconView(bool show) => buttonItems.ForEach(item => item.SetAdIconView(show));

    public void SetAdIcon(bool active) => buttonItems.ForEach(item => item.SetAdIcon(active));

    public void SetLoadingView(bool show) => buttonItems.ForEach(item => item.SetLoadingView(show));

    public void SetAdvertisementTextView(bool show) => buttonItems.ForEach(item => item.SetAdvertisementTextView(show));

    public void SetButtonState(bool active) => buttonItems.ForEach(item => item.SetButtonState(active));

    public void SetAdButtonText(string text) => buttonItems.ForEach(item => item.SetAdButtonText(text));

    public void SetAdButtonTextView(bool show) => buttonItems.ForEach(item => item.SetAdButtonTextView(show));

    public void OnButtonClick() => onClick.Raise();

    protected override void UpdateView()
    {
        if (buttonItems is [var single])
            single.SetActive(true);
        else if (Subject is not { Length: > 0 } styleName)
            Tell("styleName is null or empty");
        else
            foreach (var item in buttonItems)
                item.SetActive(item.styleName == styleName);
    }

    protected override void OnCreated()
    {
        foreach (var item in buttonItems)
            item.button.OrNone()?.Clicked.Add(OnButtonClick);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        foreach (var item in buttonItems)
            item.button.OrNone()?.Clicked.Remove(OnButtonClick);
    }
}
