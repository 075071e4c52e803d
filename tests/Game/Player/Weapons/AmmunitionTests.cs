using Engine.Input;
using Engine.Scenes;
using Korvath;

namespace Tests.Player.Weapons;

public sealed class AmmunitionTests : IDisposable
{
    private readonly Lane _lane = new();

    public void Dispose() => _lane.Dispose();

    [Theory]
    [InlineData("Service_Pistol", false, 5, 5, 9999)] // an endless reserve, and a magazine that is never saved
    [InlineData("Service_Pistol", true, 5, 5, 20)]
    [InlineData("Rotary_Machine_Gun", false, 5, 9999, 9999)]
    [InlineData("Rotary_Machine_Gun", true, 5, 5, 20)]
    [InlineData("Knife", false, 5, 1, 0)]
    [InlineData("Knife", true, 5, 1, 0)]
    public void Where_ammunition_is_kept_depends_on_the_mode(string weapon, bool canRunOut, int written, int inMagazine, int inPack)
    {
        var held = _lane.Take(weapon);
        _lane.Arsenal.SetWeaponMode(canRunOut);
        held.currentAmmoInMag = written;
        if (inPack != 0)
            held.currentAmmoInPack = 20;
        Assert.Equal((inMagazine, inPack), (held.currentAmmoInMag, held.currentAmmoInPack));
        if (inPack > 0)
            Assert.Equal(canRunOut, PlayerDataManager.Data.Items.GetCurrentAmmoInMag(held.itemData.itemID) == written);
    }

    /// <summary>The bar lagged up to four cartridges behind.</summary>
    [Fact]
    public void Both_numbers_of_a_gun_that_fires_change_in_the_same_frame()
    {
        var gun = _lane.Take("Rotary_Machine_Gun");
        _lane.Arsenal.SetWeaponMode(isSemiInfinite: true);
        _lane.Run(0.5f);
        var full = gun.GetCount();
        _lane.Device.Press(Key.MouseLeft);
        for (var frame = 0; frame < 120; frame++)
        {
            _lane.Run(1 / 60f);
            Assert.Equal($"{gun.currentAmmoInMag}/{gun.currentAmmoInPack} {gun.GetCount()}",
                $"{AmmoCountView.Instance!.ammoText.Content} {ShortcutManager.Instance!.shortcutsList[gun.weaponData.availableShortcut - 1].count.Content}");
        }
        Assert.InRange(gun.GetCount(), 1, full - 5);
    }

    /// <summary>The rifle came into the next level with what the last one had left in it.</summary>
    [Fact]
    public void Who_comes_home_finds_all_magazines_full()
    {
        var (carbine, pistol) = (_lane.Take("Carbine"), _lane.Take("Service_Pistol"));
        carbine.currentAmmoInMag = pistol.currentAmmoInMag = 3;
        _lane.Arsenal.ResetWeaponMode();
        Assert.Equal((carbine.weaponData.maxAmmoInMag, pistol.weaponData.maxAmmoInMag), (carbine.currentAmmoInMag, pistol.currentAmmoInMag));
    }

    [Theory]
    [InlineData(5, 100, 10, 33, 72)] // with a perk of 10 %
    [InlineData(5, 10, 0, 15, 0)]
    public void A_reload_fills_the_magazine_from_the_reserve(int inMagazine, int inPack, int perk, int filled, int left)
    {
        var carbine = _lane.Take("Carbine");
        _lane.Arsenal.SetWeaponMode(isSemiInfinite: true);
        if (perk > 0)
            _lane.GivePerk(carbine, new AmmoMaxInMagIncreaseBonus { value = perk });
        (carbine.currentAmmoInMag, carbine.currentAmmoInPack) = (inMagazine, inPack);
        _lane.Press(Key.R, 0.1f);
        _lane.Run(0.3f);
        Assert.True(carbine.isReloading);
        _lane.Run(2);
        Assert.Equal((false, filled, left), (carbine.isReloading, carbine.currentAmmoInMag, carbine.currentAmmoInPack));
    }

    /// <summary>On a gamepad it began when the thumb had left the button, a tenth of a second later.</summary>
    [Theory]
    [InlineData(Key.R)]
    [InlineData(Key.PadX)]
    public void A_reload_begins_while_the_finger_is_still_on_the_key(Key reload)
    {
        var weapon = _lane.Take("Carbine");
        weapon.currentAmmoInMag = 3;
        _lane.Device.Press(reload);
        _lane.Run(0.05f);
        Assert.True(weapon.isReloading);
    }

