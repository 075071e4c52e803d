using Engine.Navigation;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Tests.Level;

/// <summary>Waves end, whatever the order of placing and killing; nothing of them stays behind.</summary>
public sealed class WaveTests : IDisposable
{
    private readonly GameWorld _world = new();

    public void Dispose() => _world.Dispose();

    private AbstractMission Mission => _world.Game.mission!;

    [Fact]
    public void Units_that_die_faster_than_they_appear_end_their_wave()
    {
        StartFirstWave();
        var size = _world.Game.GetZombieCount();
        while (Mission.isWaveActive)
        {
            _world.RunUntil(() => _world.Spawner.waveActive.HasUnits || !Mission.isWaveActive, atMost: 3);
            KillPlaced();
        }
        Assert.Equal((1, 0), (_world.Game.levelResultData.battleWavesPassed, _world.Game.GetZombieCount()));
        Assert.Equal(size, _world.Game.levelResultData.battleZombieKilled);
    }

    [Fact]
    public void Who_waits_when_the_player_dies_doesn_t_join_the_next_wave()
    {
        StartFirstWave();
        var size = _world.Game.GetZombieCount();
        _world.Spawner.StartWave(Mission.LocationData!, new AbstractLocationData.WaveData { simpleZombiesCount = 20, fastZombiesCount = 0, bossesCount = 0 });
        _world.Spawner.AddAdditionalSkill("FRENZY.skill");
        KillPlayer();
        _world.RunUntil(() => Mission is BaseMission && !_world.Player.isDead, atMost: 20);
        _world.Run(1);
        Assert.Equal(0, _world.Spawner.UnitsCount);

        StartFirstWave();
        Assert.Equal(size, _world.Game.GetZombieCount());
        Assert.DoesNotContain(_world.Spawner.wavePooled.GetUniList().Concat(_world.Spawner.waveActive.GetUniList()), static unit => unit.skillsController.IsActiveAdditionalSkill);
        WinWave();
    }

    /// <summary>He stood between mill and field, and two seconds after the horn somebody from behind a drift stood beside him.</summary>
    [Fact]
    public void Nobody_appears_near_him_while_hidden_places_farther_off_are_free()
    {
        _world.EnterLevel(12);
        _world.Player.Transform.Position = UnitSpawnPoint.all.Find(static point => point.Name == "drift")!.GetPosition() + new Vector3(-7.5f, 1.1f, 0);
        _world.Run(0.2f);
        _world.Spawner.StartWave(Mission.LocationData!, new AbstractLocationData.WaveData { simpleZombiesCount = 0, fastZombiesCount = 9, bossesCount = 0 });
        for (var count = 1; count <= 4; count++)
        {
            _world.RunUntil(() => _world.Spawner.waveActive.Count == count, atMost: 5);
            var newest = _world.Spawner.waveActive.GetUniList()[^1].Transform;
            _world.RunUntil(() => newest.Position.Y > -1, atMost: 1); // one that had to be built comes some frames later
            Assert.InRange(Vector3.Distance(newest.Position, _world.Player.Transform.Position), 11, 40);
        }
    }

    [Fact]
    public void Death_between_waves_stops_the_countdown()
    {
        _world.EnterLevel();
        KillPlayer();
        _world.RunUntil(() => Mission is BaseMission, atMost: 20);
        Assert.False(_world.Spawner.wavePooled.HasUnits || _world.Spawner.waveActive.HasUnits);
    }

    /// <summary>Entering counts as an attempt, and so does the wave's start.</summary>
    [Fact]
    public void First_attempts_are_harder_and_each_takes_a_part_of_that_away()
    {
        var story = LocationManager.Instance!.GetLocationContainer(1)!.storyModeLocationData!;
        (story.hardModeAttemptsCount, story.hardModeZombieHealthMult, story.zombieWaves[0].zombieHealthMultiplier) = (3, 1.5f, 1);
        _world.EnterLevel();
        Assert.Equal(1.4f, GameplayManager.healthMultiplier, 0.001f); // a new level's record begins at 1
        _world.RunUntil(() => Mission.isWaveActive, atMost: 15);
        Assert.Equal(1.3f, GameplayManager.healthMultiplier, 0.001f);
        Assert.Equal(3, PlayerDataManager.Data.Locations.GetHardWavesOnLevels(LocationGroupType.Classic, 1));
    }

    [Theory]
    [InlineData(1, 1, 10)]
    [InlineData(1.2f, 1, 12)]
    [InlineData(1.2f, 2, 24)]
    public void A_kill_pays_by_the_wave_and_the_subscription(float wave, int subscription, int money)
    {
        var story = LocationManager.Instance!.GetLocationContainer(1)!.storyModeLocationData!;
        story.zombieWaves[0].zombieRewardMultiplier = wave;
        foreach (var kind in story.basicScenario.GetAllUnitsData())
            (kind.killRewards.money, kind.killRewards.moneyRandomDelta) = (10, 0);
        PlayerLocalDataController.Instance.MoneySubscriptionMultiplier.Value = subscription;
        StartFirstWave();
        _world.RunUntil(() => _world.Spawner.waveActive.HasUnits, atMost: 5);
        Assert.All(_world.Spawner.waveActive.GetUniList(), unit => Assert.Equal(money, unit.killRewards.money));
    }

