namespace Korvath;

// Who waits in a place.
public sealed partial class RunChain
{
    private const int NormalWaves = 3;

    private AbstractUnitData? _lastBoss;

    /// <summary>Three waves and a harder one, or a boss. None that came in the place before.</summary>
    public List<RoguelikeModeLocationData> DrawWaves(int number, RoguelikeMissionLocation? last, bool updateBoss, bool isBase)
    {
        if (isBase)
            return [Rules.WarpBase];
        if ((Rules.Waves.FindLast(tier => tier.wave <= number) ?? Rules.Waves.FirstOrDefault()) is not { } tier)
            return [];
        if (RoguelikeManager.IsBossLocation(number))
            return DrawBoss(WithoutLast(tier.BossWaves, last), updateBoss);
        var normal = WithoutLast(tier.NormalWaves, last);
        var waves = new List<RoguelikeModeLocationData>();
        while (waves.Count < NormalWaves && normal.Count > 0)
            waves.Add(Take(normal));
        if (WithoutLast(tier.HardWaves, last) is { Count: > 0 } hard)
            waves.Add(Take(hard));
        return waves;
    }

    /// <summary>Another boss than the last one, as long as there is one.</summary>
    private List<RoguelikeModeLocationData> DrawBoss(List<RoguelikeModeLocationData> bosses, bool updateBoss)
    {
        if (bosses.FindAll(wave => BossOf(wave)?.skin.name != _lastBoss?.skin.name) is { Count: > 0 } others)
            bosses = others;
        if (bosses.Count == 0)
            return [];
        var wave = Take(bosses);
        if (updateBoss)
            _lastBoss = BossOf(wave);
        return [wave];
    }

    /// <summary>One of the waves before the last lets the player breathe.</summary>
    private RoguelikeModeLocationData? ChooseEasyWave(List<RoguelikeModeLocationData> waves, int number)
    {
        if (waves.Count < 2 || number < Rules.startEasilyWave || number < _lastEasyPlace + Rules.cooldownEasilyWave)
            return null;
        _lastEasyPlace = number;
        return waves[Chance.Range(0, waves.Count - 1)];
    }

    private static AbstractUnitData? BossOf(RoguelikeModeLocationData wave) => wave.basicScenario.bossZombies.FirstOrDefault();

    /// <summary>A list that holds nothing else stays whole.</summary>
    private static List<RoguelikeModeLocationData> WithoutLast(List<RoguelikeModeLocationData> waves, RoguelikeMissionLocation? last) =>
        last is not null && waves.FindAll(wave => !last.MissionWaves.Contains(wave)) is { Count: > 0 } others ? others : [.. waves];

    private static RoguelikeModeLocationData Take(List<RoguelikeModeLocationData> waves)
    {
        var place = Chance.Range(0, waves.Count);
        var wave = waves[place];
        waves.RemoveAt(place);
        return wave;
    }
}
