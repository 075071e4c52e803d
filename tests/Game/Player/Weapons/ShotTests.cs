using Engine.Input;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Tests.Player.Weapons;

public sealed class ShotTests : IDisposable
{
    private readonly Lane _lane = new();

    public void Dispose() => _lane.Dispose();

    [Theory]
    [InlineData(false, 0, "1 0 0")]
    [InlineData(true, 0, "1 1 0")] // two bodies at most, each of them once
    [InlineData(true, 4.6f, "1 0 0")] // not through a wall
    public void A_bullet_strikes_each_body_once_until_something_stops_it(bool pierces, float wall, string struck)
    {
        var pistol = _lane.Take("Service_Pistol");
        (pistol.weaponData.hasBulletForDeparture, pistol.weaponData.accuracyNorm) = (pierces, 1);
        var bodies = new[] { _lane.Stand(4), _lane.Stand(5.2f), _lane.Stand(6.4f) };
        if (wall > 0)
            _lane.Wall(wall);
        _lane.Press(Key.MouseLeft, 0.05f);
        Assert.Equal(struck, string.Join(' ', bodies.Select(body => body.Count)));
        Assert.Equal((34f, DamageType.Shot, false, pistol.GameObject), (bodies[0][0].damageValue, bodies[0][0].damageType, bodies[0][0].headshot, bodies[0][0].attacker));
    }

    /// <summary>It hung in the air where a door had slid away.</summary>
    [Fact]
    public void A_bullet_hole_goes_where_its_wall_goes()
    {
        _lane.Take("Service_Pistol");
        var door = _lane.Wall(4);
        door.Tag = "Wood";
        _lane.Press(Key.MouseLeft, 0.05f);
        var mark = Assert.Single(PoolManager.ActiveObjectsTransform!.GameObject.GetComponentsBelow<ImpactScript>());
        var before = mark.Transform.Position;
        door.Transform.Position += Vector3.UnitX;
        _lane.Run(0.1f);
        Assert.Equal(before.X + 1, mark.Transform.Position.X, 0.01f);
        door.Transform.Rotation = Turn.FromAngles(90, 0, 0);
        _lane.Run(0.1f);
        Assert.Equal(1, MathF.Abs(mark.Transform.Forward.Y), 0.01f); // it lies flat on what has fallen over
        door.SetActive(false);
        _lane.Run(0.1f);
        Assert.Equal(Vector3.Zero, mark.bulletHoleSprite!.LocalScale);
    }

    [Fact]
    public void The_pellets_of_a_spread_share_its_damage()
    {
        _lane.Take("Pump_Shotgun");
        var body = _lane.Stand(2);
        _lane.Press(Key.MouseLeft, 0.05f);
        Assert.Equal((8, 160f), (body.Count, body.Sum(impact => impact.damageValue)));
    }

    /// <summary>He heard that he had hit the head, and saw the sign for a body.</summary>
    [Fact]
    public void One_pellet_in_the_head_makes_the_marks_of_a_hit_red()
    {
        var marks = AimScreenView.Instance!;
        marks.OnDamage(headshot: true);
        marks.OnDamage(headshot: false);
        Assert.Equal(marks.headshotColor, marks.lines[0].Colour);
        _lane.Run(0.1f);
        marks.OnDamage(headshot: false);
        Assert.Equal(Vector4.One, marks.lines[0].Colour);
    }

    /// <summary>No buckshot counted as a hit, no bullet into the sky as a miss, and one that went on into a wall as both.</summary>
    [Theory]
    [InlineData("Service_Pistol")]
    [InlineData("Bolt_Rifle")]
    [InlineData("Pump_Shotgun")]
    public void A_level_of_the_day_counts_one_shot_of_two_as_half(string weapon)
    {
        var game = GameplayManager.Instance.OrNone() ?? new GameObject("game").Copy().AddComponent<GameplayManager>();
        game.mission = new GameObject("mission").AddComponent<DailyMission>();
        _lane.Take(weapon).weaponData.accuracyNorm = 1;
        _lane.Press(Key.MouseLeft, 0.05f);
        _lane.Run(2);
        _lane.Stand(3);
        _lane.Wall(6);
        _lane.Press(Key.MouseLeft, 0.05f);
        Assert.Equal((2, 1), (game.levelResultData.battleShotAttemptsCount, game.levelResultData.battleShotOnTargetCount));
    }

