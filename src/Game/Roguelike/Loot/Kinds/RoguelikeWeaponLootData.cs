namespace Korvath;

/// <summary>A weapon, drawn when it appears and taken by a press.</summary>
public class RoguelikeWeaponLootData : RoguelikeAbstractLootData
{
    private static WeaponRoguelikeSetting Setting => RoguelikeManager.WeaponRoguelikeSetting;

    public WeaponItemData? GetWeapon(List<WeaponItemData> ignored) => Setting.GetWeapon(ignored);

    public List<AbstractBonus> GetBonuses(WeaponItemData weapon, int level, int minCount, int maxCount, List<AbstractBonus> ignored) =>
        Setting.GetBonuses(weapon, level, minCount, maxCount, ignored);

    public int GetWeaponSkinID(int itemID, int countStar) => Setting.GetWeaponSkinID(itemID, countStar);
}
