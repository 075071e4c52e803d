namespace Korvath;

/// <summary>Mends the player's armour.</summary>
public class ArmorKitItem : AbstractItem
{
    public override void UseItem() => itemData.AddCount(1);

    public override void StopUseItem() { }

    public override int GetCount() => 1;

    public override void AddCount(int count) => itemData.AddCount(count);
}
