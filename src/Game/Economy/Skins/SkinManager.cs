namespace Korvath;

/// <summary>Weapon skins and their collected parts.</summary>
public partial class SkinManager : Component
{
    public static SkinManager? Instance => SceneInstance<SkinManager>.Get();

    /// <summary>The states of all skins are known.</summary>
    public static bool IsLoaded => Inventory.Instance.OrNone()?.isLoaded == true;

    /// <summary>The skin that the player chose for a weapon; the first one if he chose none or it is gone.</summary>
    public static SkinDataItem GetDataInUse(WeaponItemData weapon)
    {
        var used = PlayerDataManager.Data.Skins.GetWeaponSkinUsed(weapon.itemID);
        foreach (var skin in weapon.skins)
            if (skin.ID == used)
                return skin;
        return weapon.skins[0];
    }
}
