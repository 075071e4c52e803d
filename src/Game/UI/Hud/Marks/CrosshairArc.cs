namespace Korvath;

/// <summary>An arc around the crosshair that tells on which side something is, behind the player too.</summary>
public static class CrosshairArc
{
    /// <summary>The radius is in canvas units.</summary>
    public static void Point(Image arc, Vector3 towards, Transform eye, float radius)
    {
        var angle = AngleTo(towards, eye);
        arc.Rect.AnchoredPosition = new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * radius;
        arc.Rect.LocalAngles = new Vector3(0, 0, -angle * Turn.ToDegrees);
    }

    /// <summary>The direction of a place in radians: 0 lies ahead, and it grows to the right.</summary>
    public static float AngleTo(Vector3 place, Transform eye)
    {
        var way = eye.InverseDirection(place - eye.Position);
        return MathF.Atan2(way.X, way.Z);
    }
}
