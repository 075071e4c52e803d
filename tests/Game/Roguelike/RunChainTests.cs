using Engine.Content;
using Engine.Platform;
using Korvath;

namespace Tests.Roguelike;

/// <summary>A whole road, drawn without anybody who walks it.</summary>
public sealed class RunChainTests : IDisposable
{
    private readonly Host _host = TestHost.Start(GameContent.Folder);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_road_brings_others_each_time_grows_harder_and_lets_one_breathe()
    {
        var rules = Resources.Asset<RoguelikeMissionData>("RoguelikeMissionData")!;
        var chain = new RunChain(() => rules);
        chain.DrawAhead(null);
        var fights = new List<RoguelikeMissionLocation>();
        var (last, rests) = (default(RoguelikeMissionLocation), 0);
        for (var isResting = false; fights.Count < 18;)
        {
            var next = chain.Next(last, isResting, isTaught: true, start: 0);
            isResting = next.MissionWaves is [var only] && only == rules.WarpBase;
            rests += isResting ? 1 : 0;
            if (!isResting)
                fights.Add(next);
            last = next;
        }
        Assert.Equal(Enumerable.Range(0, 18), fights.Select(static fight => fight.Number));
        Assert.Equal(5, rests); // after each boss but the last
        Assert.All(fights, static fight => Assert.Equal(RoguelikeManager.IsBossLocation(fight.Number), fight.MissionWaves.Count == 1));
        foreach (var (before, after) in fights.Zip(fights.Skip(1)))
        {
            Assert.Empty(before.MissionWaves.Intersect(after.MissionWaves));
            Assert.NotEqual(before.LocationData.location, after.LocationData.location);
            Assert.True(after.HealthMultiplier >= before.HealthMultiplier && after.Reward >= before.Reward);
        }
        var easy = fights.FindAll(static fight => fight.EasyWave is not null).ConvertAll(static fight => fight.Number);
        Assert.NotEmpty(easy);
        Assert.All(easy.Zip(easy.Skip(1)), pair => Assert.True(pair.Second - pair.First >= rules.cooldownEasilyWave));
    }
}
