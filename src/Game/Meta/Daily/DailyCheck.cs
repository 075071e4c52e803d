namespace Korvath;

/// <summary>Levels of the day that only chance would show to be broken: every pair of place and wave that can be drawn.</summary>
internal sealed class DailyCheck : IContentCheck
{
    public void Check(ContentStore content)
    {
        foreach (var mission in content.AllAssets<DailyMissionData>())
            foreach (var fault in FaultsOf(mission))
                content.Report(mission, fault);
        foreach (var list in content.AllAssets<DailyMissionDataList>())
            foreach (var fault in FaultsOf(list, content.AllAssets<LocationDataContainer>()))
                content.Report(list, fault);
    }

    private static IEnumerable<string> FaultsOf(DailyMissionData mission)
    {
        foreach (var (name, count) in new[]
        {
            (nameof(mission.locations), mission.locations.Count), (nameof(mission.weapons), mission.weapons.Count), (nameof(mission.scenarios), mission.scenarios.Count),
            (nameof(mission.zombieParamsModifiers), mission.zombieParamsModifiers.Count), (nameof(mission.zombieVisualModifiers), mission.zombieVisualModifiers.Count),
            (nameof(mission.playerVisualModifiers), mission.playerVisualModifiers.Count),
        })
            if (count == 0)
                yield return $"{name} is empty, so the level would stay closed";
        if (mission.selectRewardsCount < 1 || mission.selectRewardsCount > mission.rewards.Count)
            yield return $"selectRewardsCount is {mission.selectRewardsCount}, and there are {mission.rewards.Count} rewards";
        if (mission.rewards.Exists(static reward => reward.IsCurrency()))
            yield return "a drawn reward of money would take the place of the prize that every level has";
        foreach (var place in mission.locations)
            foreach (var scenario in mission.scenarios)
                foreach (var category in UnitCategory.All)
                    if (category.CountIn(scenario.waveData) > 0 && category.In(place.basicScenario).Count == 0)
                        yield return $"'{scenario.name}' calls {category}, and '{place.name}' has none";
    }

    private static IEnumerable<string> FaultsOf(DailyMissionDataList list, IEnumerable<LocationDataContainer> levels)
    {
        if (list.dailyMissions.Count == 0)
            yield return "dailyMissions is empty";
        if (list.basicrewards.rewards.Zip(list.basicrewards.rewards.Skip(1)).Any(static pair => pair.First.num >= pair.Second.num))
            yield return $"the prizes of '{list.basicrewards.name}' must stand by rising numbers";
        var places = list.dailyMissions.SelectMany(static mission => mission.locations).ToHashSet();
        foreach (var namesakes in levels.Where(level => level.freeModeLocationData is { } place && places.Contains(place)).GroupBy(static level => level.serialNumber))
            if (namesakes.Count() > 1)
                yield return $"saves know places by their number, and {string.Join(" and ", namesakes.Select(static level => $"'{level.name}'"))} have the same: one would be the other at the next start";
    }
}
