namespace Korvath;

/// <summary>One pack among all hot ones. It brings what stands on it.</summary>
public class MoneyExtraHotViewItem : Component
{
    public Image icon;
    public Text moneyCountText;
    public GameObject moneyBonusRoot;
    public Text moneyBonusText;
    public Button buyButton;
    public Text buyPriceText;

    /// <summary>The full price, and how much less it is now.</summary>
    public GameObject saleRoot;
    public Text buyOldPriceText;
    public Text discountText;

    /// <summary>Turns while the store doesn't answer.</summary>
    public GameObject priceLoadingObject;

    private InAppMoneyData? currentData;
    private bool _bonus;
    private bool _sale;
    private bool _wasSelling;
    private FrameGate _presses;

    public void Init(InAppMoneyData pack, bool hasBonus, bool isSale)
    {
        (currentData, _bonus, _sale) = (pack, hasBonus, isSale);
        UpdateView();
    }

    public void UpdateView()
    {
        if (currentData is not { } pack)
            return;
        _wasSelling = IAPManager.IsSelling;
        var deal = PackDeal.Of(_sale ? pack.saleProductConstant : pack.productConstant, pack.productConstant, _sale ? pack.saleDiscountPercent : 0);
        icon.SetAddressableSprite(pack.productIconSpriteName);
        moneyCountText.Content = AppUtilities.FormatMoneyToString(pack.GetMoneyCountWithBonus());
        moneyBonusRoot.SetActive(_bonus);
        moneyBonusText.Content = $"+ {AppUtilities.FormatMoneyToString(pack.hotOfferBonusMoneyCount)} {MultiLanguages.BONUS}";
        buyPriceText.Content = deal.Price;
        saleRoot.SetActive(_sale && !deal.IsWaiting);
        buyOldPriceText.Content = deal.OldPrice;
        discountText.Content = $"-{pack.saleDiscountPercent}%";
        priceLoadingObject.SetActive(deal.IsWaiting);
    }

    protected override void OnStarted() => buyButton.Clicked.Add(BuyItem);

    protected override void OnLateUpdate()
    {
        if (IAPManager.IsSelling != _wasSelling)
            UpdateView();
    }

    private void BuyItem()
    {
        if (currentData is not { } pack || !_presses.Pass())
            return;
        if (!IAPManager.IsSelling)
        {
            UIManager.NoInternetAlert();
            return;
        }
        pack.BuyAsOffer(_bonus ? pack.hotOfferBonusMoneyCount : 0, _sale);
        UniversalEventManager.Instance.OrNone()?.AddEvent($"Offer: Extra.MoneyPack{pack.id}.Window.Buy.ButtonClick");
    }
}
