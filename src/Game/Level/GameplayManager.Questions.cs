namespace Korvath;

// What others ask about the player and the modes that are open to him.
public partial class GameplayManager
{
    private const int LastWeaponSlot = 6;

    /// <summary>Secret rooms remind the player between these hours.</summary>
    private static readonly TimeSpan DayBegins = TimeSpan.FromHours(10);

    private static readonly TimeSpan DayEnds = TimeSpan.FromHours(20);

    /// <summary>The level that opens the daily ones is open itself.</summary>
    public static bool IsTargetDailyLocationUnlocked()
    {
        if (LocationManager.Instance.OrNone()?.GetLocationContainer(
            gameSettings.unlockDailyLocationGroupType, gameSettings.unlockDailyLocationSerialNumber) is { } level)
            return level.IsLevelOpened();
        Log.Error("GameplayManager.IsTargetDailyLocationUnlocked() locationContainer is null");
        return false;
    }

    /// <summary>The levels of the day are open, and nobody explains anything else to the player now.</summary>
    public static bool IsDailyMissionUnlocked =>
        DailyMissionManager.Instance.OrNone()?.isInitialized == true && TutorialManager.Instance.OrNone()?.IsAnyTutorialNow != true && IsTargetDailyLocationUnlocked();

    /// <summary>The same moment by day; from the night, the next morning.</summary>
    public static DateTime GetGoodTime(DateTime date) =>
        date.TimeOfDay > DayEnds ? date.Date.AddDays(1) + DayBegins : date.TimeOfDay < DayBegins ? date.Date + DayBegins : date;

    /// <summary>The average power of the weapons in the quick slots; 0 without any.</summary>
    public float GetPlayerPower()
    {
        if (WeaponItemsManager.Instance.OrNone() is not { } weapons)
            return 0;
        var (sum, count) = (0, 0);
        for (var slot = 0; slot <= LastWeaponSlot; slot++)
            if (weapons.GetWeaponFromSlot(slot) is { category: not WeaponItemCategory.Other } weapon)
                (sum, count) = (sum + GetWeaponPower(weapon), count + 1);
        return count == 0 ? 0 : (float)sum / count;
    }

    /// <summary>In a run weapons have levels and perks.</summary>
    public static int GetWeaponPower(WeaponItemData weapon) => RoguelikeManager.IsRoguelikeNow && RoguelikeManager.Items.GetWeaponByID(weapon.itemID) is { } carried
        ? SelectWeaponUI.GetRunPower(weapon, carried.Level, carried.Ability.Count)
        : weapon.power;
}
