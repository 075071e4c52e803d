namespace Korvath;

/// <summary>So many points of armour at once.</summary>
public class ArmorBonus : RunPerk
{
    public override bool ShowDescription => false;
    public override bool IsSupply => true;

    public override string GetText() => $"{TextOf("ARMOR")} + {value}";

    public override string GetDescription() => $"{TextOf("MAX_ARMOR_DESC")} {value}";

    /// <summary>Used up at once, so it joins no set.</summary>
    public override void AddBonus() => PlayerHealthController.Instance.OrNone()?.AddArmor(value);
}
