namespace Korvath;

/// <summary>A weapon that lies ready in the first minutes. It has no perks.</summary>
public class PrologueWeaponLootData : RoguelikeAbstractLootData
{
    public WeaponItemData weaponItemData;
    public int weaponSkinId;

    public WeaponItemData GetWeapon() => weaponItemData;

    public int GetWeaponSkinID() => weaponSkinId;

    public List<AbstractBonus> GetBonuses(WeaponItemData weapon, int level, int minCount, int maxCount, List<AbstractBonus> ignored) => [];
}
