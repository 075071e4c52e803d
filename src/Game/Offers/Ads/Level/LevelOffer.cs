namespace Korvath;

/// <summary>Opens the second level for a film to whoever is stuck in the first one. Its window comes only once, and there is no countdown.</summary>
public class LevelOffer : AbstractOffer
{
    private const int UsualWave = 6;

    public LevelOfferData offerData;

    public static LevelOffer? Instance => SceneInstance<LevelOffer>.Get();

    protected override string WindowTag => "LevelOfferWindow";

    private static LocationGroupData? Levels => LocationManager.Instance.OrNone()?.GetLocationGroupData(LocationGroupType.Classic);

    /// <summary>The wave that the player must have reached: 6, or an earlier one in which he has just died.</summary>
    private static int NeededWave => _playerData.LastWavePlayerDead.Value is (4 or 5) and var wave ? wave : UsualWave;

    public override bool CanActivate() =>
        !_playerData.IsLevelAdOfferShowed.Value
        && Levels is { } levels
        && levels.GetLocationContainer(offerData.levelToUnlock.levelSerialNumber) is { isOpened: false }
        && !levels.locationsList.Skip(2).Any(static level => level.isOpened)
        && GameplayManager.Instance.OrNone()?.currentGlobalWave >= NeededWave
        && _configManager?.CanShowOfferWindowOnSale(OfferType.Level) != false;

    public override bool IsOfferActive() => false;

    /// <summary>Any other offer is worth more than this one.</summary>
    public override int GetPriority() => -1;

    public override void OpenWindow()
    {
        HideOtherUI();
        UIManager.LevelOfferWindow().OrNone()?.Init(offerData);
        _playerData.IsLevelAdOfferShowed.Value = true;
        base.OpenWindow();
    }

    /// <summary>The film was watched; its window is gone by then. The map shows the way that has opened.</summary>
    public void OpenLevel()
    {
        offerData.levelToUnlock.BuyItem();
        _playerData.SetLevelWindowActiveItemId(LocationGroupType.Classic, offerData.levelToUnlock.levelSerialNumber - 1);
        _ = PlayerDataManager.SaveAtOnce();
        _guiManager?.OpenLevelMapWindow("Offer", forceTimeShiftingMode: false);
    }
}
