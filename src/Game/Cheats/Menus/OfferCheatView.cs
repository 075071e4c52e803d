namespace Korvath;

/// <summary>The row of one offer.</summary>
public class OfferCheatView : Component
{
    public Text nameText;
    [OnSameElement] public Button buttonShow;

    private AbstractOffer? _offer;

    public void Init(AbstractOffer? offer)
    {
        _offer = offer;
        nameText.Content = offer.OrNone()?.GetOfferId() ?? "";
    }

    protected override void OnStarted() => buttonShow.Clicked.Add(Show);

    /// <summary>The panel shows the HUD as it closes, so the window comes first.</summary>
    private void Show()
    {
        _offer.OrNone()?.OpenWindow();
        CheatHUDWindow.Close();
    }
}
