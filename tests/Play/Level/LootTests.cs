using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Korvath.Storage;

namespace Tests.Level;

/// <summary>What the fallen leave on the farm, whose sixth wave has a boss.</summary>
public sealed class LootTests : IDisposable
{
    private readonly GameWorld _world = new();

    private AbstractMission Mission => _world.Game.mission!;

    private LevelResultData Found => _world.Game.levelResultData;

    private static IEnumerable<AbstractLoot> Lying => GameObject.FindAll<AbstractLoot>().Cast<AbstractLoot>();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void A_boss_leaves_a_ring_that_is_his_killers_within_four_seconds()
    {
        GameplayManager.gameSettings.lootMagnetLookTrigger = false; // he looks
        var boss = MeetBoss();
        _world.Player.Transform.Position = boss.Transform.Position + new Vector3(-5, 1.1f, 0);
        foreach (var place in GameObject.FindAll<SpawnLootZone>().ToArray())
            place.GameObject.SetActive(false);
        foreach (var thing in Lying.ToArray()) // what the places laid out before
            thing.GetComponentAbove<AbstractPoolObject>()?.Despawn();
        var paid = Found.battleMoneyEarned + _world.Spawner.waveActive.GetUniList().Sum(static unit => unit.killRewards.money); // others came with him
        _world.Spawner.KillAll();
        var landing = _world.RunUntil(() => Lying.Any(static thing => thing is MoneyLoot), atMost: 3);
        Assert.Equal(paid, Found.battleMoneyEarned); // nobody takes anything before all has landed
        var taking = _world.RunUntil(() => Found.battleMoneyEarned > paid, atMost: 3) + _world.RunUntil(() => !Lying.Any(static thing => thing is MoneyLoot or WeaponLoot), atMost: 3);
        Assert.InRange(landing + taking, 2, 4);
        Assert.InRange(Found.battleMoneyEarned - paid, 150, 311);
        Assert.Equal(1, Found.battleSkinCollected); // the first boss gives a piece for certain
    }

    [Fact]
    public void Who_leaves_while_things_fly_finds_none_of_them_at_home()
    {
        MeetBoss();
        _world.Spawner.KillAll();
        _world.RunUntil(() => GameObject.FindFirst<LootDropController>() is not null, atMost: 2);
        _ = _world.Loader.LoadBase(showExitCutscene: false, offsetTime: 0, playTeleportSound: false);
        _world.Arrive();
        _world.Run(3);
        Assert.Empty(Lying);
        Assert.Null(GameObject.FindFirst<LootDropController>());
    }

    [Fact]
    public void Each_wave_of_the_story_brings_a_gear_until_the_car_has_wheels()
    {
        _world.EnterLevel();
        for (var wave = 1; wave <= 2; wave++)
        {
            _world.RunUntil(() => Mission.isWaveActive, atMost: 15);
            while (Mission.isWaveActive)
            {
                KillPlaced();
                _world.Run(0.5f);
            }
            Assert.Equal(wave, Lying.Count(static thing => thing is CarDetailLoot) + Found.battleDetailCollected);
        }
    }

    /// <summary>The plan counts all waves ever played, and stays on the device; the record that goes on may come from another one.</summary>
    [Fact]
    public void Gears_that_were_planned_for_a_longer_game_come_as_soon_as_others()
    {
        _world.EnterLevel();
        _world.Game.currentGlobalWave = 400;
        LootManager.Instance!.InitNextDetailWaveForCurrentLevel();
        _world.GoHome();
        PlayerDataManager.Data.Details = 100; // the wheels are no reason any more
        _world.Game.currentGlobalWave = 2;
        _world.EnterLevel();
        var found = 0;
        for (; _world.Game.currentGlobalWave < 14; _world.Game.currentGlobalWave++)
        {
            LootManager.Instance.GenerateZombieIdWithDetail();
            _world.Game.currentWaveKilledZombie = 1;
            if (!LootManager.Instance.CheckSpawnDetailLoot())
                continue;
            found++;
            LootManager.Instance.InitNextDetailWaveForCurrentLevel();
        }
        Assert.InRange(found, 3, 12);
    }

    /// <summary>Each group counts its levels from 1.</summary>
    [Fact]
    public void A_result_tells_of_the_secret_rooms_of_its_own_level()
    {
        foreach (var (group, secret) in new[] { (LocationGroupType.Classic, 1020), (LocationGroupType.Hardcore, 1520) })
        {
            LocationManager.Instance!.currentLocationGroupType = group;
            Assert.Contains("1/1", ReadSecretsAfter(() => _world.Game.AddBattleSecret(secret)));
        }
    }

    [Fact]
    public void A_secret_room_that_was_looted_before_the_program_started_counts_as_found()
    {
        Assert.Contains("0/1", ReadSecretsAfter(static () => { }));
        LevelResultData.levelSecretsList = null;
        PlayerLocalDataController.Instance.SetSecretLootLastTime(1020, PackedDate.Write(Device.UtcNow));
        Assert.Contains("1/1", ReadSecretsAfter(static () => { }));
    }

    private string ReadSecretsAfter(Action visit)
    {
        _world.EnterLevel(2);
        visit();
        _world.Game.AddBattleMoney(10);
        _world.GoHome();
        _world.Run(1);
        var window = GameObject.FindFirst<ResultWindow>()!;
        var told = window.totalSecrets.Content;
        window.claimButton.Clicked.Raise();
        _world.Run(3);
        return told;
    }

    private Unit MeetBoss()
    {
        PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(LocationGroupType.Classic, 1, 6);
        _world.EnterLevel();
        _world.RunUntil(() => Mission.isWaveActive, atMost: 15);
        Unit? boss;
        while ((boss = KillPlaced()) is null)
            _world.Run(0.5f);
        return boss;
    }

    /// <summary>All but the boss, who is returned.</summary>
    private Unit? KillPlaced()
    {
        foreach (var unit in _world.Spawner.waveActive.GetUniList().ToArray())
            if (unit.Initialized && unit.unitType == UnitType.ZombieBoss)
                return unit;
            else if (unit.Initialized)
                unit.damageable.ApplyDamage(new DamageImpact { damageValue = 100000, damageType = DamageType.Shot, attacker = _world.Player.GameObject });
        return null;
    }
}
