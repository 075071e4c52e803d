namespace Korvath;

public class UpgradeHealthItemData : PlayerUpgradeItemData
{
    /// <summary>Points by which it raises the most health that the player can have.</summary>
    public int HealthAdd;
}
