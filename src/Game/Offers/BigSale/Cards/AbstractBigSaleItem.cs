namespace Korvath;

/// <summary>One thing that the big sale makes cheaper, with its own price and button.</summary>
public abstract class AbstractBigSaleItem : Component
{
    private const float maxTime = 0.5f;

    public Image icon;
    public Text nameText;
    public ButtonItemCG buyButton = new();
    public Text buyPriceText;
    public GameObject saleRoot;
    public Text buyOldPriceText;
    public Text buyDiscountText;

    /// <summary>Turns while the store doesn't answer.</summary>
    public GameObject priceLoadingObject;

    /// <summary>Says that the player has it.</summary>
    public GameObject purchasedRoot;

    private readonly DownloadableIcon _icon = new();
    private FrameGate _presses;
    private (bool IsSelling, int SecondsLeft) _shown;
    private float _time;

    /// <summary>Until it can be taken again; 0 for what is bought.</summary>
    protected virtual int SecondsLeft => 0;

    protected abstract string SpriteName { get; }

    protected abstract string Title { get; }

    public virtual void UpdateView()
    {
        var deal = GetDeal();
        _shown = (IAPManager.IsSelling, SecondsLeft);
        _icon.Show(icon, SpriteName);
        nameText.Content = Title;
        buyButton.SetActive(!deal.IsOwned);
        buyButton.SetButtonState(deal.IsAffordable);
        buyPriceText.Content = deal.Price;
        saleRoot.SetActive(deal is { Discount: > 0, IsOwned: false });
        buyOldPriceText.Content = deal.OldPrice;
        buyDiscountText.Content = $"-{deal.Discount}%";
        priceLoadingObject.SetActive(deal is { IsWaiting: true, IsOwned: false });
        purchasedRoot.SetActive(deal.IsOwned);
    }

    protected abstract PackDeal GetDeal();

    protected abstract void BuyItem();

    protected override void OnStarted() => buyButton.AddClickListener(Press);

    protected override void OnUpdate()
    {
        if ((_time -= Time.Delta) >= 0)
            return;
        _time = maxTime;
        if (_shown != (IAPManager.IsSelling, SecondsLeft))
            UpdateView();
    }

    /// <summary>The store sells the pack; three reports tell which.</summary>
    protected static void Report(string kind, string name)
    {
        if (UniversalEventManager.Instance is not { } events)
            return;
        events.AddEvent($"BigSale: {name}.ButtonClick");
        events.AddEvent($"{kind}: {name}.ButtonClick");
        events.AddEvent($"{kind}: AllPacks.ButtonClick");
    }

    private void Press()
    {
        if (!_presses.Pass())
            return;
        if (GetDeal().IsWaiting)
            UIManager.NoInternetAlert();
        else
            BuyItem();
    }
}
