using Engine.Navigation;
using Engine.Physics;

namespace Korvath;

/// <summary>Helps off a scrap of ground between two stones. Nobody walks there, but a blow or a crowd may push somebody onto it, and he would stand for ever.</summary>
internal static class Foothold
{
    private const int Directions = 12;
    private const float Chest = 1.2f;

    /// <summary>Who can go so far in any direction isn't held.</summary>
    private const float Step = 0.8f;

    /// <summary>How much higher or lower the ground beside it may lie.</summary>
    private const float Drop = 1.2f;

    /// <summary>So far beside the asked place the ground may begin.</summary>
    private const float Precision = 0.3f;

    private static readonly float[] Distances = [0.8f, 1.2f, 1.6f, 2];
    private static readonly LayerMask Walls = LayerMask.Of(GameLayers.Default);
    private static readonly NavigationPath Way = new();

    /// <summary>The nearest ground from which a way leads to the target; none for who can take a step where he is.</summary>
    public static Vector3? Find(NavigationAgent agent, Vector3 target)
    {
        var here = agent.NextPosition;
        for (var i = 0; i < Directions; i++)
            if (Beside(here, i, Step) is var point && agent.FindPath(point, Way) && Way.Status == PathStatus.Complete && IsNear(Way.Corners[^1], point))
                return null;
        var type = Navigation.FindAgentType(agent.AgentType);
        foreach (var distance in Distances)
            for (var i = 0; i < Directions; i++)
                if (Beside(here, i, distance) is var point && Navigation.FindPlace(point, Drop, out var place, type) && IsNear(place, point)
                    && !Physics.IsBlocked(here + Vector3.UnitY * Chest, place + Vector3.UnitY * Chest, Walls)
                    && Navigation.FindPath(place, target, Way, type: type) && Way.Status == PathStatus.Complete)
                    return place;
        return null;
    }

    private static Vector3 Beside(Vector3 here, int direction, float distance)
    {
        var (sine, cosine) = MathF.SinCos(direction * MathF.Tau / Directions);
        return here + new Vector3(sine, 0, cosine) * distance;
    }

    private static bool IsNear(Vector3 place, Vector3 point) => ((place - point) with { Y = 0 }).Length() < Precision;
}
