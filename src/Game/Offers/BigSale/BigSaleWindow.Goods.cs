namespace Korvath;

// Three pairs: weapons, money, and looks or a set beside one more pack of money. Where weapons are lacking, money stands in for them.
public partial class BigSaleWindow
{
    private const int MostWeapons = 2;

    public MoneyInAppsList inappsDataList;
    public ShopUpgradeData arsenalUpgradeData;

    public Rows<WeaponBigSaleItem> weapons;

    /// <summary>Beside the weapons.</summary>
    public Rows<MoneyBigSaleItem> fillers;

    public Rows<MoneyBigSaleItem> money;

    /// <summary>Beside the sets and looks.</summary>
    public Rows<MoneyBigSaleItem> moreMoney;
    public Rows<CompleteSetBigSaleItem> completeSets;
    public Rows<WeaponSkinPackBigSaleItem> weaponSkinPacks;

    private readonly List<AbstractBigSaleItem> _cards = [];

    private static bool IsInSale(AppConfigDiscountArrayType table, int id) => Sales?.IsItemInSale(table, id) == true;

    private void ShowGoods()
    {
        ShowWeapons();
        var packs = inappsDataList.inAppsList.FindAll(static pack => pack.id != 0 && IsInSale(AppConfigDiscountArrayType.Bank, pack.id));
        if (packs.Count == 0)
        {
            ShowSetOrLooks();
            return;
        }
        for (var i = weapons.Count; i < MostWeapons; i++)
            Add(fillers).Init(packs[Chance.Range(0, packs.Count)]); // may come once more below
        Add(money).Init(Draw(packs));
        if (inappsDataList.inAppsList.Find(static pack => pack.id == 0) is { } free)
            Add(money).Init(free);
        if (packs.Count > 0)
            Add(moreMoney).Init(Draw(packs));
        ShowSetOrLooks();
    }

    private void ShowWeapons()
    {
        if (Inventory.Instance.OrNone() is not { } owned)
            return;
        var wanted = owned.itemsDataList.weaponsDataList.items.OfType<WeaponItemData>().Where(weapon =>
            IsInSale(AppConfigDiscountArrayType.Arsenal, weapon.itemID) && !owned.IsItemPurchased(weapon) && !arsenalUpgradeData.IsTooSmallFor(weapon)).ToList();
        while (weapons.Count < MostWeapons && wanted.Count > 0)
            Add(weapons).Init(Draw(wanted));
    }

    private void ShowSetOrLooks()
    {
        var sets = LeaveOne((CompleteSetOffer.Instance.OrNone()?.offerDataList ?? []).FindAll(static set => IsInSale(AppConfigDiscountArrayType.CompletePacks, set.id)), static set => set.IsPurchased);
        var looks = LeaveOne((WeaponSkinPackOffer.Instance.OrNone()?.offerDataList ?? []).FindAll(static pack => IsInSale(AppConfigDiscountArrayType.WeaponSkinPacks, pack.id)), static pack => pack.IsPurchased);
        if (Chance.Range(0, 2) == 1)
        {
            if (looks.Count > 0)
                Add(weaponSkinPacks).Init(Draw(looks));
        }
        else if (sets.Count > 0)
            Add(completeSets).Init(Draw(sets));
    }

    /// <summary>Removes packs that the player has, from the end on, but always leaves one.</summary>
    private static List<T> LeaveOne<T>(List<T> packs, Predicate<T> isPurchased)
    {
        for (var i = packs.Count - 1; i >= 0 && packs.Count > 1; i--)
            if (isPurchased(packs[i]))
                packs.RemoveAt(i);
        return packs;
    }

    private static T Draw<T>(List<T> from)
    {
        var place = Chance.Range(0, from.Count);
        var drawn = from[place];
        from.RemoveAt(place);
        return drawn;
    }

    private T Add<T>(Rows<T> row) where T : AbstractBigSaleItem
    {
        var card = row.Add();
        _cards.Add(card);
        return card;
    }
}
