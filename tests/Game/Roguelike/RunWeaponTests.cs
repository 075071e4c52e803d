using Engine.Content;
using Korvath;
using Tests.Player;

namespace Tests.Roguelike;

/// <summary>What the player carries in a run, and what he may find there.</summary>
public sealed class RunWeaponTests : IDisposable
{
    private readonly PlayerYard _yard = new();

    private static WeaponRoguelikeSetting Setting => RoguelikeManager.WeaponRoguelikeSetting;

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData("3:2 5:2", "5")] // one weapon in a slot
    [InlineData("3:7 5:7", "3 5")] // but all grenades
    [InlineData("3:1 5:2 3:4", "5 3")] // one of a kind, the newest last
    [InlineData("500:0 5:1", "500 5")]
    public void Each_slot_and_each_kind_is_carried_once(string added, string carried)
    {
        var items = new Items();
        foreach (var (id, slot) in added.Split(' ').Select(static entry => entry.Split(':')).Select(static entry => (int.Parse(entry[0]), int.Parse(entry[1]))))
            items.Add(slot == 0 ? new Item(id) : new Weapon(id, 1, slot: slot));
        Assert.Equal(carried, string.Join(' ', items.Data.Select(static item => item.ID)));
    }

    [Fact]
    public void A_stored_inventory_comes_back_without_what_is_gone()
    {
        var weapon = new Weapon(Find("Carbine").itemID, 2, 30, 90, 2, 1);
        weapon.Ability.Add(RoguelikeManager.BonusData.weaponBonuses[0]);
        var items = new Items();
        items.Add(weapon);
        items.Add(new Item(500, 2));
        var text = items.ToJson();
        Assert.StartsWith("{\"Data\":[{\"id\":500,\"count\":2}]}%{\"Data\":[{\"id\":", text);
        Assert.Equal(text, Items.Parse(text).ToJson());
        Assert.Equal([weapon.ID], Items.Parse(text.Replace("500", "498")).Data.Select(static item => item.ID));
    }

    [Fact]
    public void Cartridges_fit_in_as_far_as_perks_make_room()
    {
        var carbine = Find("Carbine");
        var weapon = new Weapon(carbine.itemID);
        weapon.AddAmmoInPack(100_000, refillMagazine: true);
        Assert.Equal((carbine.maxAmmoInMag, carbine.maxAmmoInMag * carbine.maxUnit), (weapon.AmmoInMag, weapon.AmmoInPack));
        var gun = new Weapon(Find("Rotary_Machine_Gun").itemID);
        gun.AddAmmoInPack(10, refillMagazine: true);
        Assert.Equal((10, 0), (gun.AmmoInMag, gun.AmmoInPack));
        gun.AddAmmoInPack(100_000, refillMagazine: true);
        Assert.InRange(gun.AmmoInMag, 11, Magazine.Endless - 1);
        Assert.Equal(0, gun.AddAmmoInPack(10, refillMagazine: true));
    }

    /// <summary>All of it again if nothing else is left, and what he has just bought first, once.</summary>
    [Fact]
    public void Only_what_he_owns_is_found()
    {
        foreach (var name in new[] { "Pump_Shotgun", "Round_Hand_Grenade" })
            PlayerDataManager.Data.Items.SetItemPurchased(Find(name).itemID, true);
        var band = Setting.GetWeaponRoguelikeLocationData(1);
        List<WeaponItemData> ignored = [Find("Service_Pistol"), Find("Knife")];
        Assert.Equal("Service_Pistol Knife Pump_Shotgun", Names(band.GetAvailableWeapons([], 1)));
        Assert.Equal("Pump_Shotgun", Names(band.GetAvailableWeapons(ignored, 1)));
        Assert.Equal("Service_Pistol Knife Pump_Shotgun", Names(band.GetAvailableWeapons([.. ignored, Find("Pump_Shotgun")], 30)));

        var candidates = band.GetAvailableWeapons([], 1);
        PlayerLocalDataController.Instance.SetPurchasedWeaponOnRoguelike(Find("Pump_Shotgun").itemID);
        Assert.Equal("Pump_Shotgun", band.CalculateRandomWeapon(candidates)!.name);
        Assert.Equal(3, Enumerable.Range(0, 60).Select(_ => band.CalculateRandomWeapon(candidates)).Distinct().Count());

        static string Names(List<WeaponRoguelikeLocationData.WeaponChance> weapons) => string.Join(' ', weapons.Select(static entry => entry.weaponItem.name));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(3, 1)]
    [InlineData(4, 4)]
    [InlineData(20, 8)]
    public void Later_places_favour_heavier_weapons(int level, int band) =>
        Assert.Equal(band, Setting.GetWeaponRoguelikeLocationData(level).minLocationNumber);

    [Theory]
    [InlineData(1, "Carbine")]
    [InlineData(4, "Pump_Shotgun")]
    [InlineData(8, "Light_Machine_Gun")]
    public void What_a_place_favours_is_found_more_often(int level, string favoured)
    {
        foreach (var name in new[] { "Carbine", "Pump_Shotgun", "Light_Machine_Gun" })
            PlayerDataManager.Data.Items.SetItemPurchased(Find(name).itemID, true);
        Assert.Equal(favoured, Setting.GetWeaponRoguelikeLocationData(level).GetAvailableWeapons([], level).MaxBy(static weapon => weapon.chance)!.weaponItem.name);
    }

    private static WeaponItemData Find(string name) => Resources.Asset<WeaponItemData>(name)!;
}
