using Korvath.Storage;

namespace Korvath;

// Weapon skins, tasks and downloaded content.
public partial class PlayerLocalDataController
{
    public readonly StoredInt TotalCollectedWeaponSkinPartsCount = new("SkinsCountCollected");
    public readonly StoredString CachedJsonConfigDLC = new("CachedJsonConfigDLC", null);

    public bool IsSkinCollectedNotificationShowed(int itemId, int skinIndex) => GetFlag($"ItemSkinNotificationShowed-{itemId}-{GetSkinIDForPlayerPrefs(skinIndex)}");

    public void SetSkinCollectedNotificationShowed(int itemId, int skinIndex, bool value) => SetFlag($"ItemSkinNotificationShowed-{itemId}-{GetSkinIDForPlayerPrefs(skinIndex)}", value);

    public bool IsSkinUnlockAnimationPlayed(int weaponId, int skinIndex) => GetFlag($"WeaponSkinUnlockAnimationPlayed-{weaponId}-{GetSkinIDForPlayerPrefs(skinIndex)}");

    public void SetSkinUnlockAnimationPlayed(int weaponId, int skinIndex, bool value) => SetFlag($"WeaponSkinUnlockAnimationPlayed-{weaponId}-{GetSkinIDForPlayerPrefs(skinIndex)}", value);

    public int GetPrevSkinPartsCount(int weaponId, int skinIndex) =>
        Preferences.GetInt($"PrevSkinPartsCount-{weaponId}-{GetSkinIDForPlayerPrefs(skinIndex)}");

    public void SetPrevSkinPartsCount(int weaponId, int skinIndex, int count) =>
        Preferences.Set($"PrevSkinPartsCount-{weaponId}-{GetSkinIDForPlayerPrefs(skinIndex)}", count);

    public bool IsTaskCompleted(string taskKey) => GetFlag(taskKey + "Completed");

    public void SetTaskCompleted(string taskKey, bool value) => SetFlag(taskKey + "Completed", value);

    public bool IsTaskShowed(string taskKey) => GetFlag(taskKey + "Showed");

    public void SetTaskShowed(string taskKey, bool value) => SetFlag(taskKey + "Showed", value);

    /// <summary>True until the list of tasks was fitted to an older player's progress.</summary>
    public bool IsTaskFirstLoadCompleted() => Preferences.GetInt("TaskFirstLoadCompleted", 1) == 1;

    public void SetTaskFirstLoadCompleted() => Preferences.Set("TaskFirstLoadCompleted", 0);
}