    /// <summary>A big one's shoulder filled the view in a corner, and fifty shots into it flew past him.</summary>
    [Theory]
    [InlineData("Service_Pistol", 1)]
    [InlineData("Pump_Shotgun", 8)]
    [InlineData("Flame_Thrower", 3)]
    public void Who_has_the_shooter_inside_his_shoulder_is_hit(string weapon, int impacts)
    {
        _lane.Take(weapon);
        var (close, behind) = (_lane.Stand(0.05f, headAt: -0.2f), _lane.Stand(-0.05f, headAt: -0.2f));
        _lane.Press(Key.MouseLeft, 0.05f);
        Assert.Equal((impacts, 0), (close.Count, behind.Count));
    }

    /// <summary>He fires past who stands beside him, and at the head of who holds a fist before his eyes.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_touches_the_shooter_takes_no_shot_that_is_meant_for_another_place(bool pierces)
    {
        var pistol = _lane.Take("Service_Pistol");
        (pistol.weaponData.hasBulletForDeparture, pistol.weaponData.accuracyNorm) = (pierces, 1);
        var (beside, ahead) = (_lane.Stand(0.05f, aside: 0.9f, headAt: -0.2f), _lane.Stand(3));
        _lane.Press(Key.MouseLeft, 0.05f);
        Assert.Equal((0, 1), (beside.Count, ahead.Count));
        var fist = _lane.Stand(0.05f, headAt: 1);
        _lane.Run(0.5f);
        _lane.Press(Key.MouseLeft, 0.05f);
        Assert.True(Assert.Single(fist).headshot);
    }

    /// <summary>Short clicks were lost while the hands still swung, and the gun seemed dead in the air.</summary>
    [Theory]
    [InlineData(Key.Space, 0.1f)]
    [InlineData(Key.Space, 0.4f)]
    [InlineData(Key.MouseLeft, 0.1f)] // the shot before
    public void Each_click_fires_once_whatever_the_hands_were_doing(Key before, float pause)
    {
        var pistol = _lane.Take("Service_Pistol");
        _lane.Press(before, 0.05f);
        var loaded = pistol.currentAmmoInMag;
        _lane.Run(pause - 0.1f);
        _lane.Press(Key.MouseLeft, 0.03f);
        _lane.Run(1);
        Assert.Equal(loaded - 1, pistol.currentAmmoInMag);
    }

    /// <summary>Who aimed at the next one meanwhile stood there with a gun that had ignored him.</summary>
    [Theory]
    [InlineData("Pump_Shotgun", 25, 0.857)]
    [InlineData("Pump_Shotgun", 60, 0.857)]
    [InlineData("Pump_Shotgun", 240, 0.857)]
    [InlineData("Knife", 60, 0.45)]
    public void A_click_while_the_gun_is_pumped_or_the_blade_swung_counts_once_as_soon_as_it_may(string name, int rate, double pause)
    {
        _lane.Take(name);
        var body = _lane.Stand(0.8f);
        var times = new List<double>();
        for (var frame = 0; frame < 3 * rate; frame++)
        {
            if (frame == 0 || frame == rate * 2 / 5)
                _lane.Device.Press(Key.MouseLeft);
            else
                _lane.Device.Release(Key.MouseLeft);
            var before = body.Count;
            _lane.Host.Frame(1f / rate);
            if (body.Count > before)
                times.Add(Engine.Scenes.Time.Now);
        }
        Assert.Equal(2, times.Count);
        Assert.InRange(times[1] - times[0], pause - 0.003, pause + 0.15);
    }

    [Theory]
    [InlineData("another weapon")]
    [InlineData("a film")]
    [InlineData("a reload")]
    [InlineData("a stun")]
    public void A_click_that_waits_for_the_gun_is_void_once_something_has_come_between(string what)
    {
        _lane.Take("Knife");
        var shotgun = _lane.Take("Pump_Shotgun");
        var loaded = shotgun.currentAmmoInMag;
        _lane.Press(Key.MouseLeft, 0.35f);
        _lane.Press(Key.MouseLeft, 0.03f);
        if (what == "another weapon")
        {
            _lane.Press(Key.Digit5, 0.05f);
            _lane.Arsenal.UseItemByItemID(shotgun.itemData.itemID, purchased: true);
        }
        else if (what == "a reload")
            _lane.Press(Key.R, 0.05f);
        else if (what == "a stun")
            FP_Controller.Instance!.SetStanPlayer(1);
        else
        {
            FP_Controller.Instance!.canControl = false;
            _lane.Run(0.1f);
            FP_Controller.Instance.canControl = true;
        }
        var least = shotgun.currentAmmoInMag;
        for (var frame = 0; frame < 120; frame++, _lane.Run(1 / 60f))
            least = Math.Min(least, shotgun.currentAmmoInMag);
        Assert.Equal(loaded - 1, least);
    }