    [Fact]
    public void The_last_story_wave_passes_the_level_and_opens_the_next()
    {
        var levels = LocationManager.Instance!;
        PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(LocationGroupType.Classic, 1, 6);
        StartFirstWave();
        Unit? boss = null;
        _world.RunUntil(() => (boss = _world.Spawner.waveActive.GetUniList().Find(static unit => unit.unitType == UnitType.ZombieBoss)) is not null, atMost: 20);
        var story = levels.GetLocationContainer(1)!.storyModeLocationData!;
        Assert.Equal(GameplayManager.healthMultiplier * boss!.unitData.hp.health * story.basicScenario.bossHealth, boss.healthController.MaxHealth, 1f);
        Assert.Equal((false, false), (levels.GetLocationContainer(1)!.IsCurrentLevelPassed(), levels.GetLocationContainer(2)!.IsLevelOpened()));
        WinWave();
        Assert.Equal((true, true), (levels.GetLocationContainer(1)!.IsCurrentLevelPassed(), levels.GetLocationContainer(2)!.IsLevelOpened()));
        _world.Run(12);
        Assert.False(Mission.isWaveActive);
        Assert.DoesNotContain(AbstractDoorItem.all, door => door.GetDoorBlock() is { IsActive: true });
    }

    [Fact]
    public void After_the_last_wave_of_the_way_one_walks_home_through_the_great_ring()
    {
        var (last, waves) = (13, 13);
        PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(LocationGroupType.Classic, last, waves);
        _world.EnterLevel(last);
        _world.RunUntil(() => Mission.isWaveActive, atMost: 17);
        var ring = new Vector3(1000, 1.1f, 0);
        _world.Run(1);
        _world.Player.Transform.Position = ring;
        _world.Run(1);
        Assert.True(Vector3.Distance(ring, _world.Player.Transform.Position) < 2, "It leads somewhere in the middle of the fight.");

        _world.Player.Transform.Position = _world.Player.Transform.Position + Vector3.UnitX * 6;
        WinWave();
        _world.Run(1);
        _world.Player.Transform.Position = ring;
        _world.RunUntil(() => Mission is BaseMission, atMost: 15);
    }

    [Fact]
    public void Endless_waves_use_the_same_units_again()
    {
        PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(LocationGroupType.Classic, 1, 7);
        _world.EnterLevel();
        Assert.IsType<FreeMission>(Mission);
        _world.Run(11); // the plan is complete
        var built = Unit.all.Count;
        for (var wave = 1; wave <= 6; wave++)
        {
            _world.RunUntil(() => Mission.isWaveActive, atMost: 17);
            _world.Run(1.5f);
            _world.Spawner.KillAll();
            _world.RunUntil(() => !Mission.isWaveActive, atMost: 1);
            Assert.Equal(wave + 1, PlayerDataManager.Data.Locations.GetFreeWavesOnLevels(LocationGroupType.Classic)[1]);
        }
        Assert.InRange(Unit.all.Count, built, built + 1); // somebody may still lie there when the next wave calls
        _world.GoHome();
        _world.Run(2);
        Assert.Empty(Unit.all);
    }

    /// <summary>The gate opens after each of them, and he may stand at the other end of the street.</summary>
    [Fact]
    public void After_an_endless_wave_there_is_time_to_run_home()
    {
        PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(LocationGroupType.Classic, 2, 30);
        _world.EnterLevel(2);
        _world.WinWave();
        _world.Player.Transform.Position = GameObject.Find("busLoot")!.Transform.Position + Vector3.UnitY * 1.1f;
        var pilot = new Pilot(_world.Device, PilotSkill.Fair) { Goal = AbstractDoorItem.all.First().GetDoorBlock()!.Transform.Position }; // where the mark stands
        while (!_world.Loader.IsGoingHome)
        {
            Assert.False(Mission.isWaveActive, "The gate shuts before he is there.");
            pilot.Act();
            _world.Run(1 / 60f);
        }
    }

    /// <summary>He would strike through its leaves, and blows from the other side land on them.</summary>
    [Fact]
    public void Nobody_stands_in_the_shut_gate()
    {
        StartFirstWave();
        _world.Run(3);
        var gate = GameObject.FindFirst<LoadLevelTrigger>()!.Transform.Parent!;
        Assert.False(Navigation.FindPlace(gate.Position - gate.Forward * 0.2f, 0.1f, out _));
        Assert.True(Navigation.FindPlace(gate.Position - gate.Forward, 0.1f, out _));
    }

    [Theory]
    [InlineData(1)] // swings
    [InlineData(2)] // rolls up
    [InlineData(3)] // sinks
    public void Nobody_walks_through_a_secret_door_before_it_is_open(int level)
    {
        _world.EnterLevel(level);
        _world.Run(1);
        var door = GameObject.FindFirst<SecretsOpen>()!;
        var way = new NavigationPath();
        Assert.NotEqual(PathStatus.Complete, WayToLoot());
        door.StartRoutine(door.OpenSecretDoor());
        _world.Run(5);
        Assert.Equal(PathStatus.Complete, WayToLoot());

        PathStatus WayToLoot()
        {
            Navigation.FindPath(_world.Player.Transform.Position, door.lootZone!.Transform.Position, way);
            return way.Status;
        }
    }

    private void StartFirstWave()
    {
        _world.EnterLevel();
        _world.RunUntil(() => Mission.isWaveActive, atMost: 17);
    }

    private void KillPlaced()
    {
        foreach (var unit in _world.Spawner.waveActive.GetUniList().ToArray())
            if (unit.Initialized)
                unit.damageable.ApplyDamage(new DamageImpact { damageValue = 100000, damageType = DamageType.Shot, attacker = _world.Player.GameObject });
        _world.Run(0.02f);
    }

    private void WinWave()
    {
        for (var seconds = 0; Mission.isWaveActive; seconds++)
        {
            Assert.True(seconds < 60, "The wave doesn't end.");
            KillPlaced();
            _world.Run(1);
        }
    }

    private void KillPlayer() => _world.Player.ApplyDamage(1000, DamageType.ImmediateDeath);
}
