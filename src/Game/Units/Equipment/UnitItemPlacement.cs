namespace Korvath;

/// <summary>A point of a unit's skin at which equipment hangs.</summary>
public class UnitItemPlacement : Component
{
    public string placement = "";
}
