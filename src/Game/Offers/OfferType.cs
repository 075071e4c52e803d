namespace Korvath;

/// <summary>The families of offers.</summary>
public enum OfferType
{
    WeaponKit = 2,
    Medkit = 3,
    Level = 4,
    BigSale = 5,
    Portal = 6,
    CompleteSet = 7,
    SkinPack = 8,
    Grenade = 9,
    Money = 10,
    SuperPack = 11,
}
