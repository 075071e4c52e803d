namespace Korvath;

/// <summary>More armour, in points.</summary>
public class ArmorMaxIncreaseBonus : RunPerk
{
    /// <summary>No further one is offered beyond this sum.</summary>
    public int maxIncrease = 100;

    public override string NameKey => "MAX_ARMOR";

    public override bool Init() => base.Init() && FitsInto<ArmorMaxIncreaseBonus>(maxIncrease);

    public override void AddBonus()
    {
        base.AddBonus();
        PlayerHealthController.Instance.OrNone()?.UpdateMaxValues();
    }
}
