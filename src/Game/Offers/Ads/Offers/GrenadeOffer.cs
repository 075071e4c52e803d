namespace Korvath;

/// <summary>Grenades for films, of the best kind that the player has come to.</summary>
public class GrenadeOffer : AbstractAdOffer
{
    private const int Slot = 7;

    public static GrenadeOffer? Instance => SceneInstance<GrenadeOffer>.Get();

    public override int Owned => Inventory.Instance.OrNone()?.GetItemByShortcutID(Slot) is { } grenade && grenade.Exists() ? grenade.GetCount() : 0;

    protected override Storage.StoredInt WatchCount => _playerData.GrenadeOfferWatchCount;

    protected override Storage.StoredBool ShowedAgain => _playerData.IsGrenadeOfferShowedAgain;

    protected override OfferType Type => OfferType.Grenade;

    protected override AdOfferItem? Settings => _playerOfferSettingsData?.grenadeOfferSettings;

    protected override AbstractOfferButtonContainer? Container => SceneInstance<GrenadeOfferButtonContainer>.Get();

    /// <summary>Whoever can't carry the first one is offered none.</summary>
    protected override int FindTrigger() => !IsMoneyOfferTriggered || offerData.GetReward(WatchedFilms + 1)?.GetRefund() > 0 ? NoTrigger : Owned < 2 ? 1 : IsReserveTrigger ? 2 : NoTrigger;

    protected override int FindTriggerAgain() => !_isShopOpened && Owned < 3 ? 1 : NoTrigger;

    protected override AdOfferWindow? CreateWindow() => UIManager.GrenadeOfferWindow();
}
