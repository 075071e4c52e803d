using Engine.Platform;
using Engine.Scenes;
using Korvath;
using static Korvath.TricksManager;
using Tests.Player;

namespace Tests.Combat;

public sealed class HitTests : IDisposable
{
    private readonly PlayerYard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData(100, 10, 30, DamageType.Shot, 90, 0)]
    [InlineData(100, 10, 20, DamageType.Shot, 100, 0)]
    [InlineData(100, 50, 10, DamageType.Fire, 100, 45)]
    [InlineData(100, 50, 100, DamageType.ImmediateDeath, 0, 0)]
    public void Armour_takes_two_points_for_one(float health, float armor, float damage, DamageType type, float healthLeft, float armorLeft)
    {
        Set(health, armor);
        _yard.Player.SetDamage(damage, type);
        Assert.Equal((healthLeft, armorLeft), (_yard.Player.HP.Health, _yard.Player.HP.Armor));
        Assert.Equal(((int)healthLeft, (int)armorLeft), (PlayerDataManager.Data.Health, PlayerDataManager.Data.Armor));
    }

    /// <summary>Who dies on his way home is called back by his death and by his arrival.</summary>
    [Fact]
    public void A_dead_man_who_is_called_back_twice_stands_on_the_ground()
    {
        var ground = _yard.Place.Y;
        _yard.Player.ApplyDamage(500, DamageType.ImmediateDeath);
        _yard.Run(1.5f);
        _yard.Player.Transform.Position = _yard.Place with { X = _yard.Place.X + 2, Y = ground }; // as an arrival does
        for (var call = 0; call < 2; call++)
        {
            _yard.Player.Revive(100, isTeleport: false);
            _yard.Run(0.1f);
            Assert.InRange(_yard.Place.Y, ground - 1.6f, ground - 1.4f); // he lies
        }
        _yard.Run(5);
        Assert.False(_yard.Player.isDead);
        Assert.Equal(ground, _yard.Place.Y, 0.1f);
    }

    [Fact]
    public void One_splash_lies_on_the_side_of_the_hit_until_it_is_gone()
    {
        var view = CrackedScreenView.Instance!;
        var eye = FP_CameraLook.Instance!.Transform;
        Blast(3);
        Blast(-3);
        Assert.True(view.splash.AnchoredPosition.X > 500);
        _yard.Run(1);
        Assert.InRange(view.cg.Alpha, 0.4f, 0.6f);
        _yard.Run(2);
        Assert.Equal(0, view.cg.Alpha);
        Blast(-3);
        Assert.True(view.splash.AnchoredPosition.X < -500);

        void Blast(float right) => _yard.Player.SetDamage(5, DamageType.Explosion, eye.Position + eye.Right * right);
    }

    [Fact]
    public void A_blow_reddens_the_view_for_a_moment()
    {
        var red = RedScreenView.Instance!.cg;
        _yard.Player.SetDamage(8, DamageType.MeleeHit);
        _yard.Run(0.05f);
        Assert.InRange(red.Alpha, 0.5f, 0.8f);
        _yard.Run(1);
        Assert.Equal(0, red.Alpha);
    }

    [Fact]
    public void A_stun_keeps_him_from_firing_and_slowness_does_not()
    {
        _yard.Device.Press(Engine.Input.Key.MouseLeft);
        _yard.Player.ApplyDamage(1, DamageType.Slow);
        _yard.Run(0.1f);
        Assert.True(PlayerInputController.Instance!.Shoot());
        _yard.Run(1.2f);
        _yard.Body.SetStanPlayer(1);
        Assert.False(PlayerInputController.Instance!.Shoot());
    }

    /// <summary>The warden's stomp stuns whom it kills.</summary>
    [Fact]
    public void A_stun_ends_with_his_life()
    {
        _yard.Body.SetStanPlayer(1);
        _yard.Player.ApplyDamage(500, DamageType.ImmediateDeath);
        _yard.Run(0.1f);
        _yard.Player.Revive(100, isTeleport: true);
        _yard.Run(0.1f);
        Assert.Equal(0, _yard.Body.StunLeft);
    }

    /// <summary>What he fell with in hand, or an ultimate's arms, would else be seen through its sights.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whatever_hides_the_weapon_ends_the_view_through_its_sights(bool dies)
    {
        var (hands, world) = (WeaponCamera.Instance!.Camera!, Engine.Rendering.Camera.Main!);
        var normal = world.FieldOfView;
        _yard.Device.Press(Engine.Input.Key.MouseRight);
        _yard.Run(1);
        Assert.True(world.FieldOfView < normal - 5);
        if (dies)
            _yard.Player.ApplyDamage(500, DamageType.ImmediateDeath);
        else
            PlayerWeaponHandsView.Instance!.Hide();
        _yard.Run(0.1f);
        Assert.Equal((normal, normal), (hands.FieldOfView, world.FieldOfView));
    }

    [Fact]
    public void What_is_no_damage_is_logged_and_does_nothing()
    {
        Set(50, 0);
        _yard.Player.SetDamage(float.NaN, DamageType.Shot);
        _yard.Player.SetDamage(-20, DamageType.Shot);
        Assert.Equal(50, _yard.Player.HP.Health);
        Assert.Equal(2, Log.Entries.Count(entry => entry.Level == LogLevel.Error));
    }

    [Fact]
    public void Restrictions_take_shares_of_the_whole_hit_and_every_fourth_does_nothing()
    {
        Set(40, 50);
        _yard.Run(0.1f); // the screen is red now
        _yard.Player.AddedDecreaseDamage(new DecreaseDamage { m_TricksUnit = TricksUnit.dangerRestrictDecreaseDamage, m_DecreaseDamageValue = 10 });
        _yard.Player.AddedDecreaseDamage(new DecreaseDamage { m_TricksUnit = TricksUnit.mortalRestrictDecreaseDamage, m_DecreaseDamageValue = 10 });
        var armor = new List<float>();
        for (var hit = 0; hit < 4; hit++)
        {
            Set(40, 50);
            _yard.Player.ApplyDamage(100, DamageType.MeleeHit);
            armor.Add(_yard.Player.HP.Armor);
        }
        Assert.Equal([20, 20, 20, 50], armor);
    }

    [Fact]
    public void One_deadly_hit_in_a_spell_of_low_health_leaves_a_last_chance()
    {
        Set(30, 0);
        _yard.Player.ApplyDamage(500, DamageType.Shot);
        _yard.Player.ApplyDamage(500, DamageType.Shot);
        Assert.Equal(5, _yard.Player.HP.Health);
        _yard.Run(1.6f);
        _yard.Player.ApplyDamage(500, DamageType.Shot);
        Assert.Equal(0, _yard.Player.HP.Health);
    }

    [Fact]
    public void A_shield_takes_only_what_its_perk_lists_and_breaks_without_letting_the_rest_through()
    {
        var shield = ShieldController.Instance!;
        shield.Activate(new ShieldBonus { value = 50, damageTypeProtectionList = [DamageType.Shot, DamageType.ImmediateDeath], hpColorGrades = [new() { maxPercent = 100, criticalMode = true }] });
        _yard.Player.ApplyDamage(30, DamageType.Shot);
        _yard.Player.ApplyDamage(10, DamageType.Fire);
        Assert.True(shield.Active);
        _yard.Player.ApplyDamage(30, DamageType.Shot);
        Assert.Equal((false, 90f), (shield.Active, _yard.Player.HP.Health));
        _yard.Run(2);
        Assert.Equal(0, shield.PlayerHandsRenderer!.Material!.GetNumber("_ShieldPower"), 0.01f);
    }

    [Fact]
    public void He_falls_loses_his_hands_and_gets_up_at_the_marker()
    {
        var marker = GameObject.FindFirst<PlayerSpawnPoint>()!.Transform.Position;
        _yard.Device.Press(Engine.Input.Key.W);
        _yard.Run(0.5f);
        _yard.Player.ApplyDamage(500, DamageType.ImmediateDeath);
        _yard.Run(1.2f);
        Assert.Equal((true, false, false), (_yard.Player.isDead, WeaponCamera.Instance!.GameObject.IsActive, _yard.Body.Enabled));
        Assert.InRange(_yard.Place.Y, marker.Y - 1.5f, marker.Y - 1.3f); // on the ground, with room for his eyes
        Assert.Equal(0, PlayerDataManager.Data.Health);

        _yard.Device.Release(Engine.Input.Key.W);
        _yard.Run(8); // with the heartbeats that he still hears
        Assert.Equal((false, true, true), (_yard.Player.isDead, WeaponCamera.Instance!.GameObject.IsActive, _yard.Body.Enabled));
        Assert.True(Vector3.Distance(marker, _yard.Place) < 0.1f, $"{_yard.Place}");
        Assert.Equal(180, _yard.Player.Transform.Angles.Y, 0.1f);
        Assert.Equal(100, PlayerDataManager.Data.Health);
    }

    /// <summary>He held the stick as he woke at home, and saw the hall from above its roof.</summary>
    [Fact]
    public void Who_walks_while_he_is_moved_keeps_his_eyes_in_his_head()
    {
        var eye = FP_CameraLook.Instance!.headBob.MainCamera;
        var rest = eye.LocalPosition.Y;
        _yard.Device.Press(Engine.Input.Key.W);
        _yard.Run(0.5f);
        _yard.Player.Transform.Position -= new Vector3(1000, 0, 0);
        for (var frame = 0; frame < 10; frame++)
        {
            _yard.Run(0.02f);
            Assert.InRange(eye.LocalPosition.Y, rest - 0.5f, rest + 0.5f);
        }
    }

    private void Set(float health, float armor)
    {
        _yard.Player.SetHealth(health);
        _yard.Player.SetArmor(armor);
    }
}
