namespace Korvath;

/// <summary>Where the shop shows a weapon.</summary>
public enum WeaponItemCategory
{
    Basic = 1,
    Main = 2,
    Special = 3,
    Heavy = 4,
    Melee = 5,
    Other = 6,
}
