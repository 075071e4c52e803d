using Engine.Input;
using Korvath;

namespace Benchmarks.Fights;

/// <summary>What the pilot does with his money between two fights: the strongest gun for a slot that he can pay, the arsenal's next level
/// if it brings one, and a medkit if he has none. Before a hard level he thinks of medkits, armour and his body first.</summary>
internal static class Shopping
{
    /// <summary>For less he keeps what he has.</summary>
    private const float WorthIt = 1.25f;
    private const float InstallTime = 3;

    /// <summary>The power of a level from which on he prepares for it.</summary>
    private const int Hard = 240;
    private const int MedkitsForHard = 3;

    /// <summary>Fewer points of armour that are missing aren't worth a kit.</summary>
    private const int WorthPlates = 25;

    /// <summary>The share of his purse that he spends on his body at once.</summary>
    private const float ForBody = 0.34f;

    private static Inventory Owned => Inventory.Instance!;

    /// <param name="power">Of the level that he is going to.</param>
    public static void Go(FightWorld world, int power = 0)
    {
        if (power >= Hard)
            VisitWorkshop(world, Prepare);
        var arsenal = (WeaponShopWindow)UIManager.WeaponShopWindow()!;
        world.Wait();
        if (IsWorthRaising(arsenal.upgradeData!))
            Raise(world);
        while (FindGun(arsenal) is { } gun)
        {
            arsenal.categoryButtonsManager.OnCategorySelected((int)gun.category);
            Buy(world, arsenal, gun, arsenal.buyWeapon);
        }
        UIManager.CloseWindow("WeaponShopWindow");

        VisitWorkshop(world, static (world, workshop) => BuyMedkits(world, workshop, 1));
    }

    private static void VisitWorkshop(FightWorld world, Action<FightWorld, WorkshopWindow> buy)
    {
        var workshop = (WorkshopWindow)UIManager.WorkshopWindow()!;
        world.Wait();
        buy(world, workshop);
        UIManager.CloseWindow("WorkshopWindow");
        world.Wait();
    }

    private static void Prepare(FightWorld world, WorkshopWindow workshop)
    {
        BuyMedkits(world, workshop, MedkitsForHard);
        foreach (var upgrade in Owned.itemsDataList.upgradesDataList!.items)
            if (!Owned.IsItemPurchased(upgrade) && !workshop.upgradeData!.IsTooSmallFor(upgrade) && upgrade.priceItem <= ForBody * PlayerDataManager.Data.Money)
                Buy(world, workshop, upgrade, workshop.buyItem);
        var plates = Owned.itemsDataList.hpDataList.items.Find(static item => item is ArmorItemData)!;
        while (PlayerHealthController.Instance is { } player && player.MaxArmor - player.HP.Armor >= WorthPlates && PlayerDataManager.Data.Money >= plates.priceItem)
            Buy(world, workshop, plates, workshop.buyItem);
    }

    private static void BuyMedkits(FightWorld world, WorkshopWindow workshop, int wanted)
    {
        var medkit = Owned.itemsDataList.hpDataList.items[0];
        while (medkit.GetCount() < wanted && PlayerDataManager.Data.Money >= medkit.priceItem)
            Buy(world, workshop, medkit, workshop.buyItem);
    }

    private static WeaponItemData? FindGun(WeaponShopWindow arsenal) => BetterGuns(PlayerDataManager.Data.Money)
        .Where(weapon => !arsenal.upgradeData!.IsTooSmallFor(weapon))
        .MaxBy(static weapon => weapon.power - PowerInSlot(weapon.availableShortcut));

    private static IEnumerable<WeaponItemData> BetterGuns(int money) => Owned.itemsDataList.weaponsDataList.items.OfType<WeaponItemData>()
        .Where(weapon => !weapon.isMeleeWeapon && !weapon.isThrowingWeapon && !Owned.IsItemPurchased(weapon) && weapon.priceItem <= money)
        .Where(static weapon => weapon.power >= WorthIt * PowerInSlot(weapon.availableShortcut));

    /// <summary>What it costs must leave enough for a gun that only the next level sells.</summary>
    private static bool IsWorthRaising(ShopUpgradeData arsenal) => arsenal.nextLevelData is { } next
        && BetterGuns(PlayerDataManager.Data.Money - next.cost).Any(gun => gun.shopLevelLock == next.level);

    /// <summary>Enter pays, and once more installs.</summary>
    private static void Raise(FightWorld world)
    {
        UIManager.ShopUpgradeWindow(UpgradeCategoryType.Shops, ShopCategoryType.Arsenal);
        world.Wait(1);
        foreach (var key in (ReadOnlySpan<Key>)[Key.Enter, Key.Enter, Key.Escape])
            world.Press(key, key == Key.Enter ? InstallTime : 0.1f);
    }

    private static int PowerInSlot(int slot) => (Owned.GetItemByShortcutID(slot)?.itemData as WeaponItemData)?.power ?? 0;

    private static void Buy(FightWorld world, AbstractShopWindow shop, AbstractItemData item, ButtonItem button)
    {
        world.Wait();
        shop.scrollRectSnap.GoToElement(shop.currentItems.TakeWhile(card => card.currentItemData != item).Count(), forced: true);
        world.Wait();
        var money = PlayerDataManager.Data.Money;
        button.button.Click();
        world.Wait();
        if (PlayerDataManager.Data.Money == money)
            throw new InvalidOperationException($"The shop didn't sell '{item.name}'.");
    }
}
