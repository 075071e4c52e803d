namespace Korvath;

/// <summary>A rectangle on the screen, in canvas units seen from the crosshair.</summary>
public readonly record struct AimBounds(Vector2 Low, Vector2 High)
{
    /// <summary>Holds no point yet; the crosshair is never inside.</summary>
    public static readonly AimBounds None = new(new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));

    public Vector2 Size => High - Low;

    public Vector2 Centre => (Low + High) / 2;

    public AimBounds With(Vector2 point) => new(Vector2.Min(Low, point), Vector2.Max(High, point));
}
