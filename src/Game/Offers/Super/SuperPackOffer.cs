namespace Korvath;

/// <summary>The largest pack. It never begins by itself.</summary>
public partial class SuperPackOffer : AbstractPackOffer
{
    [Optional] public SuperPackOfferData? offerData;

    public static SuperPackOffer? Instance => SceneInstance<SuperPackOffer>.Get();

    protected override string TimerKey => "SuperPackOfferTimer";

    protected override string WindowTag => "SuperPackOfferWindow";

    protected override AbstractOfferData? Pack => offerData;

    /// <summary>It is just called hot.</summary>
    protected override int ShownDiscount => 0;

    protected override AbstractOfferButtonContainer? Container => SceneInstance<SuperPackOfferButtonContainer>.Get();

    public override string GetOfferId() => "SuperPackOffer";

    /// <summary>No group chooses it.</summary>
    public override int GetPriority() => -1;

    public override bool IsOfferActive() => _playerData.IsSuperPackOfferShowed.Value && !_playerData.IsSuperPackOfferCompleted.Value;

    public override void OpenWindow()
    {
        if (offerData is null)
            return;
        HideOtherUI();
        UIManager.SuperPackOfferWindow().OrNone()?.Init(offerData);
        _playerData.IsSuperPackOfferShowed.Value = true;
        base.OpenWindow();
    }

    public override void OnOfferCompleted()
    {
        CloseWindow();
        _playerData.IsSuperPackOfferCompleted.Value = true;
        StopTimer();
    }

    /// <summary>The caller saves.</summary>
    public void PurchasePack(bool firstPurchase)
    {
        offerData?.CompletePurchase(firstPurchase);
        if (IsOfferActive() && UniversalEventManager.Instance is { } events)
        {
            events.AddEvent("Offer: SuperPack.Buy.Success");
            events.LogCloudEvent("Offer_SuperPack_Buy", "Window", "Offer");
        }
        if (firstPurchase)
            OnOfferCompleted();
        UpdateShops();
    }

    public override void CheckPendingRewards()
    {
        var isOwed = _playerData.IsSuperPackOfferPurchasePending.Value && offerData is { IsPurchased: false };
        if (!isOwed && offerData is not { IsPurchased: true })
            return;
        PurchasePack(firstPurchase: isOwed);
        _playerData.IsSuperPackOfferPurchasePending.Value = false;
        _ = IAPManager.Keep();
    }
}
