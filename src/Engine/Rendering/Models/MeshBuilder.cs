/*
 * Turns placed solids into the corners, indices and parts of a mesh, and gathers their collision
 * pieces. Add is called for each solid and Build once at the end. On the way AddFace cuts faces of
 * four corners into smaller ones, AddPolygon sorts the triangles by material and place, and Place
 * lets equal corners share one index. Corners are stored in the space of their joint; the matrix
 * to the mesh serves only for bounds and for choosing a part.
 */
using System.Runtime.InteropServices;
using Engine.Physics;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>What a solid looks like: its colour, how much it glows by itself, and its place in the model's table of variants, from 0 to 1.</summary>
internal readonly record struct SolidPaint(Vector4 Colour, float Glow, float Variant, int Material);

/// <summary>Gathers solids into one mesh.</summary>
internal sealed class MeshBuilder
{
    /// <summary>Light and fog are reckoned at corners only, so long faces are cut into pieces of about this length.</summary>
    private const float LongestEdge = 1.7f;

    /// <summary>Large places are cut into parts of this size, each with its own lamps.</summary>
    private const float PartSize = 12;

    private readonly List<Corner> _corners = [];
    /// <summary>
    /// Corners are equal only if position, normal, colour and traits all agree, so faces that meet
    /// at an angle keep separate corners and a hard edge.
    /// </summary>
    private readonly Dictionary<Corner, uint> _places = [];
    /// <summary>
    /// Sorted by material, then X, then Z, so the order of parts doesn't depend on the order in
    /// which solids were added.
    /// </summary>
    private readonly SortedDictionary<(int Material, int X, int Z), List<uint>> _parts = [];
    private readonly List<ConvexSolid> _solids = [];
    private Box _bounds = Box.Empty;
    private int _faces;

    public bool IsEmpty => _corners.Count == 0;

    /// <summary>Adds a solid, which stands in the space of its joint. The matrix leads from there to the mesh in its pose of rest.</summary>
    public void Add(PlacedSolid solid, in Matrix4x4 toMesh, int joint)
    {
        var (shape, toJoint, paint) = solid;
        // A negative determinant means the matrix mirrors, which turns the winding of each face
        // round. Reversing the corners makes the normals point outwards again.
        var isMirrored = toJoint.GetDeterminant() < 0;
        foreach (var face in shape.Faces)
        {
            var corners = new Vector3[face.Length];
            for (var i = 0; i < face.Length; i++)
                corners[i] = Vector3.Transform(face[i], toJoint);
            if (isMirrored)
                Array.Reverse(corners);
            AddFace(corners, toMesh, joint, paint);
        }
        // Such a solid is drawn but gives colliders nothing.
        if (solid.IsThrough)
            return;
        foreach (var piece in shape.Pieces)
            _solids.Add(piece.Transformed(toJoint) with { Tag = solid.Tag });
    }

    public Mesh Build(string name, Material[] materials, bool isFigure)
    {
        var indices = new List<uint>();
        var parts = new List<MeshPart>();
        // Cut only above 18 in X or Z: a model 17 long stays whole, one 20 long is divided into
        // cells of 12. A figure is never cut this way.
        var isLarge = !isFigure && Math.Max(_bounds.Size.X, _bounds.Size.Z) > PartSize * 1.5f;
        // In a small mesh all cells of a material fall under one key and become a single part.
        foreach (var group in _parts.GroupBy(part => isLarge ? part.Key : (part.Key.Material, 0, 0)))
        {
            var first = indices.Count;
            indices.AddRange(group.SelectMany(part => part.Value));
            var bounds = isLarge ? BoxAround(indices, first) : _bounds;
            parts.Add(new MeshPart(first, indices.Count - first, group.Key.Item1, bounds));
        }
        // The mesh gets the list of solids itself, not a copy, so a later Add would still change
        // it.
        return new Mesh
        {
            name = name,
            Bounds = _bounds,
            Solids = _solids,
            IsFigure = isFigure,
            Corners = [.. _corners],
            Indices = [.. indices],
            Parts = [.. parts],
            Materials = materials,
        };
    }

    /// <summary>
    /// Takes the corners as stored, without the matrix to the mesh; Build doesn't call it for
    /// figures.
    /// </summary>
    private Box BoxAround(List<uint> indices, int first)
    {
        var bounds = Box.Empty;
        for (var i = first; i < indices.Count; i++)
            bounds = bounds.With(_corners[(int)indices[i]].Position);
        return bounds;
    }

    /// <summary>Length 1, or 0 for a face without area.</summary>
    public static Vector3 NormalOf(ReadOnlySpan<Vector3> face)
    {
        // Sums the cross products of the fan around the first corner. For a flat face the sum's
        // length is twice the area, and its direction follows the same winding as Face.Normal.
        var sum = Vector3.Zero;
        for (var i = 2; i < face.Length; i++)
            sum += Vector3.Cross(face[i] - face[0], face[i - 1] - face[0]);
        return sum.LengthSquared() < 1e-14f ? Vector3.Zero : Vector3.Normalize(sum);
    }