    /// <summary>The hands need a moment after a shot. What is pressed meanwhile may make the wish void.</summary>
    [Theory]
    [InlineData("Carbine", Key.R, null, 0, true)]
    [InlineData("Assault_Launcher", Key.R, null, 0, true)]
    [InlineData("Pump_Shotgun", Key.PadX, null, 0, true)]
    [InlineData("Pump_Shotgun", Key.R, Key.R, 0.05f, true)]
    [InlineData("Pump_Shotgun", Key.R, Key.MouseRight, 0.05f, true)] // takes aim
    [InlineData("Pump_Shotgun", Key.R, Key.MouseLeft, 0.05f, true)] // too early for a shot
    [InlineData("Pump_Shotgun", Key.R, Key.MouseLeft, 1, false)]
    [InlineData("Pump_Shotgun", Key.R, Key.Digit5, 0.05f, false)] // takes the knife, and then the shotgun again
    public void Who_asks_for_a_reload_right_after_a_shot_gets_it_as_soon_as_it_may_be(string name, Key reload, Key? then, float seconds, bool isLoaded)
    {
        _lane.Take("Knife");
        var weapon = _lane.Take(name);
        weapon.currentAmmoInMag = 3;
        _lane.Press(Key.MouseLeft, 0.03f);
        _lane.Press(reload, 0.03f);
        Assert.Equal((false, 2), (weapon.isReloading, weapon.currentAmmoInMag));
        if (then is { } key)
            _lane.Press(key, seconds);
        if (_lane.Weapon != weapon)
            _lane.Arsenal.UseItemByItemID(weapon.itemData.itemID, purchased: true);
        _lane.Run(8);
        Assert.Equal(isLoaded, weapon.currentAmmoInMag > 2);
    }

    [Fact]
    public void Who_keeps_the_trigger_down_can_reload_between_two_shots()
    {
        var weapon = _lane.Take("Magazine_Shotgun");
        weapon.currentAmmoInMag = 3;
        _lane.Device.Press(Key.MouseLeft);
        _lane.Host.RunUntil(() => weapon.currentAmmoInMag == 2, atMost: 1);
        _lane.Run(0.45f);
        _lane.Press(Key.R, 0.05f);
        _lane.Run(0.4f); // by now he would have fired again
        Assert.Equal((true, 2), (weapon.isReloading, weapon.currentAmmoInMag));
    }

    /// <summary>A gun that fires quickly left no gap for it: the key did nothing until he let go of the trigger, and nothing after that either.</summary>
    [Theory]
    [InlineData(Key.MouseLeft, Key.R)]
    [InlineData(Key.PadRightTrigger, Key.PadX)]
    public void Who_fires_on_as_he_asks_for_a_reload_loads_and_fires_on_after_it(Key trigger, Key reload)
    {
        var carbine = _lane.Take("Carbine");
        _lane.Device.Press(trigger);
        _lane.Run(0.5f);
        _lane.Press(reload, 0.05f);
        var left = carbine.currentAmmoInMag;
        _lane.Run(0.4f);
        Assert.Equal((true, left), (carbine.isReloading, carbine.currentAmmoInMag));
        _lane.Host.RunUntil(() => !carbine.isReloading, atMost: 3);
        Assert.True(carbine.currentAmmoInMag > left);
        left = carbine.currentAmmoInMag;
        _lane.Run(0.3f);
        Assert.True(carbine.currentAmmoInMag < left);
    }

    /// <summary>The trigger that he had held since before broke the loading off after one shell.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_fires_on_as_he_asks_for_shells_gets_all_of_them_unless_he_pulls_anew(bool pullsAnew)
    {
        var shotgun = _lane.Take("Pump_Shotgun");
        shotgun.currentAmmoInMag = 3;
        _lane.Device.Press(Key.MouseLeft);
        _lane.Run(0.3f);
        _lane.Press(Key.R, 0.1f);
        _lane.Host.RunUntil(() => shotgun.currentAmmoInMag == 3, atMost: 3);
        if (pullsAnew)
            _lane.Device.Release(Key.MouseLeft);
        _lane.Run(0.1f);
        _lane.Device.Press(Key.MouseLeft);
        var isFull = false;
        _lane.Host.RunUntil(() => (isFull |= shotgun.currentAmmoInMag == shotgun.weaponData.maxAmmoInMag) || !shotgun.isReloading, atMost: 5);
        Assert.Equal(pullsAnew, !isFull);
    }

