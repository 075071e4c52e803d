namespace Korvath;

/// <summary>What a reward gives.</summary>
public enum RewardItemType
{
    None = -1,
    Currency = 0,
    Detail = 1,
    Medkit = 2,
    Weapon = 3,
    WeaponSkin = 4,
    Plank = 5,
    Portal = 6,
    Armor = 7,
    Ticket = 8,
    Ammo = 9,
    ConsumableSet = 10,
    RCoin = 11,

    /// <summary>A prize that stands for several rewards.</summary>
    SecretSet = 12,
}

public enum CurrencyItemType
{
    Money = 0,
}

public enum MedkitItemType
{
    First_Aid_Kit = 0,
}

public enum ArmorItemType
{
    SimpleArmor = 0,
}

public enum DetailItemType
{
    CarDetail = 0,
}

public enum PlankItemType
{
    Wooden_Rotten = 0,
    Wooden_Strong = 1,
    Wooden_Armored = 2,
    Metal = 3,
    Metal_Armored = 4,
}

public enum LuckyWheelRarityType
{
    Grey = 0,
    Green = 1,
    Blue = 2,
    Purple = 3,
    Orange = 4,
    Yellow = 5,
    Secret = 6,
}
