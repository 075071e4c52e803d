using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Tests.Units;

public sealed class HitTests : IDisposable
{
    private readonly UnitYard _yard = new();
    private readonly GameplayManager _game;
    private readonly Unit _unit;

    public HitTests()
    {
        _game = new GameObject("game").Copy().AddComponent<GameplayManager>();
        _unit = _yard.Spawn(new Vector3(14.5f, 0, 10.5f));
    }

    private UnitHealthController Health => _unit.healthController;

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData(80, 1, false, 90, 0)]
    [InlineData(80, 2, false, 65, 0)]
    [InlineData(30, 1, false, 120, 20)]
    [InlineData(50, 1, true, 110, 0)] // half of the full health
    [InlineData(1000, 1, false, -830, 0)]
    public void Armour_goes_first(float damage, float factor, bool isPercent, float health, float armor)
    {
        (Health.MaxHealth, Health.MaxArmor) = (120, 50);
        Health.ResetHealth();
        var impact = new DamageImpact { damageValue = damage, damageArmorK = factor, damageOnPercent = isPercent };
        _unit.damageable.ApplyDamage(impact);
        Assert.Equal(health, Health.CurrentHealth, 0.001f);
        Assert.Equal(armor, Health.CurrentArmor);
        Assert.Equal(Math.Max(0, health / 1.2f), Health.HP.Health, 0.001f);
        Assert.Equal(isPercent ? 60 : damage, impact.damageValue, 0.001f);
        Assert.Equal(impact.damageValue, _game.levelResultData.totalDamage);
    }

    [Fact]
    public void Senseless_hits_and_orders_to_die_spoil_nothing()
    {
        _unit.damageable.ApplyDamage(new DamageImpact { damageValue = float.NaN });
        _unit.damageable.ApplyDamage(new DamageImpact { damageValue = float.PositiveInfinity });
        Assert.Single(Log.Entries, entry => entry.Level == LogLevel.Error);
        Assert.True(_unit.Alive);
        _unit.scriptRoot.GetComponent<UniUnit.Death>()!.FinishHim();
        Assert.Equal((false, 0), (_unit.Alive, _game.levelResultData.totalDamage));
        _unit.damageable.ApplyDamage(new DamageImpact { damageValue = 5 });
        Assert.Equal(0, _game.levelResultData.totalDamage);
    }

    [Theory]
    [InlineData(null, 7)]
    [InlineData(typeof(DailyMission), 0)]
    [InlineData(typeof(RoguelikeMission), 0)]
    [InlineData(typeof(PrologueMission), 0)]
    public void A_kill_pays_where_the_mission_allows_it(Type? mission, int money)
    {
        _game.mission = mission is null ? null : (AbstractMission)_game.GameObject.AddComponent(mission);
        _unit.killRewards.money = 7;
        _unit.damageable.ApplyDamage(new DamageImpact { damageValue = 500 });
        Assert.Equal((money, 1, 1), (_game.levelResultData.battleMoneyEarned, _game.levelResultData.battleZombieKilled, _game.killCount));
    }

    [Fact]
    public void Napalm_burns_add_up_and_end_with_the_life()
    {
        GameplayManager.Abilities.Add(new NapalmBonus { waitTime = 0.5f, maxTime = 2 });
        var napalm = () => _unit.damageable.ApplyDamage(new DamageImpact { damageValue = 4, damageType = DamageType.Napalm, isBonus = true });
        napalm();
        _yard.Run(0.25f);
        napalm();
        _yard.Run(3);
        Assert.Equal(100 - 2 * 4 - 2 * 4 * 4, Health.CurrentHealth);

        napalm();
        _unit.Deactivate();
        _yard.Run(3);
        Assert.Equal(100, Health.CurrentHealth);
    }

    [Fact]
    public void Flames_go_out_with_the_last_harm()
    {
        GameplayManager.Abilities.Add(new FireBulletBonus { value = 1, waitTime = 0.5f, maxTime = 1 });
        var unit = _yard.Spawn(new Vector3(3, 0, 9));
        var flames = ((BurnFX)unit.skinController.skin!.burnFX!).fireObject.GetComponentBelow<ParticleSystem>(withHidden: true)!;
        unit.healthController.Fire(1, null);
        _yard.Run(0.8f);
        unit.damageable.ApplyDamage(new DamageImpact { damageValue = 1, damageType = DamageType.FireAura, isBonus = true });
        _yard.Run(0.8f);
        Assert.True(flames.IsEmitting);
        _yard.Run(0.8f);
        Assert.False(flames.IsEmitting);
    }

    [Fact]
    public void Slowness_leaves_its_recovery_to_the_ice()
    {
        GameplayManager.Abilities.Add(new IceBulletBonus { value = 80, time = 2 });
        Health.Ice();
        Assert.Equal(0.2f, _unit.iceSpeedMultiplier, 0.001f);
        _yard.Run(0.5f);
        _unit.damageable.ApplyDamage(new DamageImpact { damageType = DamageType.Slow });
        _yard.Run(1.3f);
        Assert.Equal(0.5f, _unit.iceSpeedMultiplier);
        _yard.Run(0.5f);
        Assert.InRange(_unit.iceSpeedMultiplier, 0.6f, 0.9f);
        _yard.Run(0.5f);
        Assert.Equal(1, _unit.iceSpeedMultiplier);
    }

    [Fact]
    public void Fists_count_by_what_the_target_bears()
    {
        var arms = new GameObject("arms").Copy();
        var fist = new GameObject("left_fist_LeftHand").Copy(arms.Transform);
        fist.AddComponent<SetLocalPositionZero>();
        var weapon = new GameObject("weapon").Copy(arms.Transform);
        _unit.damageable.SetDamageableMultiplier(1.5f);
        var impact = new DamageImpact { damageValue = 10, attacker = weapon };
        _unit.damageable.ApplyDamage(impact);
        Assert.Equal(15, impact.damageValue);
        fist.Name = "shovel";
        _unit.damageable.ApplyDamage(impact = new DamageImpact { damageValue = 10, attacker = weapon });
        Assert.Equal(10, impact.damageValue);
    }
}
