namespace Korvath;

/// <summary>A set of armour plates. It is never used up.</summary>
public class ArmorItemData : AbstractItemData
{
    /// <summary>Points of armour.</summary>
    public int durability = 50;

    public override int GetCount() => 1;

    public override void AddCount(int count)
    {
        var bonus = (int)(durability / 100f * GameplayManager.Abilities.GetParameter<ArmorEfficiencyGroupPumping>());
        PlayerHealthController.Instance.OrNone()?.AddArmor(count * (durability + bonus));
    }
}
