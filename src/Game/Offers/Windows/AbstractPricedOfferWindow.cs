namespace Korvath;

/// <summary>Sells one thing for a while: its picture, the time left, and one button with the price.</summary>
public abstract class AbstractPricedOfferWindow : AbstractOfferWindow, IPurchaseListener
{
    public Image offerImage;

    /// <summary>Hidden for an offer without an end.</summary>
    public GameObject timerRoot;
    public Text timerText;

    public Button buyButton;
    public Text offerPriceText;

    /// <summary>The higher price, and how much less it is now.</summary>
    public GameObject discountRoot;
    public Text oldPriceText;
    public Text discountPercentText;

    /// <summary>Turns while the store doesn't answer.</summary>
    public GameObject offerPriceLoadingObject;

    public Button closeButton;

    private FrameGate _presses;
    private bool _wasSelling;
    private int _shownSeconds = int.MinValue;

    /// <summary>Whose window it is; none while it is shown by itself.</summary>
    protected abstract AbstractOffer? Offer { get; }

    /// <summary>As it was shown last.</summary>
    protected PackDeal Deal { get; private set; }

    /// <summary>Below 0 without an end.</summary>
    protected virtual int SecondsLeft => (int)(Offer.OrNone()?.offerTimer?.timerSeconds ?? -1);

    public virtual void OnPurchase() => UpdateView();

    public virtual void UpdateView()
    {
        var deal = Deal = GetDeal();
        _wasSelling = IAPManager.IsSelling;
        buyButton.GameObject.SetActive(!deal.IsOwned);
        offerPriceText.Content = deal.Price;
        offerPriceLoadingObject.SetActive(deal is { IsWaiting: true, IsOwned: false });
        discountRoot.SetActive(deal is { Discount: > 0, IsOwned: false, OldPrice.Length: > 0 });
        oldPriceText.Content = deal.OldPrice;
        discountPercentText.Content = $"-{deal.Discount}%";
    }

    public override void ShowSample() => StartRoutine(ShowLoaded());

    protected virtual string Write(int seconds) => AppUtilities.GetTimeDigital(seconds);

    protected abstract PackDeal GetDeal();

    /// <summary>Called only while the store is ready.</summary>
    protected abstract void Buy();

    /// <summary>Shows itself as in the game.</summary>
    protected abstract void FillSample();

    protected override void OnSpriteDLCLoaded() => UpdateView();

    protected override void OnStarted()
    {
        buyButton.Clicked.Add(Press);
    }

    protected override void OnLateUpdate()
    {
        if (IAPManager.IsSelling != _wasSelling)
            UpdateView();
        var seconds = SecondsLeft;
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        timerRoot.SetActive(seconds >= 0);
        timerText.Content = seconds < 0 ? "" : Write(seconds);
    }

    private IEnumerator<Wait> ShowLoaded()
    {
        yield return Wait.Until(AbstractOffer.CanGiveGoods);
        yield return Wait.Frame; // the offers start in this frame
        FillSample();
    }

    private void Press()
    {
        if (!_presses.Pass())
            return;
        if (!IAPManager.IsSelling)
        {
            UIManager.NoInternetAlert();
            return;
        }
        Offer.OrNone()?.SetPurchaseSource();
        Buy();
    }

    public override void Close()
    {
        if (Offer.OrNone() is { } offer)
            offer.CloseWindow();
        else
            base.Close();
    }
}
