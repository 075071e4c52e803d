using Engine.Content;
using Engine.Input;
using Engine.Physics;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Tests.Player.Weapons;

/// <summary>Every weapon of the list in one pass: what a single file spoils shows here.</summary>
public sealed class ArsenalTests : IDisposable
{
    private readonly Lane _lane = new();

    public void Dispose() => _lane.Dispose();

    [Fact]
    public void Every_weapon_can_be_taken_emptied_loaded_and_put_away()
    {
        var faults = new List<string>();
        foreach (var data in _lane.Arsenal.weaponDataList.items.OfType<WeaponItemData>().Where(static weapon => !weapon.isThrowingWeapon).ToArray())
        {
            var weapon = _lane.Take(data.name);
            if (weapon.weaponData != data)
                faults.Add($"{data.name}: {weapon.weaponData.name} is in hand");
            else if (!data.isMeleeWeapon && !data.isMinigunWeapon)
                faults.AddRange([.. OpenHand(weapon), .. EmptyAndLoad(weapon)]);
            faults.AddRange(LooseParts(weapon));
            if (weapon.weaponComponents.currentMeshes.Count == 0)
                faults.Add($"{data.name}: no skin would be seen on it");
            foreach (var slot in _lane.Arsenal.weaponSlots)
                slot.DestroyItem();
            _lane.Run(0.1f);
            if (_lane.Arsenal.weaponSlots.Sum(static slot => slot.GetComponentsBelow<Transform>(withHidden: true).Count) > _lane.Arsenal.weaponSlots.Count)
                faults.Add($"{data.name}: something stays in its slot");
        }
        Assert.Empty(faults);
    }

    [Theory]
    [InlineData(1, 1f, 1)]
    [InlineData(8, 0.125f, 1)] // a fine wheel
    [InlineData(5, -1f, 4)] // back past the whole bar in one long frame, to the knife
    public void A_notch_of_the_wheel_takes_the_next_weapon(int parts, float part, int weapon)
    {
        foreach (var name in new[] { "Pump_Shotgun", "Carbine", "Knife" })
            _lane.Take(name);
        _lane.Press(Key.Digit1, 0.5f);
        for (var i = 0; i < parts; i++)
        {
            _lane.Device.TurnWheel(-part);
            if (Math.Abs(part) < 1)
                _lane.Run(0.02f);
        }
        _lane.Run(0.5f);
        Assert.Equal(weapon, _lane.Arsenal.weaponSlots.FindIndex(slot => slot.currentWeapon == _lane.Weapon));
    }

    /// <summary>It came when the finger had left the key, and the first shot a tenth of a second later than by the wheel.</summary>
    [Fact]
    public void A_number_takes_its_weapon_while_the_finger_is_still_on_the_key()
    {
        _lane.Take("Pump_Shotgun");
        _lane.Take("Knife");
        _lane.Device.Press(Key.Digit3);
        _lane.Run(0.05f);
        Assert.Equal("Pump_Shotgun", _lane.Weapon.weaponData.name);
    }

    /// <summary>He had to let go of the button and press it anew.</summary>
    [Theory]
    [InlineData("Service_Pistol", Key.Digit3, "Pump_Shotgun")]
    [InlineData("Pump_Shotgun", Key.Digit1, "Service_Pistol")] // here the old one is put away after the new one was chosen
    public void Who_aims_on_as_he_changes_weapons_aims_with_the_new_one(string before, Key key, string after)
    {
        _lane.Take(after);
        _lane.Take(before);
        _lane.Device.Press(Key.MouseRight);
        _lane.Run(0.5f);
        _lane.Press(key, 1);
        Assert.Equal((after, true), (_lane.Weapon.weaponData.name, _lane.Weapon.PrevAiming));
        _lane.Device.Release(Key.MouseRight);
        _lane.Run(0.1f);
        Assert.False(_lane.Weapon.PrevAiming);
    }

    /// <summary>He threw it amid a crowd, and wants his gun.</summary>
    [Theory]
    [InlineData(Key.PadLeft)]
    [InlineData(Key.PadRight)]
    public void From_a_grenade_a_gamepads_arrows_lead_back_to_the_gun_before_it(Key arrow)
    {
        foreach (var name in new[] { "Service_Pistol", "Carbine", "Knife", "Round_Hand_Grenade", "Pump_Shotgun" })
            _lane.Take(name);
        _lane.Press(Key.PadDown, 0.5f);
        Assert.IsType<ThrowingWeapon>(_lane.Weapon);
        _lane.Press(arrow, 0.5f);
        Assert.Equal("Pump_Shotgun", _lane.Weapon.weaponData.name);
        for (var i = 0; i < 4; i++)
        {
            _lane.Press(arrow, 0.5f);
            Assert.IsNotType<ThrowingWeapon>(_lane.Weapon);
        }
        Assert.Equal("Pump_Shotgun", _lane.Weapon.weaponData.name);
    }

    [Fact]
    public void A_weapon_drops_out_of_view_while_the_next_one_is_in_hand()
    {
        _lane.Take("Pump_Shotgun");
        _lane.Take("Service_Pistol");
        var dropping = LeavingWeapon.Instance!.picture;
        ShortcutManager.Instance!.Step(1);
        _lane.Run(0.05f);
        Assert.Equal("Pump_Shotgun", _lane.Weapon.weaponData.name);
        Assert.False(dropping.LocalBounds.IsEmpty);
        _lane.Run(0.1f);
        Assert.True(dropping.LocalBounds.IsEmpty);
    }

