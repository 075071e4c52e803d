using Engine.Content;
using Engine.Scenes;
using Korvath;

namespace Tests.Units;

public sealed class BarTests : IDisposable
{
    private readonly GameWorld _world = new();

    public void Dispose() => _world.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_boss_bar_and_the_warning_of_his_blow_go_with_the_boss(bool dies)
    {
        var hud = GameGUIManager.Instance!;
        var boss = Spawn("BOSS_BRUTE.config");
        Assert.Equal((1, 1), (hud.hpBossView.cg.Alpha, hud.hpBossView.hpProgressBar.FillAmount));
        boss.damageable.ApplyDamage(new DamageImpact { damageValue = boss.healthController.MaxHealth / 4 });
        Assert.Equal(0.75f, hud.hpBossView.hpProgressBar.FillAmount);
        boss.GetComponentBelow<UniUnit.AlertAttack>()!.ActivateSkill();
        var warning = boss.healthController.hpBarView!.iconImage;
        Assert.True(warning.Enabled);
        if (dies)
            boss.healthController.Kill(null);
        else
            boss.Deactivate();
        _world.Run(0.1f);
        Assert.Equal((0, false), (hud.hpBossView.cg.Alpha, warning.Enabled));
        Assert.False(hud.battleParamsView.isShowingNow); // no fight is on that it could count
    }

    [Fact]
    public void Two_bosses_have_a_bar_each_and_who_is_left_has_all_the_room()
    {
        var hud = GameGUIManager.Instance!;
        var (left, right) = (hud.hpBossView, hud.hpSecondBossView);
        var (first, second) = (Spawn("BOSS_BRUTE.config"), Spawn("BOSS_BRUTE.config"));
        second.damageable.ApplyDamage(new DamageImpact { damageValue = second.healthController.MaxHealth / 4 });
        first.damageable.ApplyDamage(new DamageImpact { damageValue = first.healthController.MaxHealth / 2 });
        Assert.Equal((0.5f, 0.75f, true), (left.hpProgressBar.FillAmount, right.hpProgressBar.FillAmount, right.GameObject.IsActive));
        first.healthController.Kill(null);
        Assert.Equal((1, 0.75f, false), (left.cg.Alpha, left.hpProgressBar.FillAmount, right.GameObject.IsActive));
        second.healthController.Kill(null);
        Assert.Equal(0, left.cg.Alpha);
    }

    [Fact]
    public void A_boss_who_falls_at_the_first_hit_has_no_bar()
    {
        GameplayManager.healthMultiplier = 0; // nobody has less than 1
        Assert.Equal(1, Spawn("BOSS_BRUTE.config").healthController.MaxHealth);
        Assert.Equal(0, GameGUIManager.Instance!.hpBossView.cg.Alpha);
    }

    [Fact]
    public void A_small_bar_comes_with_a_hit_and_goes()
    {
        var unit = Spawn("WALKER.config");
        Assert.Empty(Bars());
        unit.damageable.ApplyDamage(new DamageImpact { damageValue = 25 });
        _world.Run(1.5f);
        unit.damageable.ApplyDamage(new DamageImpact { damageValue = 25 });
        _world.Run(1.9f);
        var bar = Assert.Single(Bars());
        Assert.Equal((1, 0.5f), (bar.cg.Alpha, bar.hpProgressBar.FillAmount));
        _world.Run(1.9f);
        Assert.Empty(Bars());

        static IEnumerable<HPView> Bars() => GameObject.FindAll<HPView>().Cast<HPView>().Where(view => view.GetComponentAbove<PoolGameObject>() is not null);
    }

    private Unit Spawn(string data)
    {
        _world.Run(3); // the pools of the hub are ready
        var unit = Resources.Prefab("units/Unit")!.Copy().GetComponent<Unit>()!;
        unit.Init(Resources.Asset<AbstractUnitData>(data), true);
        _world.RunUntil(() => unit.Initialized, atMost: 2);
        unit.Activate(_world.Player.Transform.Position + new Vector3(0, -1, -6), Quaternion.Identity, false);
        _world.Run(0.1f);
        return unit;
    }
}
