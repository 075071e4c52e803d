using Engine.Scenes;
using Korvath;
using UniUnit;

namespace Tests.Units;

/// <summary>What single units can do on top of their kind lasts for one life.</summary>
public sealed class ExtraSkillTests : IDisposable
{
    private readonly AttackYard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void A_frenzy_comes_and_goes_and_gives_everything_back_once()
    {
        var unit = Teach("FRENZY.skill");
        var blow = unit.scriptRoot.GetComponent<Melee>()!;
        Assert.Equal(1.2f, blow.cullDownTime, 0.001f);
        var phases = "";
        for (var i = 0; i < 10; i++)
        {
            phases += unit.skillSpeedMultiplier > 1 ? "f" : "s";
            _yard.Run(1);
        }
        Assert.Contains("ffsss", phases);
        unit.Deactivate();
        _yard.Run(0.1f);
        unit.Deactivate();
        _yard.Run(0.1f);
        Assert.Equal((1.5f, 1f, false), (MathF.Round(blow.cullDownTime, 3), unit.skillSpeedMultiplier, unit.skillsController.IsActiveAdditionalSkill));
    }

    [Fact]
    public void A_bounty_replaces_what_the_unit_was_worth_for_one_life()
    {
        var unit = Teach("BOUNTY.skill", unit => unit.killRewardsMultiplier = 1.5f);
        Assert.Equal(3, unit.killRewardsMultiplier);
        Assert.Equal(1, Shown());
        unit.Deactivate();
        _yard.Run(0.1f);
        Assert.Equal((1.5f, 0), (unit.killRewardsMultiplier, Shown()));

        static int Shown() => PoolManager.Instance!.poolObjects.Sum(pool => pool.CountActiveSpawned);
    }

    [Fact]
    public void A_head_that_was_shot_off_takes_no_steam_from_the_next_one()
    {
        var sizes = new List<float>();
        for (var life = 0; life < 2; life++)
        {
            var unit = Teach("FRENZY.skill");
            var steam = PoolManager.Instance!.poolObjects.SelectMany(static pool => pool.spawnedObjects).OfType<AddedAndSetPositionAdditionalSkills>().Single(static effect => effect.IsActive);
            sizes.Add(steam.headFX!.Scale.X / unit.skinController.skin!.skinScale);
            unit.damageable.ApplyDamage(new DamageImpact { damageValue = 1000, headshot = true, hitPointPosition = unit.GetHeadTransform().Position });
            _yard.Run(3);
            unit.Deactivate();
            _yard.Run(0.1f);
        }
        Assert.All(sizes, static size => Assert.Equal(1, size, 0.01f));
    }

    /// <summary>A unit that learnt it while it waited, and has come.</summary>
    private Unit Teach(string skill, Action<Unit>? prepare = null)
    {
        var unit = _yard.Build("WALKER.config");
        prepare?.Invoke(unit);
        unit.skillsController.AddAdditionalSkill(unit.unitCommonData.unitSkillList, skill);
        unit.Activate(new Vector3(0, 0, 25), Quaternion.Identity, true);
        _yard.Run(0.1f);
        return unit;
    }
}
