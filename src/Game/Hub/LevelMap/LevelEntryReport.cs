using System.Globalization;

namespace Korvath;

/// <summary>Reports which level the player has entered from the map, and with what weapons.</summary>
internal static class LevelEntryReport
{
    public static void Send(LocationManager levels, int serialNumber)
    {
        if (UniversalEventManager.Instance.OrNone() is not { } events)
            return;
        var group = levels.currentLocationGroupType.ToString();
        var level = serialNumber.ToString(CultureInfo.InvariantCulture);
        var isStory = levels.IsStoryModeWaves(levels.currentLocationGroupType, serialNumber);
        var mode = isStory ? "StoryMode" : "FreeMode";

        events.AddEvent($"LevelMap: Open.{group}.Level.{level}");
        events.LogCloudEvent("LevelMap_Enter", Where());
        events.LogCloudEvent("LevelMap_Enter_" + mode, Where());
        var name = $"LevelMap: Enter.{group}.Level.{level}.{mode}";
        if (isStory)
            events.AddEvent(name, new Dictionary<string, object?> { [$"Wave: {GetStoryWave(levels, serialNumber)}"] = GetAmmunition() });
        else
            events.AddEvent(name);

        Dictionary<string, string> Where() => new() { ["Group"] = group, ["Level"] = level };
    }

    private static int GetStoryWave(LocationManager levels, int serialNumber) =>
        levels.GetCurrentLocationGroupData()?.GetLocalWave(GameModeType.StoryMode, serialNumber) ?? 0;

    private static Dictionary<string, object?> GetAmmunition()
    {
        var weapons = new Dictionary<string, object?>();
        foreach (var slot in WeaponItemsManager.Instance.OrNone()?.weaponSlots ?? [])
            if (slot.currentWeapon.OrNone() is { } weapon)
                weapons[weapon.weaponData.itemName] = weapon.currentAmmoInMag + weapon.currentAmmoInPack;
        if (weapons.Count == 0)
            weapons["Error! No weapons"] = 0;
        return weapons;
    }
}
