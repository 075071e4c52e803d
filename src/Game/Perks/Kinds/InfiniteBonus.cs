namespace Korvath;

/// <summary>Some shots cost no cartridge.</summary>
public partial class InfiniteBonus : AbstractBonus
{
    public override bool IsActive() => Chance.Range(0f, 100f) <= GetValue();
}
