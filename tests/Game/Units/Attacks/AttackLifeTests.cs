using System.Collections;
using System.Reflection;
using Engine.Scenes;
using Korvath;
using UniUnit;
using Weapon = UniUnit.Weapon;

namespace Tests.Units;

/// <summary>Whatever ends an attack in its middle, nothing of it is left: no listener, mark, missile, warning, wave or child.</summary>
public sealed class AttackLifeTests : IDisposable
{
    private readonly AttackYard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData("SPITTER.config", 11)]
    [InlineData("GUNNER.config", 11)]
    [InlineData("CHARGER.config", 14)]
    [InlineData("BOMBER.config", 4)]
    [InlineData("TRIAL_THROWER.config", 11)]
    [InlineData("TRIAL_FANNER.config", 8)]
    [InlineData("TRIAL_JUNKMAN.config", 8)]
    [InlineData("TRIAL_ROCKETEER.config", 13)]
    [InlineData("TRIAL_WALLER.config", 9)]
    [InlineData("TRIAL_SURGER.config", 9)]
    [InlineData("TRIAL_RINGER.config", 4)]
    [InlineData("TRIAL_QUAKER.config", 3)]
    [InlineData("TRIAL_HOT.config", 3)]
    [InlineData("TRIAL_COLD.config", 3)]
    [InlineData("TRIAL_BOXER.config", 3)]
    [InlineData("TRIAL_MOTHER.config", 8)]
    public void Nothing_is_left_of_an_attack_that_was_cut(string data, float distance)
    {
        var unit = _yard.Build(data);
        Live(_ => { });
        var expected = Describe(unit);
        Assert.Equal(0, Warnings());
        foreach (var ending in new Action<Unit>[] { Flinch, unit => unit.healthController.Kill(null), _ => { } })
            for (var moment = 0.3f; moment < 2.2f; moment += 0.6f)
            {
                Live(ending, moment);
                _yard.Host.RunUntil(() => CountActive() == 0, atMost: 52); // what flies goes its way
                if (unit.Exists())
                    Assert.Equal(expected, Describe(unit));
                else
                    unit = _yard.Build(data); // some take their body with them
            }
        Assert.Single(Unit.all);
        Assert.Equal(1, FP_Controller.Instance!.powerShake);

        void Live(Action<Unit> end, float seconds = 1)
        {
            _yard.Player.SetHealth(100);
            _yard.Player.Transform.Position = new Vector3(0, 1.1f, 0);
            unit.Activate(new Vector3(0, 0, distance), Turn.FromAngles(0, 180, 0), true);
            Assert.All(unit.unitAI._attackSkills, static attack => Assert.Equal(0, attack._attacksLeft)); // no burst of the life before goes on
            _yard.Run(0.05f + seconds);
            var before = unit.unitAI._attackSkills.Exists(attack => attack.isAttackNow);
            end(unit);
            if (before && !(unit.Exists() && unit.unitAI._attackSkills.Exists(attack => attack.isAttackNow)))
                Assert.Equal("", string.Join(' ', Shown()));
            _yard.Run(0.1f);
            if (unit.Exists())
                unit.Deactivate();
            _yard.Run(0.1f);
        }

        static void Flinch(Unit unit)
        {
            if (unit.scriptRoot.GetComponent<Damage>() is { } reaction)
                reaction.isReady = true;
            unit.damageable.ApplyDamage(new DamageImpact { damageValue = unit.healthController.MaxHealth * 0.5f + unit.healthController.CurrentArmor });
        }
    }

    /// <summary>What could pile up from life to life.</summary>
    private static string Describe(Unit unit)
    {
        var animation = unit.animationController;
        var counts = new List<int>
        {
            animation.onHit.ListenerCount, animation.onGet.ListenerCount, animation.onEnd.ListenerCount,
            unit.healthController.OnDead.ListenerCount, unit.onUnitKilled.ListenerCount, unit.onUnitDead.ListenerCount, Warnings(),
        };
        foreach (var weapon in unit.GetComponentsBelow<Weapon>(withHidden: true))
            counts.Add(weapon.onHit.ListenerCount + weapon.onUse.ListenerCount + (weapon as ThrowingObject)?.onComplete.ListenerCount ?? 0);
        return string.Join(' ', counts);
    }

    /// <summary>What tells of an attack, or waits for it in a hand. Junk is carried between throws too, and a missile in flight warns by itself.</summary>
    private static IEnumerable<string> Shown() =>
        PoolManager.Instance!.poolObjects.SelectMany(pool => pool.spawnedObjects)
            .Where(item => item.IsActive && (item.Name == "TargetMark" || item.Name is "AcidBall" or "BoneSpike" && item.parent.Exists()))
            .Select(item => item.Name).Concat(Enumerable.Repeat("warning", Warnings()));

    private static int CountActive() => PoolManager.Instance!.poolObjects.Sum(pool => pool.CountActiveSpawned);

    private static int Warnings()
    {
        var entries = (IEnumerable)typeof(ProjectileAlertView).GetField("_triggerObjectsList", BindingFlags.Static | BindingFlags.NonPublic)!.GetValue(null)!;
        return entries.Cast<object>().Count(entry => ((GameObject)entry.GetType().GetProperty("triggerObject")!.GetValue(entry)!).GetComponentAbove<Unit>(withHidden: true) is not null);
    }
}
