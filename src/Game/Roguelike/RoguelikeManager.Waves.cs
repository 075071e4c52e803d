namespace Korvath;

// Who waits in a place.
public partial class RoguelikeManager
{
    private const int NormalWaves = 3;

    private static AbstractUnitData? lastBossGenerated;

    /// <summary>Three waves and a harder one, or a boss. None that came in the place before.</summary>
    private static List<RoguelikeModeLocationData> GenerateMissionWaves(int number, bool updateBoss, bool isBase)
    {
        if (isBase)
            return [Rules.WarpBase];
        if ((Rules.Waves.FindLast(tier => tier.wave <= number) ?? Rules.Waves.FirstOrDefault()) is not { } tier)
            return [];
        if (IsBossLocation(number))
            return DrawBoss(tier, updateBoss);
        var normal = RemoveLastWavesGenerate(tier.NormalWaves);
        var waves = new List<RoguelikeModeLocationData>();
        while (waves.Count < NormalWaves && normal.Count > 0)
            waves.Add(Take(normal));
        if (RemoveLastWavesGenerate(tier.HardWaves) is { Count: > 0 } hard)
            waves.Add(Take(hard));
        return waves;
    }

    /// <summary>Another boss than the last one, as long as there is one.</summary>
    private static List<RoguelikeModeLocationData> DrawBoss(RoguelikeWaves tier, bool updateBoss)
    {
        var bosses = RemoveLastWavesGenerate(tier.BossWaves);
        if (bosses.FindAll(static wave => BossOf(wave)?.skin.name != lastBossGenerated?.skin.name) is { Count: > 0 } others)
            bosses = others;
        if (bosses.Count == 0)
            return [];
        var wave = Take(bosses);
        if (updateBoss)
            lastBossGenerated = BossOf(wave);
        return [wave];
    }

    private static AbstractUnitData? BossOf(RoguelikeModeLocationData wave) => wave.basicScenario.bossZombies.FirstOrDefault();

    /// <summary>A list that holds nothing else stays whole.</summary>
    private static List<RoguelikeModeLocationData> RemoveLastWavesGenerate(List<RoguelikeModeLocationData> waves) =>
        Mission is { } last && waves.FindAll(wave => !last.MissionWaves.Contains(wave)) is { Count: > 0 } others ? others : [.. waves];

    private static RoguelikeModeLocationData Take(List<RoguelikeModeLocationData> waves)
    {
        var place = Chance.Range(0, waves.Count);
        var wave = waves[place];
        waves.RemoveAt(place);
        return wave;
    }
}
