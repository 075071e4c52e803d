namespace Engine.Navigation;

/// <summary>How far along its path an agent has come.</summary>
internal sealed class PathFollower
{
    /// <summary>A corner that lies so near counts as reached.</summary>
    private const float Touch = 0.1f;

    /// <summary>Two ways whose next corners lie so near to each other are the same.</summary>
    private const float Near = 0.5f;

    /// <summary>It turns round only for a way that is so much shorter than the rest of its own.</summary>
    private const float Loyalty = 1.25f;

    private int _corner;

    public NavigationPath Path { get; } = new();

    public bool HasPath => Path.Status != PathStatus.Invalid;

    /// <summary>The corner ahead.</summary>
    public Vector3 Target => Path.CornerList[_corner];

    public bool IsLastTarget => _corner == Path.CornerList.Count - 1;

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

    /// <summary>Fills a found path with the rest of this one, led on to the same end, unless that is much longer:
    /// between two ways of the same length nobody shall waver.</summary>
    public void Keep(Ground ground, int floor, Vector3 position, NavigationPath found)
    {
        var last = Path.CornerList.Count - 1;
        if (Path.Status != PathStatus.Complete || found.Status != PathStatus.Complete || last <= _corner || found.CornerList.Count <= 2
            || Vector3.Distance(found.CornerList[1], Target) < Near || !ground.Sees(floor, position, Target))
            return;
        var end = found.CornerList[^1];
        if (LinkAt(last - 1) is null && IsOpen(ground, Path.CornerList[last - 1], end))
            last--;
        else if (!IsOpen(ground, Path.CornerList[last], end))
            return;
        var length = Vector3.Distance(position, Target) + Vector3.Distance(Path.CornerList[last], end);
        for (var i = _corner; i < last; i++)
            length += Vector3.Distance(Path.CornerList[i], Path.CornerList[i + 1]);
        if (length > found.Length * Loyalty)
            return;
        found.CornerList.Clear();
        found.Links.Clear();
        found.CornerList.Add(position);
        for (var i = _corner; i <= last; i++)
            found.CornerList.Add(Path.CornerList[i]);
        found.CornerList.Add(end);
        foreach (var (corner, link) in Path.Links)
            if (corner >= _corner)
                found.Links.Add((corner - _corner + 1, link));
    }

    private static bool IsOpen(Ground ground, Vector3 from, Vector3 to) =>
        ground.Floors.Below(from, 1, 0.5f) is >= 0 and var floor && ground.Sees(floor, from, to);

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
