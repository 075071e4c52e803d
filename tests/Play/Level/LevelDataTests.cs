using Engine.Content;
using Engine.Platform;
using Korvath;
using static Korvath.AbstractLocationData;
using Tests.Content;

namespace Tests.Level;

public sealed class LevelDataTests
{
    /// <summary>Six waves with checkpoints at 3 and 6.</summary>
    private static readonly StoryModeLocationData Story = new()
    {
        zombieWaves = [.. Enumerable.Range(1, 6).Select(wave => new CheckPointWaveData { wave = wave, isCheckpoint = wave % 3 == 0, checkpointId = wave / 3, spawnDelay = 0.3f, pushes = 1 })],
    };

    /// <summary>Five waves that grow twice.</summary>
    private static readonly FreeModeLocationData Free = new()
    {
        basicWavesCycle = [.. Enumerable.Range(1, 5).Select(wave => new WaveData { wave = wave, simpleZombiesCount = wave * 10, bossesCount = 0, spawnDelay = 0.3f, pushes = 1 })],
        cycleModifiers = new WaveDelta { simpleZombiesCountDelta = 2, zombieHealthMultiplierDelta = 0.5f },
        cyclesMaxCount = 2,
    };

    [Theory]
    [InlineData(0, false, false, 3)]
    [InlineData(1, false, false, 3)]
    [InlineData(3, true, false, 3)]
    [InlineData(4, false, false, 6)]
    [InlineData(6, true, true, 6)]
    [InlineData(7, false, true, 0)]
    public void A_story_leads_from_checkpoint_to_checkpoint(int wave, bool isCheckpoint, bool isLast, int next) =>
        Assert.Equal((isCheckpoint, isLast, next), (Story.IsCheckpointWave(wave), Story.IsLastWave(wave), Story.GetNextCheckpoint(wave)));

    [Theory]
    [InlineData(0, 1, 10, 1)]
    [InlineData(5, 5, 50, 1)]
    [InlineData(6, 1, 12, 1.5)]
    [InlineData(15, 5, 54, 2)]
    [InlineData(16, 1, 14, 2)]
    [InlineData(101, 1, 14, 2)]
    public void Endless_waves_grow_with_each_cycle_up_to_the_last(int wave, int place, int zombies, float health)
    {
        var data = Free.GetWaveData(wave);
        Assert.Equal((place, zombies, 0, health), (Free.GetWaveIndex(Math.Max(1, wave)), data.simpleZombiesCount, data.bossesCount, data.zombieHealthMultiplier));
    }

    [Fact]
    public void All_that_a_file_says_of_a_wave_reaches_the_fight()
    {
        Assert.Equal(Story.zombieWaves[1], Story.GetWaveData(2));
        Assert.Equal(Free.basicWavesCycle[1], Free.GetWaveData(2));
        Assert.Equal(Free.basicWavesCycle[1] with { simpleZombiesCount = 22, zombieHealthMultiplier = 1.5f }, Free.GetWaveData(7));
    }

    /// <summary>All five kinds in their order; only a wave larger than the list brings more.</summary>
    [Fact]
    public void A_level_builds_what_its_largest_wave_needs()
    {
        AbstractUnitData[] kinds = [.. Enumerable.Range(0, 5).Select(_ => new ZombieUnitData())];
        var story = new StoryModeLocationData
        {
            basicScenario = new ScenarioItem { slowZombies = [.. kinds] },
            zombieWaves = [.. new[] { 9, 3, 4, 10 }.Select(count => new CheckPointWaveData { simpleZombiesCount = count, fastZombiesCount = 0, bossesCount = 0 })],
        };
        var plan = UnitPlan.For(story, nextStoryWave: 2);
        Assert.Equal(kinds, plan.Take(5));
        Assert.Equal(10, plan.Count);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    [InlineData(4, 2)]
    [InlineData(5, 0)]
    public void Who_comes_back_after_a_death_meets_the_next_boss(int wave, int boss)
    {
        AbstractUnitData[] bosses = [.. Enumerable.Range(0, 3).Select(_ => new ZombieUnitData { unitType = UnitType.ZombieBoss })];
        var story = new StoryModeLocationData
        {
            basicScenario = new ScenarioItem { bossZombies = [.. bosses] },
            zombieWaves = [.. new[] { 1, 1, 0, 1, 1 }.Select(count => new CheckPointWaveData { simpleZombiesCount = 0, fastZombiesCount = 0, bossesCount = count })],
        };
        Assert.Same(bosses[boss], UnitPlan.For(story, wave)[0]);
    }

    /// <summary>Each broken file against what its author reads.</summary>
    [Fact]
    public void What_would_harm_in_silence_is_reported()
    {
        const string Counts = "simpleZombiesCount='1' simpleSpecialZombiesCount='0' fastZombiesCount='0' fastSpecialZombiesCount='1' bossesCount='0'";
        using var content = new ContentFolder()
            .Add("data/Group.xml", "<LocationGroupData locationsList='Barn'/>")
            .Add("data/Barn.xml", "<LocationDataContainer serialNumber='1' sceneName='Barn' storyModeLocationData='Barn_Story'/>")
            .Add("data/Mill.xml", "<LocationDataContainer serialNumber='2' sceneName='Level_7'/>")
            .Add("data/Barn_Story.xml", $"<StoryModeLocationData><basicScenario fastZombies='Miller'/><zombieWaves wave='2' {Counts}/></StoryModeLocationData>")
            .Add("data/Mill_Free.xml", "<FreeModeLocationData><basicScenario slowZombies='Miller'/></FreeModeLocationData>")
            .Add("data/Miller.xml", "<ZombieUnitData/>")
            .Add("scenes/Barn.xml", "<scene/>");
        using var host = new Host(new HostOptions { IsHeadless = true, ContentRoots = [content.Root] });
        Assert.Equal(
            [
                "'Barn' stands at place 0, but its serial number is 1",
                "basicScenario has Miller, but no wave calls plain units of ZombieFast",
                "it shares its spawnPointId or its scene's number with 'Barn'",
                "it shares its spawnPointId or its scene's number with 'Mill'",
                "levels of the day may ask free waves for special units of ZombieSlow, plain units of ZombieFast, special units of ZombieFast, plain units of ZombieBoss, special units of ZombieBoss, but basicScenario has none",
                "nobody gets there: name it at the end of its group's list, such as ClassicLevels.xml",
                "the first level waits for itself: it must be always open",
                "the last wave must be a checkpoint, or the level is never passed",
                "the scene 'Barn' has no PlayerSpawnPoint for 0",
                "the scene 'Barn' has no UnitSpawnPoint for ZombieFast",
                "the scene 'Barn' has no UnitSpawnPoint for ZombieSlow",
                "the scene's name needs a number between underscores, from which the ids of secrets grow",
                "the waves must be numbered from 1 on, each number once",
                "there is no scene 'Level_7'",
                "wave 2 doesn't say its bossesSpecialCount",
                "waves call plain units of ZombieSlow, but basicScenario has none",
                "waves call special units of ZombieFast, but basicScenario has none",
            ], ContentCheck.Run([content.Root]).Select(fault => fault.Text).Order(StringComparer.Ordinal));
    }
}
