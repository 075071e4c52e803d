using System.Runtime.CompilerServices;
using Engine.Physics;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>How much of the sky a corner sees past the solids around it. Ambient light is weakened by it, so that things stand on the ground.</summary>
/// <remarks>Its loops are half of the start: they can't wait until the runtime finds them worth optimising.</remarks>
internal sealed class Openness
{
    private const float Reach = 1.6f;
    private const float Strength = 0.7f;
    private const int Rays = 16;

    /// <summary>A corner this little below a surface counts as on it: ground is uneven, and slabs lie on it.</summary>
    private const float Cover = 0.13f;

    /// <summary>What lies against another solid, or this little before it, is covered by it.</summary>
    private const float Skin = 0.002f;

    private static readonly Vector3[] Hemisphere = Spread();

    private readonly List<(Box Bounds, Vector4[] Planes, int Joint, bool IsOpen)> _solids = [];
    private readonly List<Vector4[]> _near = [];

    /// <summary>Adds a solid of a joint in the space in which corners are asked for.</summary>
    public void Add(ConvexSolid solid, int joint)
    {
        var bounds = Box.Empty;
        foreach (var corner in solid.Corners)
            bounds = bounds.With(corner);
        _solids.Add((new Box(bounds.Min - new Vector3(Reach), bounds.Max + new Vector3(Reach)), solid.FindPlanes(), joint, solid.IsOpen));
    }

    /// <summary>From 0 in a closed corner to 1 in the open.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float At(Vector3 corner, Vector3 normal)
    {
        _near.Clear();
        foreach (var (bounds, planes, _, isOpen) in _solids)
            if (bounds.Contains(corner) && !IsWithin(planes, corner, isOpen ? float.PositiveInfinity : Cover))
                _near.Add(planes);
        if (_near.Count == 0)
            return 1;

        var start = corner + normal * 0.02f;
        var side = Vector3.Normalize(Math.Abs(normal.Y) < 0.9f ? Vector3.Cross(Vector3.UnitY, normal) : Vector3.Cross(Vector3.UnitX, normal));
        var up = Vector3.Cross(normal, side);
        var closed = 0f;
        foreach (var ray in Hemisphere)
            closed += Closed(start, side * ray.X + normal * ray.Y + up * ray.Z);
        return 1 - closed / Rays * Strength;
    }

    /// <summary>Whether a flat piece lies within one solid that never moves away from it, where nobody sees it. Uneven pieces may lie within their own.</summary>
    public bool IsBuried(ReadOnlySpan<Vector3> piece, Vector3 normal, float rough, int joint)
    {
        var outwards = normal * (Skin + rough);
        foreach (var (bounds, planes, itsJoint, isOpen) in _solids)
            if (itsJoint == joint && !isOpen && bounds.Contains(piece[0]) && IsInside(planes, piece, outwards))
                return true;
        return false;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static bool IsInside(Vector4[] planes, ReadOnlySpan<Vector3> piece, Vector3 outwards)
    {
        foreach (var plane in planes)
            foreach (var corner in piece)
                if (Vector3.Dot(new Vector3(plane.X, plane.Y, plane.Z), corner + outwards) > plane.W + 1e-4f)
                    return false;
        return true;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static bool IsWithin(Vector4[] planes, Vector3 corner, float atMost)
    {
        var highest = float.NegativeInfinity;
        foreach (var plane in planes)
            highest = Math.Max(highest, Vector3.Dot(new Vector3(plane.X, plane.Y, plane.Z), corner) - plane.W);
        return highest < 0.001f && highest > -atMost;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private float Closed(Vector3 start, Vector3 ray)
    {
        var nearest = Reach;
        foreach (var planes in _near)
            nearest = Math.Min(nearest, Enter(planes, start, ray));
        return 1 - nearest / Reach;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static float Enter(Vector4[] planes, Vector3 start, Vector3 ray)
    {
        var (enter, leave) = (0f, Reach);
        foreach (var plane in planes)
        {
            var normal = new Vector3(plane.X, plane.Y, plane.Z);
            var (above, fall) = (Vector3.Dot(normal, start) - plane.W, Vector3.Dot(normal, ray));
            if (Math.Abs(fall) < 1e-6f)
            {
                if (above > 0)
                    return Reach;
            }
            else if (fall < 0)
            {
                enter = Math.Max(enter, -above / fall);
            }
            else
            {
                leave = Math.Min(leave, -above / fall);
            }
        }
        return enter < leave - 1e-4f ? enter : Reach;
    }

    /// <summary>Directions about +y, denser where light counts most.</summary>
    private static Vector3[] Spread()
    {
        var rays = new Vector3[Rays];
        for (var i = 0; i < Rays; i++)
        {
            var radius = MathF.Sqrt((i + 0.5f) / Rays);
            var (sin, cos) = MathF.SinCos(i * 2.399963f); // the golden angle
            rays[i] = new Vector3(cos * radius, MathF.Sqrt(1 - radius * radius), sin * radius);
        }
        return rays;
    }
}
