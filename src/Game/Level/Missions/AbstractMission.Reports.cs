using System.Globalization;

namespace Korvath;

// What the mission tells about how it is played. A mission without a key tells nothing.
public abstract partial class AbstractMission
{
    /// <summary>Planks nailed on since the last won wave.</summary>
    protected int _doorBlocksInstallCount;

    public virtual string? GetGameModeKey() => null;

    public virtual string? GetDoorBlockString() => null;

    public void SendStartLevelAnalytics() => Report("level_{0}_start", () => GetAnalyticsMainDictionary(0, includeWeapons: true));

    public void SendFinishWaveAnalytics() => Report("waves_{0}_funnel", () => GetAnalyticsMainDictionary(0, includeWeapons: false));

    public void SendWinLevelAnalytics() => Report("level_{0}_win", () => GetAnalyticsMainDictionary(1, includeWeapons: true));

    public void SendLoseLevelAnalytics() => Report("level_{0}_lose", () => GetAnalyticsMainDictionary(0, includeWeapons: true));

    public void SendLevelCompleteAnalytics() => Report("player_{0}_level_complete", GetAnalyticsLevelCompleteDictionary);

    /// <summary>The level's next wave in this mission's mode.</summary>
    public int GetWaveId(LocationGroupData? group) => this switch
    {
        StoryMission => group?.GetLocalWave(GameModeType.StoryMode, currentLevelSerialNumber) ?? 0,
        FreeMission => group?.GetLocalWave(GameModeType.FreeMode, currentLevelSerialNumber) ?? 0,
        _ => 0,
    };

    public void OnDoorBlockInstalled() => _doorBlocksInstallCount++;

    protected void ResetDoorBlocksInstallCount() => _doorBlocksInstallCount = 0;

    private static Dictionary<string, object?> Place(object? inner) => new()
    {
        [$"locations_type: {_locationManager?.currentLocationGroupType}"] = new Dictionary<string, object?>
        {
            [$"level_id: {_locationManager?.GetSerialNumberOfCurrentLevel()}"] = inner,
        },
    };

    private static Dictionary<string, object?> GetWeaponsDictionary(bool addAmmo)
    {
        var weapons = new Dictionary<string, object?>();
        foreach (var weapon in WeaponItemsManager.Instance.OrNone()?.items ?? [])
            weapons[$"weapon_name: {weapon.itemData.itemName}"] = addAmmo ? $"supply_count: {weapon.GetCount()}" : "supply_count: ";
        return weapons;
    }

    private Dictionary<string, object?> GetAnalyticsMainDictionary(int decreaseWave, bool includeWeapons) => Place(new Dictionary<string, object?>
    {
        [$"wave_id: {GetWaveId(_locationManager?.GetCurrentLocationGroupData()) - decreaseWave}"] =
            includeWeapons ? GetWeaponsDictionary(addAmmo: true) : GetDoorBlockString(),
    });

    private static Dictionary<string, object?> GetAnalyticsLevelCompleteDictionary()
    {
        var save = PlayerDataManager.Data;
        return Place(new Dictionary<string, object?>
        {
            [$"soft_amount: {save.Money}"] = null,
            [$"day: {save.CohortDays.GetCohortDay()}"] = null,
            [$"session: {save.SessionNumber}"] = null,
            ["weapons"] = GetWeaponsDictionary(addAmmo: false),
        });
    }

    private void Report(string name, Func<Dictionary<string, object?>> details)
    {
        if (GetGameModeKey() is { Length: > 0 } key)
            UniversalEventManager.Instance.OrNone()?.AddEvent(string.Format(CultureInfo.InvariantCulture, name, key), details());
    }
}
