namespace Korvath;

public enum WeaponItemCategory
{
    Basic = 1,
    Main = 2,
    Special = 3,
    Heavy = 4,
    Melee = 5,
    Other = 6,
}

public enum WeaponItemClass
{
    Firearm = 1,
    Flamethrower = 2,
    Melee = 3,
    Minigun = 4,
    Projectile = 5,
    Shotgun = 6,
    Throwing = 7,
}

/// <summary>What the shop and the arsenal know of a weapon.</summary>
public partial class WeaponItemData : DataAsset
{
    public int itemID;
    public WeaponItemCategory category = WeaponItemCategory.Main;
    public WeaponItemClass weaponClass = WeaponItemClass.Firearm;
}
