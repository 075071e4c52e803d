namespace Korvath;

// How a level of the day is drawn. What has just been there doesn't come again at once.
public partial class DailyMissionManager
{
    [Authored] private int _minItemBanIterationsCount = 1;
    [Authored] private int _maxItemBanIterationsCount = 3;

    /// <summary>How often the levels have been renewed.</summary>
    private static int Number => PlayerDataManager.Data.Daily.DailyGenerationNum;

    /// <summary>Draws the level, and once more if a part is missing. If one is missing again, the level stays closed.</summary>
    private void GenerateDailyData(DailyMission slot)
    {
        Draw(slot);
        if (slot.GetFault() is not null)
            Draw(slot);
        if (slot.GetFault() is { } fault)
            Log.Error($"Level {slot.index + 1} of the day stays closed: {fault}.", this);
        Begin(slot);
        Store.DailyMissionGenerationNextDate[slot.index].Value = InternetChecker.currentDateTime + GetLength(slot.index);
        if (debug)
            Log.Info("DAILY DATA GENERATED");
    }

    private void Draw(DailyMission slot)
    {
        SpendBanIteration();
        var number = Number + Number % 2 + slot.index + 1;
        if ((dailyMissionsList.GetHardcodedItem(number) ?? DrawAny(dailyMissionsList.dailyMissions)) is not { } mission)
            return;
        var elsewhere = mission.locations.FindAll(place => !dailies.Exists(other => other != slot && other.locationData == place));
        slot.locationData = DrawLocation(elsewhere.Count > 0 ? elsewhere : mission.locations);
        slot.scenarioData = DrawUnbanned(mission.scenarios);
        slot.weaponData = DrawUnbanned(mission.weapons);
        Ban(slot);
        slot.zombieParamsModifierData = DrawAny(mission.zombieParamsModifiers);
        slot.zombieVisualModifierData = DrawAny(mission.zombieVisualModifiers);
        slot.playerVisualModifierData = DrawAny(mission.playerVisualModifiers);
        slot.rewards = DrawRewards(mission);
    }

    /// <summary>The level as it is now is stored, and nobody has played it yet.</summary>
    private void Begin(DailyMission slot)
    {
        Store.SetDaily(slot.index, slot.GetFault() is null ? slot.Write() : "");
        ResetStatistics();
        Store.Set_BattlePass_DailyPassCount(slot.index, 0);
        Store.IsDailyMissionPassed[slot.index].Value = false;
        TaskDisplayManager.needResetDailyTasks = true;
    }

    private static FreeModeLocationData? DrawLocation(List<FreeModeLocationData> places)
    {
        if (DrawUnbanned(places.FindAll(static place => place.locationContainer is { canLoadScene: true })) is { } place)
            return place;
        Log.Error("RANDOM LOCATION");
        return DrawAny(places);
    }

    /// <summary>One that hasn't been there lately, or any of them if all have.</summary>
    private static T? DrawUnbanned<T>(List<T> candidates) where T : DataAsset
    {
        var left = candidates.ToList();
        while (DrawAny(left) is { } drawn)
        {
            left.Remove(drawn);
            if (left.Count == 0 || !Store.IsDailyItemBanned(drawn.name))
                return drawn;
        }
        return null;
    }

    private static T? DrawAny<T>(List<T> candidates) where T : class => candidates.Count == 0 ? null : candidates[Chance.Range(0, candidates.Count)];

    private static List<RewardItemAsset> DrawRewards(DailyMissionData mission)
    {
        var (left, drawn) = (mission.rewards.ToList(), new List<RewardItemAsset>());
        while (left.Count > 0 && drawn.Count < mission.selectRewardsCount)
        {
            drawn.Add(AppUtilities.DrawByWeight(left, static reward => reward.chance));
            left.Remove(drawn[^1]);
        }
        return drawn;
    }

    private void Ban(DailyMission slot)
    {
        foreach (var part in new DataAsset?[] { slot.locationData, slot.weaponData, slot.scenarioData })
            if (part is not null)
                Store.SetDailyItemBanned(part.name, Chance.Range(_minItemBanIterationsCount, _maxItemBanIterationsCount + 1) + 1);
    }

    private void SpendBanIteration()
    {
        foreach (var name in dailyMissionsList.dailyMissions
            .SelectMany(static mission => (IEnumerable<DataAsset>)[.. mission.locations, .. mission.scenarios, .. mission.weapons])
            .Select(static part => part.name).Distinct())
            Store.SpendDailyItemBanIteration(name);
    }
}
