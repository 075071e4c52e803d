namespace Korvath;

/// <summary>What a pack of clips moves. A pack for a while replaces a unit's own only if both are of the same kind.</summary>
public enum AnimPackType
{
    Other = 0,
    Walk = 1,
    Run = 2,
    Strafe = 3,
}
