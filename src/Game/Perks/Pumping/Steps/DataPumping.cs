namespace Korvath;

/// <summary>A step whose text holds no number.</summary>
public class DataPumping : AbstractPumping
{
    public override string GetDescription() => PlainDescription;
}
