using System.Reflection;
using Engine.Scenes;
using Korvath;
using UniUnit;

namespace Tests.Units;

public sealed class UnitLifeTests : IDisposable
{
    private readonly UnitYard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Requests_wait_until_the_unit_has_loaded(bool fastSpawn)
    {
        var unit = _yard.Begin(fastSpawn: fastSpawn);
        unit.Activate(new Vector3(3, 0, 9), Quaternion.Identity, true);
        Assert.False(unit.Initialized);
        _yard.RunUntil(() => unit.scriptRoot.IsActive && unit.Initialized, atMost: 1);
        Assert.InRange(Vector3.Distance(unit.Transform.Position, new Vector3(3, 0, 9)), 0, 0.2f);
    }

    [Fact]
    public void Opposite_requests_in_one_frame_cancel_out()
    {
        var unit = _yard.Build();
        unit.Activate(new Vector3(3, 0, 9), Quaternion.Identity, true);
        unit.Deactivate();
        _yard.Run(0.1f);
        Assert.Equal((false, -999), (unit.scriptRoot.IsActive, unit.Transform.Position.Y));
        Assert.DoesNotContain(unit.GetComponent<Damageable>(), Damageable.All);
    }

    [Fact]
    public void Death_comes_in_its_order_and_frees_the_unit_when_the_body_is_gone()
    {
        var unit = _yard.Spawn(new Vector3(3, 0, 9));
        var heard = new List<string>();
        var death = unit.scriptRoot.GetComponent<Death>()!;
        unit.healthController.OnHPChanged.Add(_ => heard.Add("health"));
        death.onDeath.Add(() => heard.Add($"death {unit.unitState.aiState}"));
        Unit.onKillBooked.Add((dead, impact) => heard.Add($"{dead.unitName} booked, {impact?.damageType}"));
        unit.onUnitKilled.Add(_ => heard.Add("killed"));
        unit.onCanUsedAgain.Add(() => heard.Add("free"));
        unit.healthController.events.onDeath.Add(() => heard.Add("told"));
        unit.damageable.ApplyDamage(new DamageImpact { damageValue = 500, damageType = DamageType.Shot });
        Assert.Equal("health, death Chase, WALKER booked, Shot, death Dead, killed, told", string.Join(", ", heard));
        unit.damageable.ApplyDamage(new DamageImpact { damageValue = 500 });
        Assert.Equal(6, heard.Count);
        Assert.InRange(_yard.RunUntil(() => heard.Contains("free"), atMost: 8), 6.95f, 7.1f);
    }

    [Fact]
    public void Each_life_begins_like_the_first()
    {
        var fresh = _yard.Spawn(new Vector3(3, 0, 9));
        var expected = Describe(fresh);
        fresh.Deactivate();
        _yard.Run(0.1f);
        foreach (var ending in new Action<Unit>[] { Burn, Slow, Jump, Shoot, unit => unit.healthController.Kill(null) })
        {
            var unit = _yard.Spawn(new Vector3(-14, 1.5f, 11));
            _yard.Run(0.5f);
            ending(unit);
            unit.Deactivate();
            _yard.Run(3);
            Assert.True(unit.Alive);
            unit.Activate(new Vector3(3, 0, 9), Quaternion.Identity, true);
            _yard.Run(0.02f);
            Assert.Equal(expected, Describe(unit));
            unit.Deactivate();
            _yard.Run(0.1f);
        }

        void Shoot(Unit unit) => unit.damageable.ApplyDamage(new DamageImpact { damageValue = 30 });
        void Slow(Unit unit) => unit.damageable.ApplyDamage(new DamageImpact { damageValue = 1, damageType = DamageType.Slow });
        void Burn(Unit unit) => unit.damageable.ApplyDamage(new DamageImpact { damageValue = 1, damageType = DamageType.FireAura });
        void Jump(Unit unit)
        {
            _yard.RunUntil(() => unit.unitState.jump, atMost: 4);
            _yard.Run(0.2f);
        }
    }

    [Fact]
    public void A_pool_gives_back_what_it_took_and_clears_slowly()
    {
        var pool = new GameObject("pool").Copy().AddComponent<UnitPool>();
        var units = new[] { _yard.Build(), _yard.Build("RUNNER.config"), _yard.Build(), _yard.Build() };
        pool.Push([.. units]);
        Assert.Same(units[1], pool.Pull(units[1].unitData));
        Assert.Null(pool.Pull(units[1].unitData));
        Assert.Null(units[1].Transform.Parent);
        pool.ClearPool();
        pool.ClearPool();
        var saved = pool.PullRandom();
        pool.Push(units[1]);
        _yard.Run(0.2f);
        Assert.Equal((0, false, true), (pool.Count, units[1].Exists(), saved.Exists()));
        Assert.Equal([saved!], Unit.all);
    }

    /// <summary>All that a life could leave behind, as text: the fields of the unit's parts, but for chance and clocks.</summary>
    private static string Describe(Unit unit)
    {
        string[] ignored = ["speed", "_positionOffset", "priority", "Order", "_offsetTime", "jumpTypeTime", "jumpType", "timeInit", "cdTime"];
        var parts = new Component[] { unit, unit.unitState, unit.unitAI, unit.healthController, unit.damageable }.Concat(unit.skillsController.skillsList);
        var text = new List<string> { $"{unit.scriptRoot.IsActive} {unit.agent.Enabled} {unit.agent.IsOnMesh} {unit.agent.IsOnLink} {unit.agent.IsStopped}" };
        foreach (var part in parts)
            for (var type = part.GetType(); type != typeof(Component) && type is not null; type = type.BaseType)
                foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                    if (!ignored.Any(field.Name.Contains) && field.GetValue(part) is bool or int or float or Vector3 or string or AIState or null)
                        text.Add($"{type.Name}.{field.Name} {(field.GetValue(part) is IFormattable and not Enum ? ((IFormattable)field.GetValue(part)!).ToString("F2", null) : field.GetValue(part))}");
        return string.Join('\n', text);
    }
}
