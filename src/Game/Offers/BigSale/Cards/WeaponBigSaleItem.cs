namespace Korvath;

/// <summary>A weapon, for money of the game.</summary>
public class WeaponBigSaleItem : AbstractBigSaleItem
{
    private WeaponItemData _weapon = null!; // each card gets one at once

    protected override string SpriteName => _weapon.imageSpriteName;

    protected override string Title => _weapon.itemName;

    private int Discount => WeaponShopWindow.GetDiscount(_weapon);

    private Deal Sale => new(WeaponShopWindow.CalcPrice(_weapon.priceItem, Discount), Inventory.Instance.OrNone()?.IsItemPurchased(_weapon) == true, IsLocked: false);

    public void Init(WeaponItemData weapon)
    {
        _weapon = weapon;
        UpdateView();
    }

    protected override PackDeal GetDeal()
    {
        var sale = Sale;
        return new PackDeal(AppUtilities.FormatMoneyToString(sale.Price), AppUtilities.FormatMoneyToString(_weapon.priceItem), Discount)
        {
            IsExchange = true, IsOwned = sale.IsOwned, IsAffordable = sale.IsAffordable,
        };
    }

    protected override void BuyItem()
    {
        if (!Sale.Sell(_weapon))
            return;
        RewardItemAsset.ApplyWeapon(_weapon);
        PlayerDataManager.Save();
        UniversalEventManager.Instance.OrNone()?.AddEvent($"BigSale: Buy {_weapon.itemName}");
        BigSaleWindow.Instance.OrNone()?.UpdateAllItems();
    }
}
