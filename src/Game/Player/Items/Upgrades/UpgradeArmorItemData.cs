namespace Korvath;

public class UpgradeArmorItemData : PlayerUpgradeItemData
{
    /// <summary>Points by which it raises the most armour that the player can have.</summary>
    public int ArmorAdd;
}
