namespace Korvath;

/// <summary>A set of armour plates. It is never used up.</summary>
public class ArmorItemData : AbstractItemData
{
    /// <summary>Points of armour.</summary>
    public int durability = 50;

    /// <summary>What the next one gives to him as he is: no more than he can still wear.</summary>
    public int Gain => PlayerHealthController.Instance.OrNone() is { } player && player.CanAddArmor()
        ? Math.Clamp((int)(player.MaxArmor - MathF.Ceiling(player.HP.Armor)), 1, durability) : durability;

    public override int GetCount() => 1;

    public override void AddCount(int count)
    {
        var bonus = (int)(durability / 100f * GameplayManager.Abilities.GetParameter<ArmorEfficiencyGroupPumping>());
        PlayerHealthController.Instance.OrNone()?.AddArmor(count * (durability + bonus));
    }
}
