using Engine.Content;
using Engine.Physics;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Tests.Level;

/// <summary>Units that end in ways of their own, in the level that sent them.</summary>
public sealed class SpecialUnitTests : IDisposable
{
    private readonly GameWorld _world = new();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void A_bomber_ends_his_wave_unpaid_and_comes_again_unhurt()
    {
        var bomber = Send("BOMBER.config");
        var (money, ends) = (_world.Game.levelResultData.battleMoneyEarned, 0);
        SpawnManager.onWaveEnded += Count;
        bomber.agent.Place(_world.Player.Transform.Position + new Vector3(1, -1.05f, 0));
        _world.RunUntil(() => _world.Player.HP.Health < _world.Player.MaxHP, atMost: 8);
        _world.Run(0.1f);
        SpawnManager.onWaveEnded -= Count;
        Assert.Equal((1, money, 0), (ends, _world.Game.levelResultData.battleMoneyEarned, _world.Spawner.UnitsCount));
        Assert.Contains(bomber, _world.Spawner.globalPool.GetUniList());
        Assert.Equal((bomber.healthController.MaxHealth, false), (bomber.healthController.CurrentHealth, bomber.scriptRoot.IsActive));

        void Count() => ends++;
    }

    [Fact]
    public void Children_don_t_follow_the_player_home()
    {
        var mother = Send("TRIAL_MOTHER.config");
        mother.agent.Place(_world.Player.Transform.Position + new Vector3(1, -1.05f, 0)); // she breeds near her enemy only
        _world.RunUntil(() => Unit.all.Exists(unit => unit.unitState.unitName == "TRIAL_CHILD"), atMost: 4);
        _world.GoHome();
        _world.Run(2);
        Assert.Empty(Unit.all);
    }

    /// <summary>His bar is there with him, so he must be, too.</summary>
    [Fact]
    public void A_boss_comes_into_sight_soon_and_takes_his_darkness_along()
    {
        var home = Look.Current.AmbientSky;
        var boss = Send("BOSS_DIGGER_AGAIN.config");
        _world.RunUntil(() => !Physics.IsBlocked(Camera.Main!.Transform.Position, boss.Transform.Position + Vector3.UnitY * 1.7f, LayerMask.Of("Default")), atMost: 3);
        _world.Run(3);
        var gloom = Look.Current.AmbientSky;
        boss.healthController.Kill(null);
        _world.Run(3.2f);
        Assert.InRange(gloom.X, 0, Look.Current.AmbientSky.X * 0.6f);

        _world.GoHome();
        Send("BOSS_DIGGER_AGAIN.config");
        _world.Run(2);
        _world.GoHome();
        _world.Run(0.5f);
        Assert.Equal(home, Look.Current.AmbientSky);
    }

    /// <summary>A special one, alone in a wave of its own.</summary>
    private Unit Send(string data)
    {
        _world.EnterLevel();
        var kind = Resources.Asset<AbstractUnitData>(data)!;
        var waves = new FreeModeLocationData();
        waves.basicScenario.GetUnitsData(kind.unitType).Add(kind);
        var wave = new AbstractLocationData.WaveData { simpleZombiesCount = 0, fastZombiesCount = 0, bossesCount = 0 };
        (wave.simpleSpecialZombiesCount, wave.fastSpecialZombiesCount, wave.bossesSpecialCount) =
            (kind.unitType == UnitType.ZombieSlow ? 1 : 0, kind.unitType == UnitType.ZombieFast ? 1 : 0, kind.unitType == UnitType.ZombieBoss ? 1 : 0);
        _world.Spawner.StartWave(waves, wave);
        _world.RunUntil(() => _world.Spawner.waveActive.GetUniList().Exists(unit => unit.unitData == kind && unit.scriptRoot.IsActive), atMost: 5);
        _world.Run(0.2f); // it is shown before it has its place
        return _world.Spawner.waveActive.GetUniList().Find(unit => unit.unitData == kind)!;
    }
}
