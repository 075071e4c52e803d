using Engine.Content;
using Engine.Platform;
using Korvath;
using Tests.Content;

namespace Tests.Player.Weapons;

/// <summary>Files of the game with one thing spoilt in each, against the report that their author reads.</summary>
public sealed class WeaponContentTests
{
    private readonly ContentFolder _spoilt = new();

    [Fact]
    public void A_weapon_that_could_not_be_used_is_told_with_file_and_field()
    {
        using var host = new Host(new HostOptions { IsHeadless = true, ContentRoots = [GameContent.Folder] });
        _ = typeof(WeaponItemData).Assembly; // its classes must be known
        Spoil("data/Weapons/Service_Pistol.xml", "itemID=\"7\"", "itemID=\"112\"");
        Spoil("data/Weapons/Bolt_Rifle.xml", "<skins ", "<skins damageMultiplicator=\"0\" ");
        Spoil("data/Weapons/Knife.xml", "style=\"blade\"", "style=\"blade\" itemID=\"139\" type=\"Pan\" magInSFXEvent=\"weapons/bolt\"");
        Spoil("data/Weapons/Army_Pistol.xml", "fireRate=\"330\"", "noBulletSoundEvent=\"\"");
        Spoil("data/Weapons/Alpine_Rifle.xml", "accuracyAimed=\"0.", "accuracyAimed=\"");
        Spoil("data/Weapons/Drum_SMG.xml", "maxAmmoInMag=", "maxUnit=");
        Spoil("data/Weapons/Axe.xml", "damage=\"291\"", "");
        Spoil("data/Items/WeaponsDataList.xml", "Compact_SMG ", "");
        Spoil("data/perks/weapon/Aiming.xml", "forWhatIsAimed", "forMagazines");
        Spoil("models/weapons/Micro_SMG.xml", "\"magazine\" at=\"0 -0.004 0.105\"", "\"magazine\" at=\"0 -0.004 0.205\"");
        Spoil("prefabs/weapons/Carbine.xml", "parts/gun", "parts/shotgun");
        Spoil("prefabs/weapons/Rotary_Machine_Gun.xml", "<include part=\"weapons/parts/hung\"/>", """<WeaponPlacementHelper><placements markerTag="hand" transform="#gun"/></WeaponPlacementHelper>""");
        Spoil("animations/hands/flame/reload.xml", "<call at=\"1.75\" name=\"ReloadFinish\"/>", "");
        Spoil("data/Weapons/Rocket_Launcher.xml", "damageRadius=\"6\"", "damageRadius=\"0\"");
        Spoil("data/Weapons/Oval_Hand_Grenade.xml", "grenadePrefab=\"weapons/explosives/Oval\"", "");
        var faults = ContentCheck.Run([GameContent.Folder, _spoilt.Root]).Select(fault => $"{fault.File}: {fault.Text}")
            .Where(static text => !text.Contains("skins 1") && !text.Contains("skins 2") && !text.Contains("skins 3")) // they share all with the first
            .Order(StringComparer.Ordinal).Distinct().ToArray();
        string[] expected =
        [
            "data/Weapons/Alpine_Rifle.xml: accuracyAimed: 995 lies outside of 0 to 1",
            "data/Weapons/Army_Pistol.xml: fireRate: it must be above 0",
            "data/Weapons/Army_Pistol.xml: noBulletSoundEvent: it is heard without one",
            "data/Weapons/Axe.xml: damage: it must be above 0",
            "data/Weapons/Bolt_Rifle.xml: skins 0: with a damageMultiplicator of 0",
            "data/Weapons/Carbine.xml: skins 0: weaponClass is Firearm, that of the model 'Carbine' is Shotgun",
            "data/Weapons/Compact_SMG.xml: nobody can have it: name it in WeaponsDataList.xml",
            "data/Weapons/Drum_SMG.xml: maxAmmoInMag: it must be above 0",
            "data/Weapons/Flame_Thrower.xml: skins 0: no clip of 'flame' calls ReloadFinish",
            "data/Weapons/Knife.xml: magInSFXEvent: a Melee with",
            "data/Weapons/Micro_SMG.xml: skins: 'magazine' lies 10.0 cm from where the hands of 'smg' reach for it",
            "data/Weapons/Oval_Hand_Grenade.xml: grenadePrefab: there is nothing to throw",
            "data/Weapons/Pan.xml: type Pan already belongs to 'Knife'",
            "data/Weapons/Rocket_Launcher.xml: damageRadius must be above 0",
            "data/Weapons/Rotary_Machine_Gun.xml: skins 0: the frame 'frame' has no bone for 'hand'",
            "data/Weapons/Service_Pistol.xml: itemID 112 already belongs to 'Carbine'",
            "data/perks/weapon/Aiming.xml: blackList: it is offered to Flame_Thrower, which has no use for it",
            "data/perks/weapon/Magazine.xml: blackList: it is offered to Drum_SMG, which has no use for it",
        ];
        Assert.True(expected.Length == faults.Length, string.Join('\n', faults));
        Assert.All(expected.Zip(faults), pair => Assert.StartsWith(pair.First, pair.Second));
        _spoilt.Dispose();
    }

    private void Spoil(string file, string right, string wrong)
    {
        var text = File.ReadAllText(Path.Combine(GameContent.Folder, file));
        Assert.Contains(right, text);
        _spoilt.Add(file, text.Replace(right, wrong, StringComparison.Ordinal));
    }
}
