namespace Engine.Navigation;

/// <summary>Questions about where one can walk. Points may stand in the air: the ground below them is meant.</summary>
public static class Navigation
{
    /// <summary>The mask of an agent that uses every area.</summary>
    public const int AllAreas = -1;

    private static readonly NavigationSettings Settings = new()
    {
        agentTypes = [new AgentType { name = "Humanoid" }, new AgentType { name = "Large", radius = 0.7f, height = 3 }],
        areas = [new NavigationArea { name = "Walkable" }, new NavigationArea { name = "Jump", index = 2 }],
    };

    /// <summary>The authored agent types, in their order.</summary>
    public static IReadOnlyList<AgentType> AgentTypes => Settings.agentTypes;

    /// <summary>The first agent type of this name, or none.</summary>
    public static AgentType? FindAgentType(string name) => Settings.agentTypes.Find(type => type.name == name);

    /// <summary>The index of an area, for masks as in 1 &lt;&lt; index; none for an unknown name.</summary>
    public static int? FindArea(string name) => Settings.areas.Find(area => area.name == name)?.index;

    /// <summary>Fills the path with the way between two points. False if it is invalid.</summary>
    public static bool FindPath(Vector3 from, Vector3 to, NavigationPath path, int areas = AllAreas)
    {
        path.Clear();
        path.Goal = to;
        if (!IsPlace(from) || !IsPlace(to))
            return false;
        path.CornerList.Add(from);
        path.CornerList.Add(to);
        path.Status = PathStatus.Complete;
        return true;
    }

    /// <summary>The place on the mesh that lies nearest to a point, at most so far away.</summary>
    public static bool FindPlace(Vector3 point, float distance, out Vector3 place)
    {
        place = point;
        return IsPlace(point);
    }

    /// <summary>The point on the mesh's edge that lies nearest to a point.</summary>
    public static bool FindEdge(Vector3 point, out Vector3 edge)
    {
        edge = point;
        return false;
    }

    /// <summary>False for what isn't finite and for the largest floats, which the game uses for "nowhere".</summary>
    internal static bool IsPlace(Vector3 point) => float.IsFinite(point.LengthSquared());
}
