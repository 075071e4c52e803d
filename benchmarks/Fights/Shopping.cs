using Korvath;

namespace Benchmarks.Fights;

/// <summary>What the pilot does with his money between two fights: the strongest gun for a slot that he can pay, and a medkit if he has none.</summary>
internal static class Shopping
{
    /// <summary>For less he keeps what he has.</summary>
    private const float WorthIt = 1.25f;

    private static Inventory Owned => Inventory.Instance!;

    public static void Go(FightWorld world)
    {
        var arsenal = (WeaponShopWindow)UIManager.WeaponShopWindow()!;
        world.Wait();
        while (FindGun(arsenal) is { } gun)
        {
            arsenal.categoryButtonsManager.OnCategorySelected((int)gun.category);
            Buy(world, arsenal, gun, arsenal.buyWeapon);
        }
        UIManager.CloseWindow("WeaponShopWindow");

        var workshop = (WorkshopWindow)UIManager.WorkshopWindow()!;
        world.Wait();
        var medkit = Owned.itemsDataList.hpDataList.items[0];
        if (medkit.GetCount() == 0 && PlayerDataManager.Data.Money >= medkit.priceItem)
            Buy(world, workshop, medkit, workshop.buyItem);
        UIManager.CloseWindow("WorkshopWindow");
        world.Wait();
    }

    private static WeaponItemData? FindGun(WeaponShopWindow arsenal) => Owned.itemsDataList.weaponsDataList.items.OfType<WeaponItemData>()
        .Where(static weapon => !weapon.isMeleeWeapon && !weapon.isThrowingWeapon && !Owned.IsItemPurchased(weapon))
        .Where(weapon => weapon.priceItem <= PlayerDataManager.Data.Money && !arsenal.upgradeData!.IsTooSmallFor(weapon))
        .Where(static weapon => weapon.power >= WorthIt * PowerInSlot(weapon.availableShortcut))
        .MaxBy(static weapon => weapon.power - PowerInSlot(weapon.availableShortcut));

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
