namespace Korvath;

public partial class UIManager
{
    public static AbstractDialog? CarDetailsWindow() => Open();
    public static AbstractDialog? CannonDetailsWindow() => Open();
    public static AbstractDialog? WeaponShopWindow() => Open();
    public static AbstractDialog? WorkshopWindow() => Open();
    public static BankWindow? BankWindow() => OpenOnce<BankWindow>();
    public static AbstractDialog? FastShopWindow() => Open();
    public static AbstractDialog? MiniBankWindow() => Open();

    /// <summary>On the skins of the weapon that was chosen in the arsenal.</summary>
    public static AbstractDialog? SkinShopWindow()
    {
        Korvath.SkinShopWindow.tutorialSkinID = WeaponSkinTutorial.FirstSkin;
        return Open();
    }

    /// <summary>On a shop's next level or on the styles of the base.</summary>
    public static AbstractDialog? ShopUpgradeWindow(UpgradeCategoryType upgradeCategoryType, ShopCategoryType shopCategoryType)
    {
        Korvath.ShopUpgradeWindow.startUpgradeCategoryType = upgradeCategoryType;
        Korvath.ShopUpgradeWindow.startShopCategoryType = shopCategoryType;
        return Open();
    }

    /// <summary>Presents a skin that is complete now.</summary>
    public static AbstractDialog? WeaponSkinUnlockWindow(int weaponId, int skinId)
    {
        (Korvath.WeaponSkinUnlockWindow.weaponId, Korvath.WeaponSkinUnlockWindow.skinId) = (weaponId, skinId);
        return Open();
    }

    /// <summary>Shows a weapon in one of its skins from all sides.</summary>
    public static Weapon3DViewWindow? Weapon3DViewWindow(int weaponID, int skinID)
    {
        var window = Open<Weapon3DViewWindow>();
        window.OrNone()?.Init(weaponID, skinID);
        return window;
    }
}
