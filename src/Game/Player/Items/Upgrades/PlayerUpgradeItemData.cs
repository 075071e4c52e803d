namespace Korvath;

/// <summary>Makes the player stronger for good. One has it or not.</summary>
public abstract class PlayerUpgradeItemData : AbstractItemData
{
    /// <summary>Its name in the reports.</summary>
    public string analyticsKey = "";

    public override int GetCount() => 1;

    public override void AddCount(int count) { }
}