    /// <summary>His gun lay ready in his hands and was silent, which he took for a jam.</summary>
    [Theory]
    [InlineData("Carbine", 25)]
    [InlineData("Carbine", 240)]
    [InlineData("Pump_Shotgun", 60)]
    [InlineData("Flame_Thrower", 60)]
    public void Who_holds_the_trigger_through_a_stun_fires_as_soon_as_his_hands_are_up_again(string name, int rate)
    {
        var gun = _lane.Take(name);
        var hands = GameObject.FindFirst<KnockedHands>()!.Transform;
        _lane.Device.Press(Key.MouseLeft);
        _lane.Run(0.5f);
        for (var blow = 0; blow < 2; blow++)
        {
            FP_Controller.Instance!.SetStanPlayer(1);
            _lane.Host.Run(0.1f, rate);
            var loaded = gun.currentAmmoInMag;
            _lane.Host.Run(0.6f, rate);
            Assert.Equal(loaded, gun.currentAmmoInMag);
            Assert.InRange(hands.LocalPosition.Length(), 0.05f, 0.1f);
            while (gun.currentAmmoInMag == loaded && FP_Controller.Instance.StunLeft > -0.1f)
                _lane.Host.Frame(1f / rate);
            Assert.Equal((true, true), (gun.currentAmmoInMag < loaded, hands.LocalPosition.Length() < 0.01f));
            _lane.Host.Run(0.1f, rate);
        }
    }

    /// <summary>The counter is full, and the hands still close the gun. Who presses R after each shot does so then, too: there is nothing to load.</summary>
    [Theory]
    [InlineData("Lever_Rifle", 0.05f, false)]
    [InlineData("Lever_Rifle", 0.3f, false)]
    [InlineData("Pump_Shotgun", 0.05f, false)]
    [InlineData("Quad_Launcher", 0.05f, true)]
    [InlineData("Carbine", 0.05f, false)]
    public void A_click_fires_that_comes_while_the_hands_end_the_loading(string name, float pause, bool pressesR)
    {
        var gun = _lane.Take(name);
        var size = gun.currentAmmoInMag;
        gun.currentAmmoInMag -= 2;
        _lane.Press(Key.R, 0.05f);
        _lane.Host.RunUntil(() => gun.currentAmmoInMag == size, atMost: 5);
        _lane.Run(pause);
        _lane.Press(Key.MouseLeft, 0.03f);
        if (pressesR)
            _lane.Press(Key.R, 0.03f);
        _lane.Run(1.2f);
        Assert.Equal(size - 1, gun.currentAmmoInMag);
    }

    [Fact]
    public void A_click_in_the_frame_of_a_change_is_for_the_new_weapon()
    {
        _lane.Take("Knife");
        var shotgun = _lane.Take("Pump_Shotgun");
        var loaded = shotgun.currentAmmoInMag;
        _lane.Press(Key.Digit5, 0.05f);
        _lane.Run(1);
        _lane.Device.Press(Key.Digit3);
        _lane.Run(0.05f);
        _lane.Device.Release(Key.Digit3);
        _lane.Press(Key.MouseLeft, 1 / 60f);
        _lane.Run(0.5f);
        Assert.Equal(loaded - 1, shotgun.currentAmmoInMag);
    }

    /// <summary>It was forgotten before a heavy one had come up, and the enemy whom it was meant for bit on.</summary>
    [Theory]
    [InlineData("Knife")]
    [InlineData("Pitchfork")]
    [InlineData("Sledgehammer")]
    public void A_click_while_a_weapon_for_the_hand_is_drawn_strikes_once_it_is(string name)
    {
        var weapon = _lane.Take(name);
        _lane.Take("Service_Pistol");
        var struck = _lane.Stand(0.8f);
        _lane.Arsenal.UseItemByItemID(weapon.itemData.itemID, purchased: true);
        _lane.Run(0.05f);
        _lane.Press(Key.MouseLeft, 0.05f);
        _lane.Run(3);
        Assert.Single(struck);
    }

    /// <summary>The gun began to load, all of it, and he waited for his shot.</summary>
    [Theory]
    [InlineData("Pump_Shotgun", false, 0.2f)]
    [InlineData("Heavy_Pistol", true, 0)]
    public void Who_asks_for_cartridges_and_then_clicks_fires_before_he_loads(string name, bool jumps, float pause)
    {
        var gun = _lane.Take(name);
        gun.currentAmmoInMag = 3;
        _lane.Press(Key.MouseLeft, 0.03f);
        if (jumps)
            _lane.Press(Key.Space, 0.03f);
        _lane.Press(Key.R, 0.03f);
        _lane.Run(pause);
        _lane.Press(Key.MouseLeft, 0.03f);
        _lane.Run(2);
        Assert.Equal(1, gun.currentAmmoInMag);
    }

