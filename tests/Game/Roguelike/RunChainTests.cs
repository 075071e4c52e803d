using Engine.Content;
using Engine.Platform;
using Korvath;

namespace Tests.Roguelike;

/// <summary>A whole road, drawn without anybody who walks it.</summary>
public sealed class RunChainTests : IDisposable
{
    private readonly Host _host = TestHost.Start(GameContent.Folder);

    public void Dispose() => _host.Dispose();

    private static RoguelikeMissionData Rules => Resources.Asset<RoguelikeMissionData>("RoguelikeMissionData")!;

    [Fact]
    public void A_road_brings_others_each_time_grows_harder_and_lets_one_breathe()
    {
        var (fights, rests) = Walk(18, isTaught: true);
        Assert.Equal(Enumerable.Range(0, 18), fights.Select(static fight => fight.Number));
        Assert.Equal(5, rests); // after each boss but the last
        Assert.All(fights, static fight => Assert.Equal(RoguelikeManager.IsBossLocation(fight.Number), fight.MissionWaves.Count == 1));
        foreach (var (before, after) in fights.Zip(fights.Skip(1)))
        {
            Assert.Empty(before.MissionWaves.Intersect(after.MissionWaves));
            Assert.NotEqual(before.LocationData.location, after.LocationData.location);
            AssertOwnGround(after);
            Assert.True(after.HealthMultiplier >= before.HealthMultiplier && after.Reward >= before.Reward);
        }
        var easy = fights.FindAll(static fight => fight.EasyWave is not null).ConvertAll(static fight => fight.Number);
        Assert.NotEmpty(easy);
        Assert.All(easy.Zip(easy.Skip(1)), pair => Assert.True(pair.Second - pair.First >= Rules.cooldownEasilyWave));
        Assert.All(fights, static fight => Assert.Equal(HealthOf(fight), HealthOf(RoguelikeMissionLocation.Parse(fight.ToJson())))); // for who ends the program there
    }

    /// <summary>A script leads through the first three.</summary>
    [Fact]
    public void The_first_run_of_all_leads_on_to_new_grounds() => AssertOwnGround(Walk(4, isTaught: false).Fights[^1]);

    private static IEnumerable<float> HealthOf(RoguelikeMissionLocation fight) => Enumerable.Range(0, fight.MissionWaves.Count).Select(wave => fight.GetWaveData(wave).zombieHealthMultiplier);

    /// <summary>Each part of a run has places of its own.</summary>
    private static void AssertOwnGround(RoguelikeMissionLocation fight) =>
        Assert.Contains(fight.MissionWaves[0].locationPoolData.Locations, entry => entry.location == fight.LocationData.location);

    private static (List<RoguelikeMissionLocation> Fights, int Rests) Walk(int count, bool isTaught)
    {
        var rules = Rules;
        var chain = new RunChain(() => rules);
        chain.DrawAhead(0, null);
        var (fights, rests) = (new List<RoguelikeMissionLocation>(), 0);
        RoguelikeMissionLocation? last = null;
        for (var isResting = false; fights.Count < count;)
        {
            last = chain.Next(last, isResting, isTaught, start: 0);
            isResting = last.MissionWaves is [var only] && only == rules.WarpBase;
            if (isResting)
                rests++;
            else
                fights.Add(last);
        }
        return (fights, rests);
    }
}
