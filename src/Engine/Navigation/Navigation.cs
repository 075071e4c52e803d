namespace Engine.Navigation;

/// <summary>Questions about where one can walk. Points may hang in the air: the ground below them is meant.</summary>
public static class Navigation
{
    /// <summary>The mask of an agent that uses every area.</summary>
    public const int AllAreas = -1;

    /// <summary>The authored agent types, in their order. Questions that name no agent are answered for the first.</summary>
    public static IReadOnlyList<AgentType> AgentTypes => NavigationSystem.Current.Settings.agent;

    /// <summary>The first agent type of this name, or none.</summary>
    public static AgentType? FindAgentType(string name) => NavigationSystem.Current.Settings.FindAgent(name);

    /// <summary>The index of an area, for masks as in 1 &lt;&lt; index; none for an unknown name.</summary>
    public static int? FindArea(string name) => NavigationSystem.Current.Settings.FindArea(name)?.index;

    /// <summary>Fills the path with the way between two points. False if it is invalid.</summary>
    public static bool FindPath(Vector3 from, Vector3 to, NavigationPath path, int areas = AllAreas, AgentType? type = null)
    {
        var system = NavigationSystem.Current;
        var ground = system.Locate(type ?? AgentTypes[0], from, out var start);
        return system.FindPath(ground, start, to, areas, path);
    }

    /// <summary>The same, but false unless the way leads to the goal itself. Where none can, none is searched.</summary>
    public static bool FindWholePath(Vector3 from, Vector3 to, NavigationPath path, int areas = AllAreas, AgentType? type = null)
    {
        var system = NavigationSystem.Current;
        var ground = system.Locate(type ?? AgentTypes[0], from, out var start);
        return system.FindPath(ground, start, to, areas, path, isWhole: true);
    }

    /// <summary>The place on the mesh below a point or nearest to it, at most so far away.</summary>
    public static bool FindPlace(Vector3 point, float distance, out Vector3 place, AgentType? type = null)
    {
        var found = NavigationSystem.Current.Locate(type ?? AgentTypes[0], point, out var nearest, distance, distance) is not null;
        place = found ? nearest.Point : point;
        return found;
    }

    /// <summary>The point on the mesh's outline that lies nearest to a point, however far.</summary>
    public static bool FindEdge(Vector3 point, out Vector3 edge)
    {
        edge = point;
        if (!IsPlace(point))
            return false;
        NavigationSystem.Current.BringUpToDate();
        var nearest = float.PositiveInfinity;
        foreach (var ground in NavigationSystem.Current.Grounds)
            if (ground.IsShown && ground.Type == AgentTypes[0] && ground.Places.FindEdge(point) is { } found
                && Vector3.Distance(found, point) is var away && away < nearest)
                (edge, nearest) = (found, away);
        return float.IsFinite(nearest);
    }

    /// <summary>False for what isn't finite and for the largest floats, which the game uses for "nowhere".</summary>
    internal static bool IsPlace(Vector3 point) => float.IsFinite(point.LengthSquared());
}
