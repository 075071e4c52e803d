/*
 * Checks how loot is shared out and drawn: money parts, the rarity step of a wave, and weighted
 * choice.
 */
using Korvath;

namespace Tests.Level.Loot;

public sealed class DropTests : IDisposable
{
    private readonly Engine.Platform.Host _host = TestHost.Start();

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// With 100 in 10 parts and a spread of 10, the mean is 10 and each part but the last is 9 to
    /// 11. The last takes the rest, but at least 11, so 5 in 10 parts pays nine zeros and 11.
    /// </summary>
    [Theory]
    [InlineData(100, 10, 10)]
    [InlineData(100, 1, 0)]
    [InlineData(5, 1, 0)]
    [InlineData(5, 10, 10)]
    public void Money_falls_in_parts_that_differ_a_little(int sum, int parts, int spread)
    {
        // The sum is fixed at its minimum, as the maximum is expected to be left out of the draw.
        var data = new UnitLootData { extraMoneyMin = sum, extraMoneyMax = sum + 1, extraMoneyParts = parts, extraMoneyPartDeltaPercent = spread };
        var paid = SpawnZombieLoot.GetExtraMoneyPartition(data);
        var mean = sum / parts;
        Assert.Equal(parts, paid.Length);
        Assert.All(paid[..^1], part => Assert.InRange(part, mean - mean * spread / 100, mean + mean * spread / 100));
        Assert.Equal(Math.Max(11, sum - paid[..^1].Sum()), paid[^1]);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(4, 0)]
    [InlineData(5, 1)]
    [InlineData(10, 2)]
    [InlineData(20, 3)]
    [InlineData(34, 3)]
    [InlineData(35, 4)]
    public void Gears_grow_rarer_in_a_level_that_is_won(int freeWave, int step) => Assert.Equal(step, new LootDropRange().StepAt(freeWave));

    [Fact]
    public void Draws_follow_the_weights()
    {
        List<LootPrefabsAndChance> entries = [Entry("never", 0), Entry("one", 1), Entry("three", 3), Entry("neither", 0)];
        var drawn = Enumerable.Range(0, 4000).GroupBy(_ => LootPrefabsAndChance.GetLootPrefabByChance(entries).lootPrefabName).ToDictionary(group => group.Key, group => group.Count());
        Assert.Equal(["one", "three"], drawn.Keys.Order());
        // Weight 1 of 4 in all makes about 1000 of 4000 draws; the margin of 150 allows for
        // chance.
        Assert.InRange(drawn["one"], 850, 1150);

        static LootPrefabsAndChance Entry(string name, float weight) => new() { lootPrefabName = name, lootDropChance = weight };
    }
}
