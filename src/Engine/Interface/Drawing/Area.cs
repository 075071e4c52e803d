namespace Engine.Interface;

/// <summary>An upright rectangle between two corners.</summary>
public readonly record struct Area(Vector2 Low, Vector2 High)
{
    public static Area Everything { get; } = new(new Vector2(float.NegativeInfinity), new Vector2(float.PositiveInfinity));

    public Vector2 Size => High - Low;

    public bool IsEmpty => Low.X >= High.X || Low.Y >= High.Y;

    public bool Contains(Vector2 point) => point.X >= Low.X && point.X <= High.X && point.Y >= Low.Y && point.Y <= High.Y;

    public Area Within(Area other) => new(Vector2.Max(Low, other.Low), Vector2.Min(High, other.High));

    public Vector2 At(Vector2 share) => Low + Size * share;

    /// <summary>The smallest one around four points.</summary>
    public static Area Around(ReadOnlySpan<Vector3> corners)
    {
        var low = new Vector2(float.PositiveInfinity);
        var high = new Vector2(float.NegativeInfinity);
        foreach (var corner in corners)
        {
            low = Vector2.Min(low, new Vector2(corner.X, corner.Y));
            high = Vector2.Max(high, new Vector2(corner.X, corner.Y));
        }
        return new Area(low, high);
    }
}
