namespace Engine.Rendering;

/// <summary>
/// The large parts of a mesh once more for each side from which they may be seen, without the walls that look away
/// and, for an eye near the ground, without roofs and ledges above it.
/// The card would find them out by itself, but only after it has shaded all their corners.
/// </summary>
internal sealed class FacingParts
{
    private const int LeastTriangles = 100;
    private const int Sides = 3;
    private const float Storey = 3;
    private const float Upright = 0.004f;

    private readonly Mesh _mesh;
    private readonly List<uint> _indices;
    private readonly MeshPart[]?[] _seen;

    public FacingParts(Mesh mesh)
    {
        _mesh = mesh;
        _indices = [.. mesh.Indices];
        _seen = Array.ConvertAll(mesh.Parts, part => part.IndexCount / 3 < LeastTriangles ? null : Enumerable.Range(0, Sides * Sides * 2)
            .Select(side => Without(part, new Vector2(side % Sides - 1, side / Sides % Sides - 1), side < Sides * Sides)).ToArray());
    }

    /// <summary>Those of the mesh, and then the lists of each side.</summary>
    public uint[] Indices => [.. _indices];

    public MeshPart SeenFrom(int part, in Matrix4x4 place, Vector3 eye)
    {
        var whole = _mesh.Parts[part];
        if (_seen[part] is not { } seen || place.GetDeterminant() <= 0 || !Matrix4x4.Invert(place, out var toMesh))
            return whole;
        eye = Vector3.Transform(eye, toMesh);
        var (low, high) = (whole.Bounds.Min, whole.Bounds.Max);
        var level = eye.Y < low.Y + Storey ? 0 : 1;
        return seen[SideOf(eye.X, low.X, high.X) + (SideOf(eye.Z, low.Z, high.Z) + level * Sides) * Sides];
    }

    private static int SideOf(float eye, float low, float high) => eye < low ? 0 : eye > high ? 2 : 1;

    /// <summary>The side is −1 or 1 for an eye beyond the part, 0 for one that may be on either side of its walls.</summary>
    private MeshPart Without(MeshPart part, Vector2 side, bool isLow)
    {
        var first = _indices.Count;
        for (var i = part.FirstIndex; i < part.FirstIndex + part.IndexCount; i += 3)
            if (!LooksAway(i, side, isLow ? part.Bounds.Min.Y + Storey : float.PositiveInfinity))
                _indices.AddRange(_mesh.Indices.AsSpan(i, 3));
        return part with { FirstIndex = first, IndexCount = _indices.Count - first };
    }

    private bool LooksAway(int triangle, Vector2 side, float above)
    {
        var (a, b, c) = (Position(triangle), Position(triangle + 1), Position(triangle + 2));
        var normal = Vector3.Normalize(Vector3.Cross(c - a, b - a));
        if (normal.Y > 1 - Upright)
            return a.Y > above;
        return Math.Abs(normal.Y) < Upright && IsHidden(normal.X, side.X) && IsHidden(normal.Z, side.Y);

        static bool IsHidden(float normal, float side) => Math.Abs(normal) < Upright || normal * side < 0;
    }

    private Vector3 Position(int index) => _mesh.Corners[_mesh.Indices[index]].Position;
}