    private void AddFace(Vector3[] face, in Matrix4x4 toMesh, int joint, SolidPaint paint)
    {
        var normal = NormalOf(face);
        if (normal == Vector3.Zero)
            return;
        // Only four corners form a grid; other faces are added whole, however long they are.
        if (face.Length != 4)
        {
            AddPolygon(face, normal, toMesh, joint, paint);
            return;
        }

        // The longer of two opposite sides decides, so neither has pieces that are too long.
        var columns = Pieces(face[0], face[1], face[3], face[2]);
        var rows = Pieces(face[0], face[3], face[1], face[2]);
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
                AddPolygon([At(column, row), At(column + 1, row), At(column + 1, row + 1), At(column, row + 1)], normal, toMesh, joint, paint);

        Vector3 At(int column, int row)
        {
            var x = column / (float)columns;
            // Neighbouring pieces reckon a shared corner from the same column and row, so it comes
            // out identical and Place can merge it.
            return Vector3.Lerp(Vector3.Lerp(face[0], face[1], x), Vector3.Lerp(face[3], face[2], x), row / (float)rows);
        }
    }

    /// <summary>
    /// The 0.01 keeps rounding errors from adding a piece: a side of 3.4 gives 2 pieces, one of 4
    /// gives 3. The least is 1.
    /// </summary>
    private static int Pieces(Vector3 a, Vector3 b, Vector3 c, Vector3 d) =>
        Math.Max(1, (int)MathF.Ceiling(Math.Max(Vector3.Distance(a, b), Vector3.Distance(c, d)) / LongestEdge - 0.01f));

    private void AddPolygon(ReadOnlySpan<Vector3> corners, Vector3 normal, in Matrix4x4 toMesh, int joint, SolidPaint paint)
    {
        // The middle alone chooses the cell, so a polygon that crosses a border still belongs to
        // one part.
        var middle = Vector3.Zero;
        foreach (var corner in corners)
            middle += Vector3.Transform(corner, toMesh) / corners.Length;
        // Floor rather than a plain cast, which would put -5 and 5 both into cell 0; so -5 lies in
        // cell -1 and 30 in cell 2.
        var key = (paint.Material, (int)MathF.Floor(middle.X / PartSize), (int)MathF.Floor(middle.Z / PartSize));
        if (!_parts.TryGetValue(key, out var triangles))
            _parts[key] = triangles = [];

        _faces++;
        Span<uint> places = stackalloc uint[corners.Length];
        for (var i = 0; i < corners.Length; i++)
        {
            _bounds = _bounds.With(Vector3.Transform(corners[i], toMesh));
            places[i] = Place(new Corner(corners[i], PackNormal(normal), PackColour(paint.Colour, paint.Glow), PackTraits(joint, paint.Variant, 1)));
        }
        // A fan from the first corner: four corners give 0 1 2 and 0 2 3. This needs a convex
        // face.
        for (var i = 2; i < places.Length; i++)
            triangles.AddRange([places[0], places[i - 1], places[i]]);
    }

    private uint Place(Corner corner)
    {
        // The reference points into the dictionary, so the number must be written before anything
        // else is added there. An unknown corner gets the next free index.
        ref var place = ref CollectionsMarshal.GetValueRefOrAddDefault(_places, corner, out var isKnown);
        if (!isKnown)
        {
            place = (uint)_corners.Count;
            _corners.Add(corner);
        }
        return place;
    }

    /// <summary>
    /// Each part becomes a signed byte, from -127 to 127.
    /// </summary>
    private static uint PackNormal(Vector3 normal) => Pack((int)MathF.Round(normal.X * 127), (int)MathF.Round(normal.Y * 127), (int)MathF.Round(normal.Z * 127), 0);

    /// <summary>
    /// Glow takes the fourth byte; the colour's alpha isn't stored.
    /// </summary>
    private static uint PackColour(Vector4 colour, float glow) => Pack(Byte(colour.X), Byte(colour.Y), Byte(colour.Z), Byte(glow));

    /// <summary>
    /// The joint has one byte, so only 0 to 255 can be told apart.
    /// </summary>
    private static uint PackTraits(int joint, float variant, float openness) => Pack(joint, Byte(variant), Byte(openness), 0);

    private static int Byte(float share) => (int)MathF.Round(Math.Clamp(share, 0, 1) * 255);

    /// <summary>
    /// The first value lands in the lowest byte. The masks keep a negative number's upper bits out
    /// of its neighbours: -127 becomes 0x81.
    /// </summary>
    private static uint Pack(int a, int b, int c, int d) => (uint)((a & 0xFF) | (b & 0xFF) << 8 | (c & 0xFF) << 16 | (d & 0xFF) << 24);
}
