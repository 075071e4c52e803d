using Engine.Physics;

namespace Korvath;

/// <summary>What keeps off the attacks from which one takes cover. Neither a lamp post nor a handrail does: one sees the enemy past them.</summary>
public static class Shelter
{
    /// <summary>Metres beside and below the middle of the way. What leaves it free there on both sides is too thin.</summary>
    private const float Beside = 0.25f;
    private const float Below = 0.4f;

    /// <param name="beyond">Metres past the end of the way that must be free on both sides, too.</param>
    public static bool IsBetween(Vector3 from, Vector3 to, LayerMask layers, float beyond = 0)
    {
        if (!Physics.IsBlocked(from, to, layers))
            return false;
        to += Vector3.Normalize(to - from) * beyond;
        var (aside, down) = (Vector3.Transform(Vector3.UnitX * Beside, Turn.Towards(to - from)), Vector3.UnitY * Below);
        return !IsOpen(from, to, aside - down, layers) || !IsOpen(from, to, -aside - down, layers);
    }

    private static bool IsOpen(Vector3 from, Vector3 to, Vector3 side, LayerMask layers) =>
        !Physics.IsBlocked(from, from + side, layers) && !Physics.IsBlocked(from + side, to + side, layers);
}
