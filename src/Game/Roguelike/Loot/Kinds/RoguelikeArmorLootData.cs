namespace Korvath;

/// <summary>Points of armour. What makes bought armour better makes this better too.</summary>
public class RoguelikeArmorLootData : RoguelikeAbstractLootData
{
    public override void OnUse(AbstractGroupPumping? pumping)
    {
        base.OnUse(pumping);
        var percent = (pumping?.GetValuePercent() ?? 0) + GameplayManager.Abilities.GetParameter<ArmorEfficiencyGroupPumping>();
        PlayerHealthController.Instance.OrNone()?.TakeArmor((int)(value + value / 100 * percent));
    }
}
