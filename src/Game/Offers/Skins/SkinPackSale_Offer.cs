namespace Korvath;

/// <summary>The one sale of a pack of looks. It begins when the player has bought a set.</summary>
public class SkinPackSale_Offer : AbstractPackOffer
{
    /// <summary>Its flags have numbers for several stages, of which this is the only one.</summary>
    private const int Stage = 2;

    public int skinPackNumber;
    [Optional] public WeaponSkinPackOfferData? offerData;

    protected override string TimerKey => $"SkinPackTimer{skinPackNumber}";

    protected override string WindowTag => "WeaponSkinPackOfferWindow";

    protected override AbstractOfferData? Pack => offerData;

    protected override int ShownDiscount => offerData?.saleDiscountPercent ?? 0;

    protected override AbstractOfferButtonContainer? Container => SceneInstance<SkinPackOfferButtonContainer>.Get();

    public override string GetOfferId() => "WeaponSkinPackOffer";

    /// <summary>No group chooses it.</summary>
    public override int GetPriority() => -1;

    public override bool CanActivate() => _configManager?.CanShowOfferWindowOnSale(OfferType.SkinPack) == true
        && !_playerData.IsWeaponSkinPackOfferStageCompleted(skinPackNumber, Stage) && offerData is { IsPurchased: false };

    public override bool IsOfferActive() => _playerData.IsWeaponSkinPackOfferStageShowed(skinPackNumber, Stage)
        && !_playerData.IsWeaponSkinPackOfferStageCompleted(skinPackNumber, Stage);

    public override void OpenWindow()
    {
        if (offerData is null)
            return;
        HideOtherUI();
        UIManager.WeaponSkinPackOfferWindow().OrNone()?.Init(offerData);
        _playerData.SetWeaponSkinPackOfferStageShowed(skinPackNumber, Stage, true);
        base.OpenWindow();
    }

    public override void OnOfferCompleted()
    {
        CloseWindow();
        _playerData.SetWeaponSkinPackOfferStageCompleted(skinPackNumber, Stage, true);
        StopTimer();
    }

    /// <summary>The caller saves.</summary>
    public void PurchaseSet(bool firstPurchase)
    {
        offerData?.CompletePurchase(firstPurchase);
        SendBuySuccessEvent();
        if (firstPurchase)
            OnOfferCompleted();
        UpdateShops();
    }

    /// <summary>Does nothing: <see cref="WeaponSkinPackOffer"/> looks after all packs together.</summary>
    public override void CheckPendingRewards() { }

    /// <summary>All packs share one button.</summary>
    protected override void OnButtonClicked()
    {
        if (IsOfferActive())
            OpenWindow();
    }

    private void SendBuySuccessEvent()
    {
        if (!IsOfferActive() || UniversalEventManager.Instance is not { } events)
            return;
        var isInBank = BankWindow.Instance.Exists();
        events.AddEvent($"Offer: SkinPack{skinPackNumber}.{(isInBank ? "Hot" : "Window")}.Buy.Success");
        events.LogCloudEvent("Offer_SkinPack_Buy", "Window", isInBank ? "Bank" : "Offer");
    }
}
