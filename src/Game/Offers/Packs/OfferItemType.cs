namespace Korvath;

/// <summary>What an item of a pack gives.</summary>
public enum OfferItemType
{
    Weapon = 0,
    Currency = 1,
    Medkit = 2,
    Level = 3,
    Plank = 4,
    WeaponSkin = 5,
    Portal = 8,

    /// <summary>Money by what a free pack of it is worth to the player.</summary>
    MoneyForAds = 9,

    Detail = 10,
    AmmoClip = 11,
}
