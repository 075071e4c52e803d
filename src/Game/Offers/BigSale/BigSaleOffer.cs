namespace Korvath;

/// <summary>Starts and ends the big sale on the player's side.</summary>
public partial class BigSaleOffer : AbstractOffer
{
    private const float maxT = 0.5f;

    private float _t;

    public static BigSaleOffer? Instance => SceneInstance<BigSaleOffer>.Get();

    /// <summary>On purpose not the tag of its window: that ends by its own clock, not with the offer.</summary>
    protected override string WindowTag => "BigSaleOfferWindow";

    protected override AbstractOfferButtonContainer? Container => SceneInstance<BigSaleOfferButtonContainer>.Get();

    public override string GetOfferId() => "BigSaleOffer";

    /// <summary>No group chooses it.</summary>
    public override int GetPriority() => -1;

    public override bool IsOfferActive() => false;

    public override bool CanActivate() => _configManager is { } sales
        && (sales.IsBigSaleNow() || sales.CanStartSale() && !_playerData.IsBigSaleStarted.Value)
        && IsPastFirstLessons && sales.CanShowOfferWindowOnSale(OfferType.BigSale);

    /// <summary>Starts the weapon kits anew before the sale counts as started, so that they still run for their ordinary time.</summary>
    public override void ActivateOffer()
    {
        if (_playerData.IsBigSaleStarted.Value)
            return;
        if (WeaponKitsOffer.Instance.OrNone() is { } kits)
        {
            kits.OnOfferCompleted();
            if (kits.offerDataList.Exists(static kit => !kit.IsPurchased))
                kits.ActivateOffer();
        }
        _playerData.IsBigSaleStarted.Value = true;
        _playerData.BigSaleStart.Value = _configManager?.GetConfig().GetStartDateTime() ?? default;
    }

    public override void OpenWindow() => UIManager.BigSaleWindow();

    public override void OnOfferCompleted()
    {
        CloseWindow();
        _playerData.IsBigSaleStarted.Value = false;
        _playerData.ResetBaseLoadCountOnBigSale();
        MainOffersManager.Instance.OrNone()?.CompleteAllActiveOffers();
        WeaponKitsOffer.Instance.OrNone()?.OnOfferCompleted();
        UpdateShops(); // or an open one would show the lower price and take the full one
    }

    /// <summary>Ends it with its last second if the player is at home, otherwise when he comes back.</summary>
    protected override void OnUpdate()
    {
        if (!GameplayManager.IsPlayerOnBase() || (_t -= Time.RealDelta) >= 0)
            return;
        _t = maxT;
        if (_playerData.IsBigSaleStarted.Value && InternetChecker.isDateTimeSyncronized && _configManager is { } sales && IsOver(sales))
            OnOfferCompleted();
    }

    /// <summary>Until a server has answered nobody knows whether there is another sale.</summary>
    private static bool IsOver(AppConfigManager sales) => sales.IsBigSaleNow() && sales.SecondsOfSale < 1
        || sales.isConfigLoaded && (!sales.CanStartSale() || _playerData.BigSaleStart.Value != sales.GetConfig().GetStartDateTime());
}