    /// <summary>It is laid there and taken away again.</summary>
    [Theory]
    [InlineData("Service_Pistol", "Rotary_Machine_Gun")]
    [InlineData("Rotary_Machine_Gun", "Round_Hand_Grenade")]
    public void Who_holds_a_weapon_doesnt_notice_what_comes_into_another_slot(string held, string other)
    {
        _lane.Take(held);
        _lane.Device.Press(Key.MouseRight);
        _lane.Run(0.5f);
        var before = Describe();
        var data = Resources.Asset<WeaponItemData>(other)!;
        Inventory.Instance!.AddItem(data);
        _lane.Arsenal.SetWeaponWithoutTake(data.itemID);
        _lane.Run(0.5f);
        Assert.Equal(before, Describe());
        Inventory.Instance.RemoveItemFromShortcut(data.availableShortcut);
        _lane.Arsenal.UpdateWeaponsInSlots();
        _lane.Run(0.5f);
        Assert.Equal(before, Describe());

        string Describe() =>
            $"{_lane.Weapon.weaponData.name} {FP_Controller.Instance!.runSpeedFactor} {PlayerInputController.Instance!.Zoom()} {PlayerHealthController.Instance!.onPlayerDeath.ListenerCount - Built}";
    }

    [Fact]
    public void A_laser_sight_shines_whatever_lay_in_its_slot_before()
    {
        _lane.Take("Support_Rifle");
        var laser = _lane.Take("Assault_Launcher").GetComponentsBelow<WeaponLaser>().Single();
        Assert.True(laser.lineRenderer.GetPoint(1).Z > 0);
    }

    [Fact]
    public void A_film_shows_the_blade_that_the_player_carries_if_he_has_one()
    {
        foreach (var slot in _lane.Arsenal.weaponSlots)
            slot.DestroyItem();
        Assert.Equal(0, Scenery().ChildCount);
        _lane.Take("Axe");
        Assert.Equal("Axe", Scenery()[0].Name);

        static Transform Scenery() => new GameObject("scenery").Copy().AddComponent<CutsceneWeaponPlacement>().Transform;
    }

    private int Built => _lane.Arsenal.weaponSlots.Count(static slot => slot.currentWeapon.Exists());

    /// <summary>Where both hands are apart, the fingers of the left one lie on the far side of the handguard.</summary>
    private static IEnumerable<string> OpenHand(AbstractWeapon weapon)
    {
        var hands = weapon.handsRoot.Transform;
        if (Vector3.Distance(hands.FindBelow("hand.l")!.Position, hands.FindBelow("hand.r")!.Position) < 0.1f)
            yield break;
        var (thumb, fingers) = (hands.FindBelow("thumb.l")!.Position, hands.FindBelow("tips.l")!.Position);
        if (!weapon.GetComponentsBelow<ModelRenderer>().Exists(part =>
            part.Mesh!.Solids.Any(solid => IsBetween(part.Transform.InversePoint(thumb), part.Transform.InversePoint(fingers), solid))))
            yield return $"{weapon.weaponData.name}: the left hand doesn't close around it";
    }

    /// <summary>Whether the way to the second point leads through the solid and out of it again.</summary>
    private static bool IsBetween(Vector3 from, Vector3 to, ConvexSolid solid)
    {
        var (enters, leaves) = (0f, 1f);
        foreach (var plane in solid.FindPlanes())
        {
            var (start, end) = (Vector3.Dot(plane.AsVector3(), from) - plane.W, Vector3.Dot(plane.AsVector3(), to) - plane.W);
            if (start > 0 && end > 0)
                return false;
            if (start > 0)
                enters = Math.Max(enters, start / (start - end));
            else if (end > 0)
                leaves = Math.Min(leaves, start / (start - end));
        }
        return enters < leaves && leaves < 1;
    }

    /// <summary>One cartridge is left; after it the hands load without being told.</summary>
    private IEnumerable<string> EmptyAndLoad(AbstractWeapon weapon)
    {
        var name = weapon.weaponData.name;
        weapon.currentAmmoInMag = 1;
        _lane.Press(Key.MouseLeft, 0.1f);
        if (weapon.currentAmmoInMag != 0)
            yield return $"{name}: its last cartridge stays in it";
        var seconds = 0f;
        while ((weapon.isReloading || weapon.currentAmmoInMag < weapon.weaponData.maxAmmoInMag) && seconds < 12)
        {
            _lane.Run(0.1f);
            seconds += 0.1f;
        }
        if (weapon.currentAmmoInMag != weapon.weaponData.maxAmmoInMag)
            yield return $"{name}: after {seconds:0} s {weapon.currentAmmoInMag} of {weapon.weaponData.maxAmmoInMag} are loaded";
        _lane.Press(Key.MouseLeft, 0.1f);
        if (weapon.currentAmmoInMag >= weapon.weaponData.maxAmmoInMag)
            yield return $"{name}: loaded, it doesn't fire";
    }

    /// <summary>What no bone carries would stand still in the middle of the picture.</summary>
    private static IEnumerable<string> LooseParts(AbstractWeapon weapon)
    {
        foreach (var part in weapon.weaponComponents.Transform.Children)
            yield return $"{weapon.weaponData.name}: '{part.Name}' hangs on no bone";
    }
}
