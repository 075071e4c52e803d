/*
 * Stores the level of each shop and whether its upgrade is installed. Shops finds a record by the
 * shop's id, and changes go through the record's setters, which upload it under the place they are
 * given. A shop without a record reads as level 0 without an upgrade.
 */
using Korvath.Records;

namespace Korvath;

/// <summary>A shop that can be upgraded.</summary>
[Record]
public class ShopSave : CollectionRecord
{
    private int id;
    private int level;
    private bool upgradeInstalled;

    public ShopSave() { }

    public ShopSave(int id, int level, bool upgradeInstalled)
    {
        this.id = id;
        this.level = level;
        this.upgradeInstalled = upgradeInstalled;
    }

    public override string PATH => "shops/data/";

    public int ID => id;
    public int Level => level;
    public bool UpgradeInstalled => upgradeInstalled;

    public void SetLevel(int index, int value) => Set(ref level, value, index);

    public void SetUpgradeInstalled(int index, bool value) => Set(ref upgradeInstalled, value, index);
}

/// <summary>The shops; a shop's id is its place.</summary>
[Record]
public class Shops : Records.DataCollection<ShopSave>
{
    public override string PATH => "shops/data/";

    public override void Add(ShopSave value)
    {
        var index = data.FindIndex(shop => shop.ID == value.ID);
        if (index < 0)
        {
            base.Add(value);
            return;
        }
        // Each setter uploads only if its value differs, so this causes two uploads, one or none.
        data[index].SetLevel(index, value.Level);
        data[index].SetUpgradeInstalled(index, value.UpgradeInstalled);
    }

    public bool IsUpgradeInstalled(int idShop) => Find(idShop)?.UpgradeInstalled == true;

    public int GetLevel(int idShop) => Find(idShop)?.Level ?? 0;

    /// <summary>
    /// Shop 0 starts at level 0 and shop 1 at level 1, both with the upgrade installed. The list is
    /// filled directly, without an upload.
    /// </summary>
    internal static Shops OfNewPlayer() => new() { data = [new ShopSave(0, 0, true), new ShopSave(1, 1, true)] };

    private ShopSave? Find(int idShop) => data.Find(shop => shop.ID == idShop);
}
