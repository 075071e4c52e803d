using System.Text.Json;

namespace Korvath;

/// <summary>What the player carries in a run; what he owns in the hub lies in <see cref="Records.Items"/>. What came last stands last.</summary>
public partial class Items
{
    /// <summary>The quick slot of grenades: several kinds lie in it.</summary>
    public const int SharedSlot = 7;

    private const char Separator = '%';

    private readonly List<Item> data = [];

    public List<Item> Data => data;

    public int Count => data.Count;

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

    /// <summary>Reads what <see cref="ToJson"/> wrote. What the game doesn't know any more is left out.</summary>
    public static Items Parse(string text)
    {
        if (text.Split(Separator) is not [var counted, var weapons])
            throw new JsonException("The text holds no two lists.");
        var items = new Items();
        foreach (var item in DataCollection<Item>.Parse(counted).Data.Concat(DataCollection<Weapon>.Parse(weapons).Data))
            if (Inventory.Instance.OrNone() is { } all && all.GetItemDataByItemID(item.ID) is null)
                Log.Warning($"A stored run holds {item.ID}, which is no item any more.");
            else
                items.Add(item);
        return items;
    }

    /// <summary>Plain items first, then weapons.</summary>
    public string ToJson()
    {
        var weapons = data.OfType<Weapon>().ToList();
        weapons.ForEach(static weapon => weapon.UpdateAbilityIndex());
        return new DataCollection<Item>(data.FindAll(static item => item is not Weapon)).ToJson() + Separator + new DataCollection<Weapon>(weapons).ToJson();
    }

    /// <summary>Replaces the item with this id, and a weapon that of its slot.</summary>
    public void Add(Item item)
    {
        if (item is Weapon added && data.FindIndex(other => other is Weapon weapon && weapon.Slot != SharedSlot && weapon.Slot == added.Slot) is >= 0 and var place)
            data.RemoveAt(place);
        if (this[item.ID] is { } before)
            data.Remove(before);
        data.Add(item);
    }

    public int GetCount(int id) => this[id]?.Count ?? 0;

    public void SetCount(int id, int value)
    {
        if (this[id] is { } item)
            item.SetCount(value);
        else
            Add(new Item(id, value));
    }

    public int GetAmmoInMag(int id) => (this[id] as Weapon)?.AmmoInMag ?? 0;

    public int GetAmmoInPack(int id) => (this[id] as Weapon)?.AmmoInPack ?? 0;

    public void SetAmmoInMag(int id, int slot, int value) => Carried(id, slot).SetAmmoInMag(value);

    public void SetAmmoInPack(int id, int slot, int value) => Carried(id, slot).SetAmmoInPack(value);

    public Weapon? GetWeaponBySlot(int slot)
    {
        foreach (var item in data)
            if (item is Weapon weapon && weapon.Slot == slot)
                return weapon;
        return null;
    }

    public Weapon? GetWeaponByID(int id)
    {
        foreach (var item in data)
            if (item is Weapon weapon && weapon.ID == id)
                return weapon;
        return null;
    }

    /// <summary>A weapon that isn't there yet comes with the first of its ammunition.</summary>
    private Weapon Carried(int id, int slot)
    {
        if (this[id] is Weapon weapon)
            return weapon;
        var added = new Weapon(id, 1, slot: slot);
        Add(added);
        return added;
    }
}
