namespace Korvath;

/// <summary>A steadier hand: more accuracy, in percent.</summary>
public class AccuracyIncreaseBonus : RunPerk
{
    /// <summary>No further one is offered beyond this sum.</summary>
    public int maxIncrease = 100;

    public override string NameKey => "ACCURACY";

    public override bool Init() => base.Init() && FitsInto<AccuracyIncreaseBonus>(maxIncrease);
}
