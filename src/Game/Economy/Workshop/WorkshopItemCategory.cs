namespace Korvath;

/// <summary>What the workshop sells, in the order of its cards.</summary>
public enum WorkshopItemCategory
{
    Supplies = 1,
    Planks = 2,
    HealthUpgrades = 3,
    ArmorUpgrades = 4,
}
