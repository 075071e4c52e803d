namespace Engine.Navigation;

/// <summary>A rectangle of connected floors: any two of its places can be joined by a straight line.</summary>
internal sealed class Region
{
    /// <summary>The floor at its lowest x and z.</summary>
    public int Floor;
    public int X;
    public int Z;
    public int Width;
    public int Depth;
    public float Low;
    public float High;
    public readonly List<Portal> Portals = [];

    /// <summary>Another region of its island, or itself: see <see cref="IslandMap"/>.</summary>
    public Region Island = null!;

    // The last search that came here, and how.
    public int Search;
    public bool IsClosed;
    public float Cost;
    public Vector3 Entry;
    public Region? Before;

    /// <summary>The portal of the region before through which the search came, or the number of a link as a negative.</summary>
    public int Through;
}

/// <summary>A stretch of edge that two regions share, seen by one who leaves the first.</summary>
internal readonly record struct Portal(Region To, Vector3 Left, Vector3 Right);
