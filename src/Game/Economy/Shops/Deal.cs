namespace Korvath;

/// <summary>What stands between the player and one of a shop's goods. Buttons show it, and each purchase asks anew: the look of a button is no guard.</summary>
/// <param name="Price">What he pays now.</param>
/// <param name="IsOwned">He has it, and nobody needs two.</param>
/// <param name="IsLocked">The shop doesn't sell it to him yet.</param>
/// <param name="IsFull">He can't carry more of it.</param>
public readonly record struct Deal(int Price, bool IsOwned, bool IsLocked, bool IsFull = false)
{
    private const int Nothing = -1;

    /// <summary>Without any sale.</summary>
    public int FullPrice { get; init; } = Price;

    /// <summary>It has a price tag, whether he can pay it or not.</summary>
    public bool IsOffered => !IsOwned && !IsLocked;

    public bool IsAffordable => PlayerDataManager.Data.Money >= Price;

    public bool CanBuy => IsOffered && !IsFull && IsAffordable;

    /// <summary>What he lacks; below 1 if that is nothing.</summary>
    public int MissingMoney => Lack(Price);

    /// <summary>What packs of money have to cover: they know of no sale.</summary>
    public int MissingForFullPrice => Lack(FullPrice);

    /// <summary>Gives him one of the goods that one has only once, and takes the money. The caller saves.</summary>
    public bool Sell(AbstractItemData item)
    {
        if (IsLocked || !IsAffordable)
            return false;
        if (Inventory.Instance.OrNone()?.AddItem(item) != true)
        {
            Log.Error("CANT PURCHASE ITEM");
            return false;
        }
        PlayerDataManager.Data.Money -= Price;
        return true;
    }

    private int Lack(int price) => IsOffered && !IsFull ? price - PlayerDataManager.Data.Money : Nothing;
}
