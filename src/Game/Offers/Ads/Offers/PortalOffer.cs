namespace Korvath;

/// <summary>Portals for films, after a death that one would have prevented.</summary>
public class PortalOffer : AbstractAdOffer
{
    public static PortalOffer? Instance => SceneInstance<PortalOffer>.Get();

    public override int Owned => PlayerDataManager.Data.Portals;

    protected override Storage.StoredInt WatchCount => _playerData.PortalOfferWatchCount;

    protected override OfferType Type => OfferType.Portal;

    protected override AdOfferItem? Settings => _playerOfferSettingsData?.portalOfferSettings;

    protected override AbstractOfferButtonContainer? Container => SceneInstance<PortalOfferButtonContainer>.Get();

    /// <summary>He has died in a level and not gone home with what it gave. A fall in a run or at home costs nothing.</summary>
    private static bool HasLostLevel => PlayerHealthController.Instance.OrNone()?.isDeadLastGame == true && !PlayerHealthController.IsDeadInDailyMission
        && GameplayManager.Instance.OrNone() is { finishedLevel: false } game && game.previousMission?.IsSubclassOf(typeof(WaveMission)) != false;

    protected override int FindTrigger()
    {
        if (!IsMoneyOfferTriggered)
            return NoTrigger;
        if (!HasLostLevel)
            return IsReserveTrigger ? 3 : NoTrigger;
        return GameplayManager.Instance!.savedLevelResult ? Owned == 0 ? 1 : IsReserveTrigger ? 3 : NoTrigger : 2;
    }

    protected override AdOfferWindow? CreateWindow() => UIManager.PortalOfferWindow();
}
