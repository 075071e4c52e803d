namespace Korvath;

/// <summary>What the player carries in a run, apart from what he owns in the hub.</summary>
public partial class Items
{
    private readonly List<Item> data = [];

    public List<Item> Data => data;

    /// <summary>The first item with this id, or none.</summary>
    public Item? this[int id]
    {
        get
        {
            foreach (var item in data)
                if (item.ID == id)
                    return item;
            return null;
        }
    }

    public Weapon? GetWeaponByID(int id)
    {
        foreach (var item in data)
            if (item is Weapon weapon && weapon.ID == id)
                return weapon;
        return null;
    }
}