    /// <summary>The hands stopped for him, and no shot came.</summary>
    [Fact]
    public void A_click_that_breaks_a_loading_off_waits_for_the_sights()
    {
        var gun = _lane.Take("Lever_Rifle");
        gun.currentAmmoInMag = 3;
        _lane.Device.Press(Key.MouseRight);
        _lane.Run(0.5f);
        _lane.Press(Key.R, 0.05f);
        _lane.Host.RunUntil(() => gun.currentAmmoInMag == 4, atMost: 5);
        _lane.Press(Key.MouseLeft, 0.03f);
        _lane.Run(2.5f);
        Assert.Equal(3, gun.currentAmmoInMag);
    }

    /// <summary>Also right after a shot from the hip. On its way to and from the eye one would see its edge.</summary>
    [Fact]
    public void A_telescope_fills_the_view_while_it_is_at_the_eye()
    {
        _lane.Take("Heavy_Sniper_Rifle");
        var lens = Engine.Rendering.Camera.Main!.Transform.FindBelow("lens")!.GameObject;
        _lane.Press(Key.MouseLeft, 0.05f);
        _lane.Device.Press(Key.MouseRight);
        _lane.Run(0.3f);
        Assert.True(lens.ActiveSelf);
        _lane.Device.Release(Key.MouseRight);
        _lane.Run(1 / 60f);
        Assert.False(lens.ActiveSelf);
    }

    [Fact]
    public void A_shot_throws_the_view_up_and_it_comes_back()
    {
        _lane.Take("Pump_Shotgun");
        var eye = Engine.Rendering.Camera.Main!.Transform;
        _lane.Press(Key.MouseLeft, 0.05f);
        Assert.InRange(eye.Forward.Y, 0.01f, 0.05f);
        _lane.Run(0.6f);
        Assert.Equal(0, eye.Forward.Y, 3);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(240)]
    public void Hands_lag_as_far_behind_a_turning_view_at_every_frame_rate(int rate)
    {
        var hands = _lane.Take("Carbine").handsRoot.Transform;
        for (var frame = 0; frame < rate; frame++)
        {
            _lane.Device.MoveMouse(new Vector2(1200f / rate, 0));
            _lane.Host.Frame(1f / rate);
        }
        Assert.Equal(0.6f, Turn.Between(Vector3.UnitZ, Vector3.Transform(Vector3.UnitZ, hands.LocalRotation)), 0.02f);
    }

    [Fact]
    public void A_carbine_keeps_its_rate_and_wears_the_aim_down()
    {
        var carbine = _lane.Take("Carbine");
        var body = _lane.Stand(3);
        var friend = _lane.Stand(2.5f, Damageable.UnitSide.Peoples);
        _lane.Press(Key.MouseLeft, 0.2f);
        Assert.Equal((0, 0), (friend.Count, body.Count)); // a friend stands before the other one
        Assert.Equal(28, carbine.currentAmmoInMag);
        _lane.Press(Key.MouseLeft, 1);
        Assert.InRange(carbine.currentAmmoInMag, 17, 18);
        Assert.InRange(carbine.GetAccuracy(), 0.7f, 0.8f);
        _lane.Run(0.6f);
        Assert.Equal(0.88f, carbine.GetAccuracy(), 2);
    }

    /// <summary>In two seconds.</summary>
    [Theory]
    [InlineData("Compact_Rifle", 25, 24)]
    [InlineData("Compact_Rifle", 30, 24)]
    [InlineData("Compact_Rifle", 60, 24)]
    [InlineData("Compact_Rifle", 144, 24)]
    [InlineData("Carbine", 25, 20)]
    [InlineData("Micro_SMG", 30, 40)]
    public void A_gun_fires_as_often_at_every_frame_rate_and_each_shot_flashes(string name, int rate, int shots)
    {
        var weapon = _lane.Take(name);
        weapon.currentAmmoInMag = 100;
        var flame = weapon.weaponComponents.muzzleFlash.frontMuzzle!;
        _lane.Device.Press(Key.MouseLeft);
        for (var frame = 0; frame < 2 * rate; frame++)
        {
            var left = weapon.currentAmmoInMag;
            _lane.Host.Frame(1f / rate);
            Assert.True(flame.Enabled || weapon.currentAmmoInMag == left);
        }
        Assert.InRange(100 - weapon.currentAmmoInMag, shots - 1, shots + 1);
    }

