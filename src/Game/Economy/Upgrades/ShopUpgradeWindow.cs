namespace Korvath;

/// <summary>What the upgrade window is about.</summary>
public enum UpgradeCategoryType
{
    ZoneBase = 0,
    Shops = 1,
}

/// <summary>Where the player has the shops of the hub raised and its zones furnished.</summary>
public partial class ShopUpgradeWindow : AbstractDialog
{
    /// <summary>On what the next window opens.</summary>
    public static UpgradeCategoryType startUpgradeCategoryType;

    public static ShopCategoryType startShopCategoryType;
}
