using Korvath.Storage;

namespace Korvath;

// Progress as earlier versions stored it. New records take it over once.
public partial class PlayerLocalDataController
{
    public readonly StoredInt PlayerLoyalityType = new("PlayerLoyalityType");
    public readonly StoredInt DailyGenerationNum = new("DailyGenerationNum");
    public readonly StoredInt LuckyWheelGlobalSpinNumber = new("LuckyWheelGlobalSpinNumber", 1);
    public readonly StoredInt CurrentPlankId = new("currentPlankID");
    public readonly StoredInt FreeModeWavesCombo = new("FreeModeWavesCombo");
    public readonly StoredBool NeedMainTutorial = new("NeedTutorial", true);
    public readonly StoredBool NeedMainTutorialPart2 = new("NeedTutorialPart2", true);
    public readonly StoredBool NeedCarTutorial = new("NeedCarTutorial", true);
    public readonly StoredBool NeedPlankTutorial = new("NeedPlankTutorial", true);
    public readonly StoredBool NeedSecretTutorial = new("NeedSecretTutorial", true);
    public readonly StoredBool NeedFastShopTutorial = new("NeedFastShopTutorial", true);
    public readonly StoredBool NeedPortalsTutorial = new("NeedPortalsTutorial", true);
    public readonly StoredBool NeedShootingGalleryTutorial = new("NeedShootingGalleryTutorial", true);
    public readonly StoredBool NeedGameModePortalTutorial = new("NeedGameModePortalTutorial", true);
    public readonly StoredBool NeedCannonTutorial = new("NeedCannonTutorial", true);
    public readonly StoredInt MedicArrowShowCount = new("MedicArrowShow");
    public readonly StoredInt MainTutorialStage = new("TutorialStage", 1);
    public readonly StoredInt CollectedCarDetailsTempCount = new("CollectedDetailsTempCount");

    public bool IsCarDetailCollected(int detailId) => GetFlag($"CarDetailsIsCollected{detailId}");

    public void SetCarDetailCollected(int detailId, bool value) => SetFlag($"CarDetailsIsCollected{detailId}", value);

    public int GetCarDetailProgressCount(int detailId) => Preferences.GetInt($"CarDetailProgressCount{detailId}");

    public void SetCarDetailProgressCount(int detailId, int count) => Preferences.Set($"CarDetailProgressCount{detailId}", count);

    public bool IsCarDetailShown(int detailId) => GetFlag($"CarDetailsIsShown{detailId}");

    public bool IsCannonDetailCollected(int detailId) => GetFlag($"CannonDetailsIsCollected{detailId}");

    public int GetCannonDetailProgressCount(int detailId) => Preferences.GetInt($"CannonDetailProgressCount{detailId}");

    public bool IsCannonDetailShown(int detailId) => GetFlag($"CannonDetailsIsShown{detailId}");

    public int GetCurrentGlobalWave(int startWave) => Preferences.GetInt("CurrentWave", startWave);

    public bool IsLevelOpened(LocationGroupType group, int serial) => GetFlag(GroupKey(group, $"OpenLevel{serial}"));

    public int[] GetFreeWavesOnLevels(LocationGroupType group) => GetInts(GroupKey(group, "WavesOnLevels"));

    public int[] GetStoryWavesOnLevels(LocationGroupType group) => GetInts(GroupKey(group, "GlobalWavesOnLevels"));

    public int GetItemFromSlot(int slot) => Preferences.GetInt($"Shortcut{slot}");

    public int GetCurrentAmmoInMag(int itemId) => Preferences.GetInt($"CurrentAmmoInMag{itemId}");

    public int GetCurrentAmmoInPack(int itemId) => Preferences.GetInt($"CurrentAmmoInPack{itemId}");

    public int GetWeaponSkinCollectedDetailsCount(int weaponId, int skinIndex) =>
        Preferences.GetInt($"WeaponSkinsCollectedDetails-{weaponId}-{GetSkinIDForPlayerPrefs(skinIndex)}");

    public bool IsWeaponSkinCollected(int weaponId, int skinIndex) =>
        GetFlag($"WeaponSkinsIsCollect-{weaponId}-{GetSkinIDForPlayerPrefs(skinIndex)}");

    public bool IsWeaponSkinUsed(int weaponId, int skinIndex) =>
        GetFlag($"WeaponSkinsIsUsed-{weaponId}-{GetSkinIDForPlayerPrefs(skinIndex)}");
}
