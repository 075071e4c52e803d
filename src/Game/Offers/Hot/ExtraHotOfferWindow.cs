namespace Korvath;

/// <summary>Shows all packs of money at once, some larger, some cheaper.</summary>
public class ExtraHotOfferWindow : AbstractOfferWindow, IPurchaseListener
{
    public Rows<MoneyExtraHotViewItem> moneyItems;
    public Text timerText;
    public Button closeButton;

    private int _shownSeconds = int.MinValue;

    public void Init(List<InAppMoneyData> packs)
    {
        var offer = HotOffer.Instance.OrNone();
        moneyItems.Show(packs.Count, (card, place) =>
            card.Init(packs[place], offer?.HasExtraOfferBonus(packs[place].id) == true, offer?.HasExtraOfferSale(packs[place].id) == true));
        StartSound();
        SendShowEvents(packs.FindAll(pack => offer?.HasExtraOfferSale(pack.id) == true));
    }

    public void OnPurchase() => UpdateView();

    public void UpdateView()
    {
        foreach (var card in moneyItems)
            card.UpdateView();
    }

    public override void ShowSample()
    {
        if (HotOffer.Instance is not { } offer)
            return;
        offer.ActivateOffer();
        Init(offer.extraOfferInappsList);
    }

    protected override void OnSpriteDLCLoaded() => UpdateView();

    protected override void OnLateUpdate()
    {
        var seconds = HotOffer.Instance.OrNone()?.GetTimerSeconds() ?? -1;
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        timerText.Content = seconds < 0 ? "" : AppUtilities.GetTimeDigital(seconds);
    }

    private static void SendShowEvents(List<InAppMoneyData> onSale)
    {
        if (UniversalEventManager.Instance is not { } events)
            return;
        var packs = onSale.Count > 4 ? "MoneyPackAll" : string.Join('.', onSale.Select(static pack => $"MoneyPack{pack.id}"));
        events.AddEvent($"Offer: Extra.{packs}.Show");
        var isAgain = PlayerLocalDataController.Instance.IsHotOfferShowedAgain.Value;
        if (HotOffer.Instance is { } offer && (isAgain ? offer.CheckShowAgainTriggerId() : offer.CheckShowTriggerId()))
            events.AddEvent($"Offer: Extra.{packs}." + (isAgain ? $"ShowAgain.Trigger{offer.showAgainTriggerId}" : $"Show.Trigger{offer.showTriggerId}"));
    }

    public override void Close()
    {
        if (HotOffer.Instance.OrNone() is { } offer)
            offer.CloseWindow();
        else
            base.Close();
    }
}
