namespace Engine.Navigation;

/// <summary>How far along its path an agent has come.</summary>
internal sealed class PathFollower
{
    /// <summary>A corner that lies so near counts as reached.</summary>
    private const float Touch = 0.1f;

    private int _corner;

    public NavigationPath Path { get; } = new();

    public bool HasPath => Path.Status != PathStatus.Invalid;

    /// <summary>The corner ahead.</summary>
    public Vector3 Target => Path.CornerList[_corner];

    /// <summary>The corners that are still ahead.</summary>
    public IEnumerable<Vector3> Rest => Path.CornerList.Skip(_corner);

    public void Begin() => _corner = Math.Min(1, Path.CornerList.Count - 1);

    /// <summary>Goes on to the farthest corner that can be walked to in a straight line; a link's start is never passed.</summary>
    public void Advance(Ground ground, int floor, Vector3 position)
    {
        while (_corner < Path.CornerList.Count - 1 && LinkAt(_corner) is null
            && (Flat(Target - position).LengthSquared() < Touch * Touch || ground.Sees(floor, position, Path.CornerList[_corner + 1])))
            _corner++;
    }

    /// <summary>The rest of the way along the corners.</summary>
    public float Remaining(Vector3 from)
    {
        var length = 0f;
        for (var i = _corner; i < Path.CornerList.Count; from = Path.CornerList[i++])
            length += Vector3.Distance(from, Path.CornerList[i]);
        return length;
    }

    /// <summary>The link that begins at the corner ahead.</summary>
    public LinkCrossing? LinkAhead => LinkAt(_corner);

    /// <summary>The next link on the rest of the way.</summary>
    public LinkCrossing? NextLink
    {
        get
        {
            foreach (var (corner, link) in Path.Links)
                if (corner >= _corner)
                    return Crossing(corner, link);
            return null;
        }
    }

    /// <summary>Walks on from the end of the link ahead.</summary>
    public void PassLink() => _corner = Math.Min(_corner + 2, Path.CornerList.Count - 1);

    private LinkCrossing? LinkAt(int at)
    {
        foreach (var (corner, link) in Path.Links)
            if (corner == at)
                return Crossing(corner, link);
        return null;
    }

    private LinkCrossing Crossing(int corner, JumpLink link) => new(link, Path.CornerList[corner], Path.CornerList[corner + 1]);

    private static Vector3 Flat(Vector3 way) => way with { Y = 0 };
}
