namespace Korvath;

/// <summary>So many medkits.</summary>
public class HealthBonus : AbstractBonus
{
    public override bool HasRegularity => regularity;
    public override bool ShowDescription => false;

    public override string GetText() => $"+{value}";
}