    /// <summary>A dark wall before him became bright with each shot, up to twenty times a second, which can bring on a fit. Some hold the trigger, some tap it, some change guns meanwhile. With rockets come their blasts.</summary>
    [Theory]
    [InlineData("Service_Pistol", 60, 0)]
    [InlineData("Carbine", 25, 0)]
    [InlineData("Micro_SMG", 25, 0)]
    [InlineData("Micro_SMG", 240, 0)]
    [InlineData("Micro_SMG", 60, 0.17f)]
    [InlineData("Micro_SMG", 60, 0, "Carbine")]
    [InlineData("Assault_Launcher", 60, 0)]
    public void Quick_shots_light_the_place_up_no_more_than_three_times_a_second(string name, int rate, float pause, string? other = null)
    {
        var usual = Quality.Level;
        Quality.Level = Quality.Levels.Count - 1;
        int[] slots = [.. new[] { other ?? name, name }.Select(gun => _lane.Take(gun).weaponData.availableShortcut)];
        _lane.Wall(9);
        var (flashes, isBright) = (0, false);
        for (var frame = 0; frame < rate; frame++)
        {
            if (other is not null && frame % (rate / 5) == 0)
                _lane.Arsenal.SelectSlot(slots[frame / (rate / 5) % 2]);
            if (frame % ((0.1f + pause) * rate) < 0.1f * rate)
                _lane.Device.Press(Key.MouseLeft);
            else
                _lane.Device.Release(Key.MouseLeft);
            _lane.Host.Frame(1f / rate);
            var strength = Shine();
            flashes += strength > 0.9f && !isBright ? 1 : 0;
            isBright = strength > (isBright ? 0.65f : 0.9f);
        }
        _lane.Device.Release(Key.MouseLeft);
        _lane.Run(0.7f);
        Quality.Level = usual;
        Assert.InRange(flashes, 1, 3);
        Assert.Equal(0, Shine());

        float Shine() => GameObject.FindAll<ExplosionScript>().Select(static blast => ((ExplosionScript)blast).lightFlash!)
            .Append(_lane.Weapon.weaponComponents.lightFlash.lightFlash!.GetComponent<Light>()!).Max(static light => light.Enabled ? light.Presence : 0);
    }

    [Fact]
    public void Held_blows_come_one_after_another_without_a_loudspeaker()
    {
        _lane.Take("Knife");
        var body = _lane.Stand(0.6f); // it stands closer than the blade is wide
        var times = new List<double>();
        _lane.Device.Press(Key.MouseLeft);
        for (var frame = 0; frame < 180; frame++)
        {
            var before = body.Count;
            _lane.Run(1 / 60f);
            if (body.Count > before)
                times.Add(Engine.Scenes.Time.Now);
        }
        Assert.InRange(times.Count, 4, 7);
        Assert.All(times.Zip(times.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 0.4, 0.8));
        Assert.All(body, impact => Assert.Equal((50f, false), (impact.damageValue, impact.headshot)));
    }

    [Theory]
    [InlineData(2.3f, 0, 1)] // the bat's edge grazes it
    [InlineData(2.05f, -1.15f, 1)] // he looks past both
    [InlineData(0, 0, 0)]
    [InlineData(-1.8f, -1.15f, 0)]
    public void Only_a_wall_between_them_keeps_a_blow_from_an_enemy(float wall, float enemy, int struck)
    {
        _lane.Take("Baseball_Bat");
        _lane.Wall(0.8f, wall);
        var body = _lane.Stand(1.3f, aside: enemy);
        _lane.Press(Key.MouseLeft, 0.05f);
        _lane.Run(1);
        Assert.Equal(struck, body.Count);
    }

    /// <summary>The knife is what everybody has.</summary>
    [Fact]
    public void Whoever_buys_a_blade_does_more_harm_with_it_than_with_the_knife()
    {
        var body = _lane.Stand(1);
        var harm = new List<(string Blade, float Points)>();
        foreach (var blade in _lane.Arsenal.weaponDataList.GetItemsByCategory(WeaponItemCategory.Melee))
        {
            _lane.Take(blade.name);
            body.Clear();
            _lane.Press(Key.MouseLeft, 20);
            harm.Add((blade.name, body.Sum(impact => impact.damageValue)));
            _lane.Run(1.5f);
        }
        Assert.Equal("Knife", harm[0].Blade);
        Assert.All(harm.Skip(1), bought => Assert.True(bought.Points > harm[0].Points, $"{bought} against {harm[0]}"));
    }
}
