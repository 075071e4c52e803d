namespace Korvath;

/// <summary>Where a gun's flash sits.</summary>
public class MuzzlePlacement : Component
{
    public string placement = "";
}
