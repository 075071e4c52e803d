namespace Korvath;

/// <summary>So many medkits.</summary>
public class HealthBonus : AbstractBonus
{
    public override bool HasRegularity => regularity;
    public override bool ShowDescription => false;
    public override bool IsSupply => true;

    public override string GetText() => $"{MultiLanguages.MEDKIT} + {value}";

    /// <summary>Go into the bag, not into the set.</summary>
    public override void AddBonus() => Inventory.Instance.OrNone()?.AddItemCount(MedkitItemData.FirstAidKit, value);
}