    /// <summary>Each shot made room for one cartridge, and the key, which was still down, took his gun away for it.</summary>
    [Theory]
    [InlineData(Key.R, Key.MouseLeft)] // it was full
    [InlineData(Key.MouseLeft, Key.R)]
    public void Who_fires_with_his_finger_still_on_the_key_for_a_reload_fires_on(Key first, Key second)
    {
        var carbine = _lane.Take("Carbine");
        _lane.Device.Press(first);
        _lane.Run(0.3f);
        _lane.Device.Press(second);
        _lane.Run(2.7f);
        Assert.False(carbine.isReloading);
        Assert.True(carbine.currentAmmoInMag < carbine.weaponData.maxAmmoInMag - 2);
    }

    /// <summary>With a gamepad it went on firing over his key, and broke off the shells at every enemy that passed the crosshair.</summary>
    [Theory]
    [InlineData("Carbine", 20)]
    [InlineData("Pump_Shotgun", 2)]
    public void A_gun_that_fires_by_itself_lets_him_load(string name, int loaded)
    {
        var gun = _lane.Take(name);
        gun.currentAmmoInMag = loaded;
        GameObject.FindFirst<PlayerAimAssistant>()!.Enabled = false; // it would see that nobody is there
        PlayerInputController.Instance!.UseMobileInput = true;
        PlayerInputController.Instance.SetAutoshoot(true);
        _lane.Run(0.2f);
        Assert.InRange(gun.currentAmmoInMag, 0, loaded - 1);
        _lane.Press(Key.R, 0.1f);
        _lane.Run(0.8f); // a shotgun is pumped first
        _lane.Host.RunUntil(() => !gun.isReloading, atMost: 10);
        Assert.InRange(gun.currentAmmoInMag, gun.weaponData.maxAmmoInMag - 1, gun.weaponData.maxAmmoInMag);
    }

    [Fact]
    public void Who_has_nothing_left_loads_nothing()
    {
        var carbine = _lane.Take("Carbine");
        _lane.Arsenal.SetWeaponMode(isSemiInfinite: true);
        (carbine.currentAmmoInMag, carbine.currentAmmoInPack) = (0, 0);
        _lane.Run(1);
        Assert.False(carbine.isReloading);
    }

    [Fact]
    public void Who_dies_while_he_loads_shell_by_shell_begins_anew_with_a_full_magazine()
    {
        var rifle = _lane.Take("Lever_Rifle");
        rifle.currentAmmoInMag = 1;
        _lane.Press(Key.R, 0.1f);
        while (rifle.currentAmmoInMag < 4)
            _lane.Run(1 / 60f);
        PlayerHealthController.Instance!.ApplyDamage(500, DamageType.ImmediateDeath);
        _lane.Run(9);
        Assert.Equal(rifle.weaponData.maxAmmoInMag, rifle.currentAmmoInMag);
    }

    /// <summary>They pushed a magazine into a full gun, and its owner stood there without a shot.</summary>
    [Theory]
    [InlineData("Carbine", 0.4f)]
    [InlineData("Magnum_Revolver", 0.4f)]
    [InlineData("Rocket_Launcher", 0.4f)]
    [InlineData("Pump_Shotgun", 1.5f)] // the shell in hand goes in, and the gun is closed
    public void The_hands_stop_loading_when_a_found_box_fills_the_gun(string name, float atMost)
    {
        var gun = _lane.Take(name);
        gun.currentAmmoInMag = 0;
        _lane.Host.RunUntil(() => gun.isReloading, atMost: 1);
        _lane.Run(0.6f);
        gun.AddMag(1);
        Assert.Equal(gun.weaponData.maxAmmoInMag, gun.currentAmmoInMag);
        _lane.Run(atMost);
        Assert.Equal((false, gun.weaponData.maxAmmoInMag), (gun.isReloading, gun.currentAmmoInMag));
        gun.currentAmmoInMag = 0; // the next loading is whole again
        _lane.Run(0.6f);
        Assert.Equal((true, 0), (gun.isReloading, gun.currentAmmoInMag));
        _lane.Host.RunUntil(() => !gun.isReloading, atMost: 12);
        Assert.Equal(gun.weaponData.maxAmmoInMag, gun.currentAmmoInMag);
    }

