namespace Korvath;

/// <summary>What levels of the day can be made of.</summary>
public class DailyMissionDataList : DataAsset
{
    /// <summary>Levels with a number of their own, the same for everybody: of two with one number the first counts.</summary>
    public List<DailyMissionNumDataItem> hardcodedMissions = [];

    /// <summary>One of them is drawn for any other number.</summary>
    public List<DailyMissionData> dailyMissions = [];

    public DailyBasicRewardsList basicrewards;

    /// <summary>For testers, who step through its lists.</summary>
    [Optional] public DailyMissionData? testMission;

    private IEnumerable<DailyMissionData> All => dailyMissions.Concat(hardcodedMissions.Select(static item => item.data));

    public DailyMissionData? GetHardcodedItem(int num) => hardcodedMissions.Find(item => item.num == num)?.data;

    // A stored level finds its parts in these again, each of them once.
    public List<FreeModeLocationData> GetAllLocations() =>
        Union(static mission => mission.locations).FindAll(static place => place.locationContainer is { canLoadScene: true });

    public List<WeaponItemData> GetAllWeapons() => Union(static mission => mission.weapons);
    public List<ScenarioData> GetAllScenarios() => Union(static mission => mission.scenarios);
    public List<ZombieParamsModifierData> GetAllZombieParamsModifiers() => Union(static mission => mission.zombieParamsModifiers);
    public List<ZombieVisualModifierData> GetAllZombieVisualModifiers() => Union(static mission => mission.zombieVisualModifiers);
    public List<PlayerVisualModifierData> GetAllPlayerVisualModifiers() => Union(static mission => mission.playerVisualModifiers);
    public List<RewardItemAsset> GetAllRewards() => Union(static mission => mission.rewards);

    private List<T> Union<T>(Func<DailyMissionData, List<T>> part) => [.. All.SelectMany(part).Distinct()];

    public class DailyMissionNumDataItem
    {
        public int num;
        public DailyMissionData data;
    }
}
