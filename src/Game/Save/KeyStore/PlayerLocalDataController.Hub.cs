using Korvath.Storage;

namespace Korvath;

// What the player has seen and opened in the base.
public partial class PlayerLocalDataController
{
    public readonly StoredBool HasSeenFirstFilm = new("HasSeenFirstFilm");
    public readonly StoredBool IsSettingsOpened = new("settingsIsOpen");
    public readonly StoredBool IsMoneyShopOpened = new("moneyShopIsOpen");
    public readonly StoredBool IsFastShopOpened = new("fastShopIsOpen");
    public readonly StoredBool IsPlankShopOpened = new("plankShopIsOpen");
    public readonly StoredBool IsUpgradeShopOpened = new("IsUpgradeShopOpened");
    public readonly StoredBool IsLuckyWheelOpened = new("LuckyWheelOpened");
    public readonly StoredBool IsMainTutorialStateChecked = new("IsMainTutorialStateChecked");
    public readonly StoredBool IsMainTutorialPart2StateChecked = new("IsMainTutorialPart2StateChecked");
    public readonly StoredBool IsSecretTutorialStateChecked = new("IsSecretTutorialStateChecked");
    public readonly StoredBool IsNewGameModeRoguelikeWindowShowed = new("IsNewGameModeRoguelikeWindowShowed");
    public readonly StoredBool IsPerksTutorialOffered = new("IsPerksTutorialOffered");
    public readonly StoredBool CannonBuildFinishCutsceneShowed = new("CannonBuildFinishCutsceneShowed");

    /// <summary>The last stage of the first level's lesson whose words he has heard.</summary>
    public readonly StoredInt FirstLevelTalk = new("FirstLevelTalk");

    public readonly StoredFloat CarDetailsProgressPercent = new("CarDetailsProgressPercent");
    public readonly StoredFloat CannonDetailsProgressPercent = new("CannonDetailsProgressPercent");

    public int GetLevelWindowActiveItemId(LocationGroupType group) => Preferences.GetInt(GroupKey(group, "LevelWindowActiveItemId"));

    public void SetLevelWindowActiveItemId(LocationGroupType group, int id) => Preferences.Set(GroupKey(group, "LevelWindowActiveItemId"), id);
}
