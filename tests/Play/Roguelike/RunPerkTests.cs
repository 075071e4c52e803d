using Engine.Content;
using Engine.Scenes;
using Korvath;

namespace Tests.Roguelike;

/// <summary>What perks pay in a run, and that none of them outlasts it.</summary>
public sealed class RunPerkTests : IDisposable
{
    private readonly GameWorld _world = new(content: Path.Combine(GameContent.TestFolder, "runs"));

    private static LevelResultData Result => GameplayManager.Instance!.levelResultData;

    public void Dispose() => _world.Dispose();

    [Theory]
    [InlineData(4, "300 100 3 Stick_Hand_Grenade", "+300")]
    [InlineData(5, "600 200 5 Stick_Hand_Grenade", "+600 +5")]
    [InlineData(10, "1000 350 8 Oval_Hand_Grenade", "+1000 +10")]
    public void Supplies_grow_with_the_way_that_lies_behind(int location, string expected, string shown)
    {
        Begin(location);
        var grenades = Find<GrenadeBonus>("GrenadeSupply");
        Assert.True(grenades.Init());
        Assert.Equal(expected, $"{Pay("Treasure").Money} {Pay("MoneySupply").Money} {Pay("CoinSupply").RCoin} {grenades.currentGrenade!.type}");
        var card = UIManager.AbilityDescriptionWindow(Find<MoneyBonus>("Treasure"))!.description;
        Assert.Equal(shown, string.Join(' ', new[] { card.moneyText, card.rcoinText }.Where(static text => text.GameObject.IsActive).Select(static text => text.Content)));
        Assert.Equal(["Treasure"], GameplayManager.Abilities.Data.OfType<MoneyBonus>().Select(static perk => perk.name));
        Assert.Equal(WeaponItemType.Round_Hand_Grenade, grenades.GetPreviousGrenade(Weapon("Round_Hand_Grenade").itemID)!.type);
        Assert.Equal(WeaponItemType.Stick_Hand_Grenade, grenades.GetPreviousGrenade(Weapon("Oval_Hand_Grenade").itemID)!.type);
    }

    [Fact]
    public void Supplies_reach_bag_magazine_and_vest()
    {
        Begin(0);
        var pistol = RoguelikeManager.Items.Data.OfType<Korvath.Weapon>().First(static weapon => weapon.Slot == 1);
        pistol.SetAmmoInPack(0);
        pistol.SetAmmoInMag(1);
        _world.Player.SetArmor(0);
        foreach (var supply in (string[])["AmmoSupply", "MedkitSupply", "ArmorSupply"])
            Find<AbstractBonus>(supply).AddBonus();
        var data = WeaponItemsManager.Instance!.GetItemDataByItemID(pistol.ID)!;
        Assert.Equal((data.maxAmmoInMag * data.maxUnitStartRogulike / 2, data.maxAmmoInMag), (pistol.AmmoInPack, pistol.AmmoInMag));
        Assert.Equal((1, 40), (RoguelikeManager.Items.GetCount(MedkitItemData.FirstAidKit), _world.Player.HP.Armor));

        _world.Player.SetHealth(50);
        Find<AbstractBonus>("Exchange").AddBonus();
        Assert.Equal((35, true), (_world.Player.HP.Health, RoguelikeManager.SpawnWeaponNextLocation));
        EquivalentExchangeBonus.Deliver();
        Assert.Equal([2, 2], AbstractWeaponLootObject.Weapons.Select(static found => found.Weapon!.Ability.Count));
        Assert.Equal(2, AbstractWeaponLootObject.Weapons.Select(static found => found.WeaponData).Distinct().Count());
    }

    [Fact]
    public void A_gun_that_never_reloads_has_all_its_cartridges_at_hand()
    {
        Begin(0);
        var data = Weapon("Rotary_Machine_Gun");
        RoguelikeManager.SetWeapon(data, [], 0);
        _world.Run(0.5f);
        var gun = WeaponItemsManager.Instance!.currentWeaponItem!;
        var start = data.maxAmmoInMag * data.maxUnitStartRogulike;
        Assert.Equal((start, 0), (gun.currentAmmoInMag, gun.currentAmmoInPack));
        Find<AbstractBonus>("AmmoSupply").AddBonus();
        Assert.Equal((start + start / 2, 0), (gun.currentAmmoInMag, gun.currentAmmoInPack));
    }

    [Fact]
    public void Nothing_that_perks_have_started_comes_home()
    {
        var before = Describe();
        Begin(0);
        foreach (var perk in RoguelikeManager.BonusData.Bonuses)
        {
            perk.Init();
            perk.AddBonus();
        }
        _world.Run(1);
        _world.GoHome();
        _world.Run(1);
        Assert.Equal(before, Describe());
    }

    private static T Find<T>(string perk) where T : AbstractBonus => Resources.Asset<T>(perk)!;

    private static WeaponItemData Weapon(string name) => Resources.Asset<WeaponItemData>(name)!;

    private static (int Money, int RCoin) Pay(string perk)
    {
        var (money, rcoin) = (Result.battleMoneyEarned, Result.battleRCoinEarned);
        Find<AbstractBonus>(perk).AddBonus();
        return (Result.battleMoneyEarned - money, Result.battleRCoinEarned - rcoin);
    }

    private void Begin(int location)
    {
        _world.Run(1);
        RoguelikeManager.StartMode(location);
        _world.Arrive();
    }

    private string Describe()
    {
        var parts = _world.Player.GetComponentsBelow<Component>(withHidden: true)
            .Where(static part => part.GetComponentAbove<WeaponSlot>(withHidden: true) is null).Select(static part => part.GetType().Name).Order();
        return $"{_world.Player.MaxHP} {_world.Player.MaxArmor} {ShieldController.Instance!.Active} {GameGUIManager.Instance!.showUltaUseButton} {string.Join(' ', parts)}";
    }
}
