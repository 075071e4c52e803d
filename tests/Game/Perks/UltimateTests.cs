using Engine.Content;
using Engine.Input;
using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Tests.Units;

namespace Tests.Perks;

public sealed class UltimateTests : IDisposable
{
    private readonly AttackYard _yard = new();

    public UltimateTests() => GameplayManager.Instance!.currentLevelSerialNumber = 1;

    private static GameGUIManager Hud => GameGUIManager.Instance!;

    private static string HealthBar => string.Join(' ', Hud.hpView.GetComponentsBelow<Engine.Interface.Text>().Select(static text => text.Content));

    private UltaController Charge => _yard.Player.GetComponent<UltaController>()!;

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData(0, 35)]
    [InlineData(10, 25)]
    [InlineData(60, 0)]
    public void Upgrades_shorten_the_charge_as_far_as_there_is_one(int lessSeconds, float expected)
    {
        PlayerDataManager.Data.RoguelikeData.Pumping.SetLevel(1, 1);
        GameplayManager.Abilities.Add(new DamageIncreaseUltaGroupPumping { pumpings = [new DamageIncreaseUltaPumping { id = 1, cdTimeSecond = lessSeconds }] });
        Pick("Decoy");
        _yard.Run(0.1f);
        Assert.True(Charge.isActive);
        Assert.True(Hud.ultaUseButton.view.isShowingNow);
        Press();
        if (expected > 0)
        {
            Assert.False(Charge.isActive);
            Assert.Equal("0%", Hud.ultaUseButton.text.Content);
            _yard.Run(expected - 1);
            Assert.False(Charge.isActive);
        }
        _yard.Run(1.2f);
        Assert.True(Charge.isActive);
    }

    /// <summary>He watches the number, and presses at 99 %.</summary>
    [Fact]
    public void A_press_just_before_it_is_charged_fires_it_once()
    {
        Pick("Decoy");
        _yard.Run(0.1f);
        Press();
        _yard.Run(34.7f);
        Assert.False(Charge.isActive);
        Press();
        _yard.Run(0.5f);
        Assert.False(Charge.isActive);
        _yard.Run(35);
        Assert.True(Charge.isActive);
    }

    /// <summary>The wave ended as he pressed, and the one that he picked then was gone before he had seen it.</summary>
    [Fact]
    public void A_press_for_the_one_before_fires_none_that_he_has_just_picked()
    {
        Pick("Decoy");
        _yard.Run(0.1f);
        Press();
        _yard.Run(5);
        Press();
        Pick("Beam");
        _yard.Run(0.5f);
        Assert.True(Charge.isActive);
    }

    [Fact]
    public void The_button_shows_in_levels_alone_and_comes_back_after_a_death()
    {
        Pick("Decoy");
        ExpectButton(true);
        GameplayManager.Instance!.currentLevelSerialNumber = 0;
        ExpectButton(false);
        GameplayManager.Instance!.currentLevelSerialNumber = 1;
        ExpectButton(true);
        _yard.Player.ApplyDamage(10000, DamageType.ImmediateDeath);
        ExpectButton(false);
        _yard.Player.Revive(100, isTeleport: true);
        ExpectButton(true);
    }

    /// <summary>Whichever frame between two looks at it is the last.</summary>
    [Fact]
    public void The_button_goes_with_its_ultimate()
    {
        for (var frames = 1; frames <= 32; frames++)
        {
            Pick("Decoy");
            _yard.Run(frames / 60f);
            Resources.Asset<AbstractBonus>("Decoy")!.DisableBonus();
            _yard.Run(0.1f);
            Assert.False(Hud.showUltaUseButton, $"after {frames} frames");
        }
    }

    [Fact]
    public void A_second_ultimate_takes_the_place_of_the_first_and_keeps_its_device()
    {
        Pick("Beam");
        Pick("Decoy");
        Assert.IsType<BaitUltaBonus>(Assert.Single(GameplayManager.Abilities.Data));
        Assert.NotNull(GameObject.FindFirst<UltaWeapon>());
        _yard.Run(0.1f);
        Press();
        Assert.Null(GameObject.FindFirst<ObjectHealth>());
        _yard.Run(0.5f);
        Assert.NotNull(GameObject.FindFirst<ObjectHealth>());
    }

    /// <summary>What a pick has started ends with its perk, picked once or twice, and nothing happens to one that never began.</summary>
    [Theory]
    [InlineData("FireAura", 1)]
    [InlineData("FireAura", 2)]
    [InlineData("StandingHeal", 2)]
    [InlineData("Shield", 2)]
    [InlineData("EnergyBall", 2)]
    [InlineData("Decoy", 0)]
    [InlineData("AcidAura", 0)]
    public void Nothing_stays_on_the_player(string perk, int picks)
    {
        _yard.Run(0.2f);
        var before = Describe();
        for (var pick = 0; pick < picks; pick++)
            Pick(perk);
        _yard.Run(0.3f);
        if (picks > 0)
            Assert.NotEqual(before, Describe());
        GameplayManager.Abilities.Clear(); // the run's perks no longer count when they end
        Resources.Asset<AbstractBonus>(perk)!.DisableBonus();
        _yard.Run(0.3f);
        Assert.Equal(before, Describe());
    }

    [Theory]
    [InlineData("EnergyBall", "WALKER.config", 0)]
    [InlineData("Radiation", "WALKER.config", 40)]
    [InlineData("Radiation", "BOSS_BRUTE.config", 88)]
    [InlineData("Beam", "WALKER.config", 0)]
    [InlineData("Beam", "BOSS_BRUTE.config", 73)]
    [InlineData("Beam", "BOSS_BRUTE.config", 73, 25)]
    [InlineData("BlackHole", "WALKER.config", 64)]
    [InlineData("BlackHole", "BOSS_BRUTE.config", 94)]
    public void Bosses_withstand_what_kills_others(string ultimate, string enemy, float left, int frameRate = 60)
    {
        var unit = _yard.Build(enemy);
        unit.Activate(new Vector3(0, 0, 5), Quaternion.Identity, true); // where he aims
        unit.unitAI.Enabled = false;
        _yard.Run(0.05f);
        Pick(ultimate);
        _yard.Run(0.1f);
        Press();
        _yard.Host.Run(3.4f, frameRate);
        Assert.Equal(left, unit.healthController.HP.Health, 0.1f);
    }

    [Fact]
    public void The_dead_are_drawn_into_the_hole()
    {
        var unit = _yard.Build("WALKER.config");
        unit.Activate(new Vector3(1, 0, 5), Quaternion.Identity, true);
        Pick("BlackHole");
        _yard.Run(0.1f);
        Press();
        _yard.Run(2.5f);
        unit.damageable.ApplyDamage(new DamageImpact { damageValue = 1000 });
        _yard.Run(0.8f);
        var chest = unit.GetComponentsBelow<RigidBody>().MaxBy(static bone => bone.Mass)!;
        var lying = chest.Transform.Position.Y;
        _yard.Run(1.2f);
        Assert.InRange(chest.Transform.Position.Y, lying + 0.5f, 4);
    }

    [Fact]
    public void A_decoy_draws_a_crowd_away_until_it_breaks()
    {
        Pick("Decoy");
        _yard.Run(0.1f);
        Press();
        var decoy = GameObject.FindFirst<ObjectHealth>()!;
        decoy.Transform.Position = new Vector3(0, 0, 10);
        for (var i = 0; i < 6; i++)
            _yard.Build("WALKER.config").Activate(new Vector3(2 * i - 5, 0, 17), Turn.FromAngles(0, 180, 0), true);
        _yard.Run(8);
        Assert.InRange(decoy.health, 1, 149);
        Assert.Equal(100, _yard.Player.HP.Health);
        _yard.Host.RunUntil(() => !decoy.Exists(), atMost: 12);
        Assert.False(decoy.Exists());
        _yard.Run(8);
        Assert.True(_yard.Player.HP.Health < 100);
    }

    [Fact]
    public void Death_ends_what_an_ultimate_has_begun()
    {
        Pick("Radiation");
        _yard.Run(0.1f);
        Press();
        _yard.Run(0.2f);
        Assert.False(PlayerWeaponHandsView.Instance!.weaponsRoot.ActiveSelf);
        _yard.Player.ApplyDamage(10000, DamageType.ImmediateDeath);
        _yard.Run(0.1f);
        Assert.Null(GameObject.FindFirst<ReactorFxController>());
        Assert.True(PlayerWeaponHandsView.Instance!.weaponsRoot.ActiveSelf);
    }

    [Fact]
    public void The_health_bar_forgets_a_pool_that_was_taken()
    {
        Pick("Restore");
        _yard.Player.SetHealth(30);
        _yard.Run(0.1f);
        Press();
        _yard.Run(0.05f);
        Assert.Contains("50", HealthBar);
        _yard.Run(2);
        Assert.Equal((100, 48), (_yard.Player.HP.Health, _yard.Player.Overheal.currentValue));
        _yard.Player.ResetOverheal();
        _yard.Run(0.1f);
        Assert.DoesNotContain("48", HealthBar);
    }

    private static void Pick(string perk) => Resources.Asset<AbstractBonus>(perk)!.AddBonus();

    private void Press()
    {
        _yard.Device.Press(Key.Q);
        _yard.Run(0.05f);
        _yard.Device.Release(Key.Q);
        _yard.Run(0.05f);
    }

    private void ExpectButton(bool isShown)
    {
        _yard.Run(0.6f);
        Assert.Equal(isShown, Hud.ultaUseButton.view.isShowingNow);
    }

    private string Describe()
    {
        var player = _yard.Player;
        var parts = player.GetComponentsBelow<Component>(withHidden: true).Select(part => part.GetType().Name).Order();
        return $"{ShieldController.Instance!.Active} {Hud.showUltaUseButton} {string.Join(' ', parts)}";
    }
}
