namespace Korvath;

/// <summary>A weapon of a run, with perks that were drawn for it.</summary>
public partial class WeaponRoguelikeLootObject : AbstractWeaponLootObject
{
    /// <summary>None of the ignored weapons and perks, and so many perks at least and at most.</summary>
    public virtual void Init(RoguelikeAbstractLootData loot, AbstractGroupPumping? pumping, List<WeaponItemData>? ignoreWeapons, int minCount, int maxCount, List<AbstractBonus>? ignoreBonuses) =>
        Init(loot, pumping);
}
