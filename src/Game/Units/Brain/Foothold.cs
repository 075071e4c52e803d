using Engine.Navigation;
using Engine.Physics;

namespace Korvath;

/// <summary>Helps off a scrap of ground between two stones. Nobody walks there, but a blow or a crowd may push somebody onto it, and he would stand for ever.</summary>
internal static class Foothold
{
    private const int Directions = 12;
    private const float Chest = 1.2f;

    /// <summary>Half the height of a slit between logs, which is no gap.</summary>
    private const float Slit = 0.15f;

    /// <summary>Who can go so far in any direction isn't held.</summary>
    private const float Step = 0.8f;

    /// <summary>How much higher or lower the ground beside it may lie.</summary>
    private const float Drop = 1.2f;

    /// <summary>Off a scrap on which he can walk he only steps down: its neighbour may be the crate on which the player stands.</summary>
    private const float Climb = 0.4f;

    /// <summary>No more places beside him are asked for a way in vain: each may search the whole level.</summary>
    private const int MostTried = 2;

    /// <summary>Metres before the target: any nearer his face would be all that it sees.</summary>
    private const float Toes = 1.2f;

    private static readonly float[] Distances = [0.8f, 1.2f, 1.6f, 2];
    private static readonly NavigationPath Way = new();

    /// <summary>The nearest ground from which a way leads to the target, if none leads there from here.</summary>
    /// <param name="isWide">He must not slip through a door that is too narrow for him: he is helped only where he can't take a step.</param>
    public static Vector3? Find(NavigationAgent agent, Vector3 target, bool isWide)
    {
        var here = agent.NextPosition;
        var canStep = CanStep(agent, here);
        if (canStep && isWide)
            return null;
        var type = Navigation.FindAgentType(agent.AgentType);
        var tried = 0;
        foreach (var distance in Distances)
            for (var i = 0; i < Directions; i++)
            {
                var point = Vantage.Around(here, i, Directions, distance);
                if (!Navigation.FindPlace(point, Drop, out var place, type) || !Vantage.IsNear(place, point) || Vantage.IsNear(place, target, Toes) || IsBehindWall(here, place)
                    || canStep && (place.Y - here.Y > Climb || Vantage.FindGround(agent, place) is not null))
                    continue;
                if (Navigation.FindWholePath(place, target, Way, type: type))
                    return place;
                if (canStep && ++tried == MostTried)
                    return null;
            }
        return null;
    }

    private static bool CanStep(NavigationAgent agent, Vector3 here)
    {
        for (var i = 0; i < Directions; i++)
            if (Vantage.FindGround(agent, Vantage.Around(here, i, Directions, Step)) is not null)
                return true;
        return false;
    }

    private static bool IsBehindWall(Vector3 here, Vector3 place) =>
        Physics.SweepSphere(here + Vector3.UnitY * Chest, Slit, Vector3.Normalize(place - here), out _, Vector3.Distance(here, place), GameLayers.Solid);
}