    [Fact]
    public void The_trigger_breaks_off_the_loading_of_shells_and_fires()
    {
        var shotgun = _lane.Take("Pump_Shotgun");
        _lane.Arsenal.SetWeaponMode(isSemiInfinite: true);
        (shotgun.currentAmmoInMag, shotgun.currentAmmoInPack) = (1, 20);
        _lane.Press(Key.R, 0.1f);
        while (shotgun.currentAmmoInMag < 3)
            _lane.Run(1 / 60f);
        _lane.Press(Key.MouseLeft, 0.03f);
        _lane.Run(0.6f); // somebody stands before him
        Assert.Equal((false, 2, 18), (shotgun.isReloading, shotgun.currentAmmoInMag, shotgun.currentAmmoInPack));
    }

    /// <summary>Else the gun went on by itself, shell by shell.</summary>
    [Fact]
    public void One_click_into_the_loading_of_an_empty_gun_fires_one_shell()
    {
        var shotgun = _lane.Take("Pump_Shotgun");
        shotgun.currentAmmoInMag = 0;
        _lane.Host.RunUntil(() => shotgun.currentAmmoInMag == 1, atMost: 5);
        _lane.Press(Key.MouseLeft, 0.03f);
        _lane.Host.RunUntil(() => shotgun.currentAmmoInMag == 0, atMost: 2);
        _lane.Run(10);
        Assert.Equal(shotgun.weaponData.maxAmmoInMag, shotgun.currentAmmoInMag);
    }

    /// <summary>The hands come back to the barrel first, which takes the better part of a second.</summary>
    [Fact]
    public void Who_has_broken_off_the_loading_can_ask_for_the_rest_at_once()
    {
        var shotgun = _lane.Take("Pump_Shotgun");
        shotgun.currentAmmoInMag = 1;
        _lane.Press(Key.R, 0.1f);
        while (shotgun.currentAmmoInMag < 3)
            _lane.Run(1 / 60f);
        _lane.Press(Key.MouseLeft, 0.3f);
        _lane.Press(Key.R, 0.1f);
        _lane.Run(8);
        Assert.Equal(shotgun.weaponData.maxAmmoInMag, shotgun.currentAmmoInMag);
    }

    [Fact]
    public void Changing_weapons_in_the_middle_of_anything_leaves_nothing_behind()
    {
        foreach (var weapon in new[] { "Carbine", "Pump_Shotgun", "Knife" })
            _lane.Take(weapon);
        var objects = CountObjects();
        for (var change = 0; change < 20; change++)
        {
            _lane.Press(change % 2 == 0 ? Key.R : Key.MouseLeft, 0.1f);
            _lane.Press(Key.Digit1 + change % 3, 0.1f);
            _lane.Run(0.2f);
            Assert.Equal(change % 3, _lane.Arsenal.weaponSlots.FindIndex(slot => slot.currentWeapon == _lane.Weapon));
            Assert.Single(_lane.Arsenal.weaponSlots, slot => slot.currentWeapon is { GameObject.IsActive: true });
        }
        _lane.Press(Key.Digit5, 1);
        Assert.Equal(objects, CountObjects());
    }

    /// <summary>A key may come before the bar knows of a weapon that was just taken up, and then nobody puts that one away.</summary>
    [Fact]
    public void No_two_weapons_are_in_the_hands()
    {
        var shotgun = _lane.Take("Pump_Shotgun");
        _lane.Take("Carbine");
        _lane.Arsenal.UseItemByItemID(shotgun.itemData.itemID, purchased: true);
        _lane.Run(0.1f);
        Assert.Same(shotgun, Assert.Single(_lane.Arsenal.weaponSlots, static slot => slot.currentWeapon is { GameObject.IsActive: true }).currentWeapon);
    }

    private int CountObjects() => _lane.Arsenal.GetComponentsBelow<Engine.Scenes.Transform>(withHidden: true).Count;
}
