namespace Korvath;

/// <summary>A row of the quick shop with a pack of the bank: one for money, or one that can be taken for nothing every so often.</summary>
public abstract class FastShopAbstractView : Component
{
    private const float _maxTime = 0.5f;

    /// <summary>The pack was taken.</summary>
    public BindableEvent onDataChanged = new();

    /// <summary>The background of every other row.</summary>
    public GameObject sub;

    public Image subImage;
    [SpriteKey] public string goldBackgroundSpriteName = "";
    [SpriteKey] public string greenBackgroundSpriteName = "";
    public Image icon;
    public ButtonItemCG buyButton = new();
    public Text priceText;

    /// <summary>Turns while the store doesn't answer.</summary>
    public GameObject priceLoadingObject;

    public UI.UnifiedAdButton adButton;

    protected InAppAbstractData? _currentData;

    private float _time;

    /// <summary>It can be taken now, for nothing.</summary>
    public bool IsGift => _currentData is { isAdvertisementPurchase: true, SecondsLeft: < 1 };

    protected abstract string ItemName { get; }

    public void SetSubView(bool show) => sub.SetActive(show);

    public void Init(InAppAbstractData data)
    {
        _currentData = data;
        adButton.RemoveAllClickListeners();
        adButton.AddClickListener(Take);
        buyButton.RemoveAllClickListeners();
        buyButton.AddClickListener(() => data.MakePurchase(isSale: false));
        UpdateView();
        UpdateTimer();
    }

    public virtual void UpdateView()
    {
        if (_currentData is not { } pack)
            return;
        icon.SetAddressableSprite(pack.productIconSpriteName);
        subImage.SpriteName = pack.isAdvertisementPurchase ? goldBackgroundSpriteName : greenBackgroundSpriteName;
        buyButton.SetActive(!pack.isAdvertisementPurchase);
        adButton.SetActive(pack.isAdvertisementPurchase);
    }

    protected override void OnUpdate()
    {
        if ((_time -= Time.RealDelta) > 0)
            return;
        _time = _maxTime;
        UpdateTimer();
    }

    private void UpdateTimer()
    {
        if (_currentData is not { } pack)
            return;
        if (!pack.isAdvertisementPurchase)
        {
            priceText.Content = IAPManager.Instance.OrNone()?.GetProductPrice(pack.productConstant) ?? "";
            buyButton.SetButtonState(IAPManager.IsSelling);
            priceLoadingObject.SetActive(!IAPManager.IsSelling);
            return;
        }
        var left = (int)pack.SecondsLeft;
        adButton.SetInteractable(left < 1);
        adButton.SetAdButtonText(left < 1 ? Localization.Capitals(MultiLanguages.TAKE) : AppUtilities.GetTimeLeft(left));
    }

    private void Take()
    {
        if (!IsGift || _currentData is not { } pack)
            return;
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("FastBuy_Advertisement_Rewarded_Start", "Item", ItemName);
        pack.MakePurchase(isSale: false);
        UpdateTimer();
        onDataChanged.Raise();
    }
}
