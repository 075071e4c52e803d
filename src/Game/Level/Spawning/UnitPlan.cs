namespace Korvath;

/// <summary>The units that a level will need, to be built before their waves come.</summary>
public static class UnitPlan
{
    /// <summary>A story counts from its next wave on, endless waves with their hardest cycle.</summary>
    public static List<AbstractUnitData> For(AbstractLocationData data, int nextStoryWave)
    {
        IEnumerable<AbstractLocationData.SingleWaveData> waves = data switch
        {
            StoryModeLocationData story => story.zombieWaves.Skip(nextStoryWave - 1),
            FreeModeLocationData free => free.basicWavesCycle.Select((_, i) => free.GetWaveData(free.cyclesMaxCount * free.basicWavesCycle.Count + i + 1)),
            _ => [],
        };
        return For(data, waves, won: data is StoryModeLocationData begun ? begun.zombieWaves.Take(nextStoryWave - 1) : []);
    }

    /// <summary>Bosses of waves that are won don't lead the list again: who comes back after a death meets the next one.</summary>
    public static List<AbstractUnitData> For(AbstractLocationData data, IEnumerable<AbstractLocationData.SingleWaveData> waves, IEnumerable<AbstractLocationData.SingleWaveData>? won = null)
    {
        var plan = new List<AbstractUnitData>();
        var planned = Array.ConvertAll(UnitCategory.All, category => category.Type == UnitType.ZombieBoss && category.In(data.basicScenario) is { Count: > 0 } bosses
            ? (won?.Sum(category.CountIn) ?? 0) % bosses.Count
            : 0);
        foreach (var wave in waves)
            for (var i = 0; i < planned.Length; i++)
                planned[i] += Add(plan, UnitCategory.All[i].In(data.basicScenario), UnitCategory.All[i].CountIn(wave), planned[i]);
        return plan;
    }

    /// <summary>A run takes no unit back, so each one of the place is needed.</summary>
    public static List<AbstractUnitData> For(RoguelikeMissionLocation place)
    {
        var plan = new List<AbstractUnitData>();
        foreach (var wave in place.MissionWaves)
            foreach (var category in UnitCategory.All)
                if (category.In(wave.basicScenario) is { Count: > 0 } kinds)
                    for (var i = category.CountIn(wave.GetWaveData(0)); i > 0; i--)
                        plan.Add(kinds[i % kinds.Count]);
        return plan;
    }

    /// <summary>Reads the bodies of all that may come in a level, or the frame that builds the first of a kind would wait for its file.</summary>
    public static Task ReadSkins(LocationDataContainer? level)
    {
        AbstractLocationData?[] modes = RoguelikeManager.IsRoguelikeNow
            ? [.. RoguelikeManager.Mission?.MissionWaves ?? []]
            : [level?.freeModeLocationData, level?.storyModeLocationData];
        return Resources.Prepare([.. modes.OfType<AbstractLocationData>().SelectMany(static data => data.basicScenario.GetAllUnitsData())
            .Select(static unit => UnitSkinList.PathOf(unit.skin.name)).Distinct()]);
    }

    /// <summary>Each kind of the list comes once, as far as the waves ask for it; only a wave larger than the list
    /// brings more, drawn at random.</summary>
    private static int Add(List<AbstractUnitData> plan, List<AbstractUnitData> kinds, int count, int planned)
    {
        if (kinds.Count == 0)
            return 0;
        var added = Math.Clamp(kinds.Count - planned, 0, count);
        if (planned < count && kinds.Count < count)
            added = count - planned;
        for (var i = planned; i < planned + added; i++)
            plan.Add(kinds[i < kinds.Count ? i : Chance.Range(0, kinds.Count)]);
        return added;
    }
}
