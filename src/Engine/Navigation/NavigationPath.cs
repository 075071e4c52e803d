namespace Engine.Navigation;

public enum PathStatus
{
    /// <summary>There is no way, or a point was no real place.</summary>
    Invalid,

    /// <summary>The way ends at the reachable place that lies nearest to the goal.</summary>
    Partial,

    Complete,
}

/// <summary>A way over the mesh. Keep one and hand it to each query: it is filled anew without garbage.</summary>
public sealed class NavigationPath
{
    internal readonly List<Vector3> CornerList = [];

    /// <summary>Where links begin: the index of the corner at which each is entered; it is left at the next corner.</summary>
    internal readonly List<(int Corner, JumpLink Link)> Links = [];

    public PathStatus Status { get; internal set; }

    /// <summary>The goal as it was asked for, not as the mesh allows.</summary>
    public Vector3 Goal { get; internal set; }

    /// <summary>Start, turns and end.</summary>
    public IReadOnlyList<Vector3> Corners => CornerList;

    /// <summary>The length along all corners.</summary>
    public float Length
    {
        get
        {
            var length = 0f;
            for (var i = 1; i < CornerList.Count; i++)
                length += Vector3.Distance(CornerList[i - 1], CornerList[i]);
            return length;
        }
    }

    /// <summary>How far from its goal it ends, seen from above: the goal may stand where there is no mesh.</summary>
    internal float Shortfall => CornerList.Count == 0 ? 0 : ((Goal - CornerList[^1]) with { Y = 0 }).Length();

    public void Clear()
    {
        Status = PathStatus.Invalid;
        Goal = default;
        CornerList.Clear();
        Links.Clear();
    }

    internal void CopyFrom(NavigationPath other)
    {
        if (ReferenceEquals(this, other))
            return;
        Clear();
        Status = other.Status;
        Goal = other.Goal;
        CornerList.AddRange(other.CornerList);
        Links.AddRange(other.Links);
    }
}
