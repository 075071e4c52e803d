namespace Korvath;

/// <summary>The blocks of the bank.</summary>
public enum BankItemCategory
{
    Hot = 1,
    Money = 2,
    Supplies = 3,
    Packs = 4,
    Skins = 5,
    RCoin = 6,
}
