using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Engine.Physics;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>What a solid looks like: its colour, how much it glows by itself, and its place in the model's table of variants, from 0 to 1.</summary>
internal readonly record struct SolidPaint(Vector4 Colour, float Glow, float Variant, int Material)
{
    /// <summary>How uneven its large faces are, in metres.</summary>
    public float Rough { get; init; }

    /// <summary>Faces are cut into pieces of at least this length; where no lamp shines, large ones do.</summary>
    public float Piece { get; init; }

    /// <summary>How bright it is against the colour that it has of its variant: that one can't be changed here.</summary>
    public float Tone { get; init; } = 1;

    /// <summary>Trodden ways over uneven ground, the later over the earlier.</summary>
    public GroundPath[] Paths { get; init; } = [];
}

/// <summary>Gathers solids into one mesh.</summary>
internal sealed class MeshBuilder
{
    /// <summary>Large places are cut into parts of at least this size, each with its own lamps.</summary>
    private const float PartSize = 12;

    /// <summary>The most along a side; each is a call to the card.</summary>
    private const int MostParts = 3;

    /// <summary>Of what spans kilometres little is near: pieces of a face may be this share of it.</summary>
    private const float ShareOfSpan = 0.025f;

    private const float LargestThing = 8;

    /// <summary>Undersides up to here lie on the ground.</summary>
    private const float GroundLevel = 0.05f;

    /// <summary>What reaches deeper has a trench or a cellar, from which one looks up.</summary>
    private const float Foundation = 1.2f;

    private const float ToneRange = 0.045f;

    /// <summary>Walls are darker and cooler at their foot than at their top, so many metres above it.</summary>
    private static readonly Vector3 Foot = new(0.76f, 0.75f, 0.82f), Top = new(1.08f, 1.07f, 1.03f);
    private const float TopHeight = 3.2f;

    /// <summary>What is lower than this has one colour.</summary>
    private const float LeastHeight = 0.5f;

    /// <summary>Metres across; what is slighter leaves no trace in a figure's shadow.</summary>
    private const float LeastShadow = 0.06f;

    private readonly List<Corner> _corners = [];
    private readonly Dictionary<Corner, uint> _places = [];
    private readonly List<(int Material, Vector3 Middle, uint[] Corners)> _pieces = [];
    private readonly List<ConvexSolid> _solids = [];
    private readonly List<(ConvexSolid Solid, float Rough)> _opaque = [];
    private readonly List<(PlacedSolid Solid, Matrix4x4 ToMesh, int Joint)> _placed = [];
    private readonly Openness _openness = new();
    private readonly List<Box> _limbs = [];
    private Box _bounds = Box.Empty;
    private bool _isFigure;

    private float Span => Math.Max(_bounds.Size.X, _bounds.Size.Z);

    /// <summary>Too large to be carried or turned over: nobody sees it from below.</summary>
    private bool IsPlace => Span > LargestThing;

    private float LowestFloor => _bounds.Min.Y < -Foundation ? _bounds.Min.Y + GroundLevel : GroundLevel;

    public bool IsEmpty => _placed.Count == 0;

    /// <summary>Adds a solid, which stands in the space of its joint. The matrix leads from there to the mesh in its pose of rest.</summary>
    public void Add(PlacedSolid solid, in Matrix4x4 toMesh, int joint)
    {
        _placed.Add((solid, toMesh, joint));
        while (_limbs.Count <= joint)
            _limbs.Add(Box.Empty);
        foreach (var face in solid.Shape.Faces)
            foreach (var corner in face)
            {
                var place = Vector3.Transform(corner, solid.Place);
                _limbs[joint] = _limbs[joint].With(place);
                _bounds = _bounds.With(Vector3.Transform(place, toMesh));
            }
        foreach (var piece in solid.Shape.Pieces)
        {
            var inJoint = piece.Transformed(solid.Place) with { Tag = solid.Tag };
            if (solid.IsThrough)
                continue;
            _solids.Add(inJoint);
            if (!piece.IsOpen)
                _opaque.Add((inJoint.Transformed(toMesh), solid.Paint.Rough));
        }
    }

    public Mesh Build(string name, Material[] materials, bool isFigure)
    {
        _isFigure = isFigure; // its solids move apart
        var opaque = isFigure ? [] : _opaque; // a local, or the function below would keep the whole builder
        return new Mesh(this)
        {
            name = name, Bounds = _bounds, Limbs = isFigure ? _limbs : [], Solids = _solids, IsFigure = isFigure, Materials = materials,
            LargeSolids = new(() => [.. opaque.Select(static body => LargeSolid.Of(body.Solid, body.Rough)).OfType<LargeSolid>()]),
        };
    }

    /// <summary>Half of all reading is this; it may run in the background, once for each builder.</summary>
    public MeshShape MakeShape()
    {
        foreach (var (solid, toMesh, joint) in _placed)
            foreach (var piece in solid.Shape.Pieces)
                _openness.Add(piece.Transformed(solid.Place).Transformed(toMesh), joint);
        var silhouette = new List<uint>();
        foreach (var (solid, toMesh, joint) in _placed)
        {
            var first = _pieces.Count;
            AddFaces(solid, toMesh, joint);
            if (_isFigure && ThrowsShadow(solid))
                foreach (var piece in _pieces.Skip(first))
                    AddTriangles(piece.Corners, silhouette);
        }

        var indices = new List<uint>();
        var parts = new List<MeshPart>();
        foreach (var group in _pieces.GroupBy(piece => (piece.Material, Cell: _isFigure ? default : CellOf(piece.Middle))))
        {
            var first = indices.Count;
            foreach (var piece in group)
                AddTriangles(piece.Corners, indices);
            parts.Add(new MeshPart(first, indices.Count - first, group.Key.Material, _isFigure ? _bounds : BoxAround(indices, first)));
        }
        return new MeshShape([.. _corners], [.. indices], [.. silhouette], [.. parts]);
    }

    /// <summary>Differs where anything differs that the shape is made of.</summary>
    public string Fingerprint()
    {
        using var sum = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        Append(sum, [typeof(MeshBuilder).Module.ModuleVersionId]); // another engine may shape the same solids otherwise
        Append(sum, [_isFigure]);
        foreach (var (solid, toMesh, joint) in _placed)
        {
            var paint = solid.Paint;
            Append(sum, [solid.Place, toMesh]);
            Append(sum, [paint.Colour]);
            Append(sum, [paint.Glow, paint.Variant, paint.Material, paint.Rough, paint.Piece, paint.Tone, joint]);
            foreach (var path in paint.Paths)
            {
                Append(sum, [path.Paint]);
                Append(sum, [path.Width]);
                Append(sum, path.Points);
            }
            foreach (var face in solid.Shape.Faces)
                Append(sum, face);
            foreach (var piece in solid.Shape.Pieces)
                Append(sum, piece.Corners);
        }
        return Convert.ToHexStringLower(sum.GetHashAndReset())[..32];
    }

    private static void Append<T>(IncrementalHash sum, ReadOnlySpan<T> values) where T : unmanaged => sum.AppendData(MemoryMarshal.AsBytes(values));

    /// <summary>Leaves out what is only a line: the sides of a spike have two corners in one place.</summary>
    private static void AddTriangles(uint[] face, List<uint> into)
    {
        for (var i = 2; i < face.Length; i++)
            if (face[0] != face[i - 1] && face[i - 1] != face[i] && face[i] != face[0])
                into.AddRange([face[0], face[i - 1], face[i]]);
    }

    private static bool ThrowsShadow(PlacedSolid solid)
    {
        var bounds = Box.Empty;
        foreach (var face in solid.Shape.Faces)
            foreach (var corner in face)
                bounds = bounds.With(Vector3.Transform(corner, solid.Place));
        float[] sizes = [bounds.Size.X, bounds.Size.Y, bounds.Size.Z];
        Array.Sort(sizes);
        return sizes[0] >= LeastShadow;
    }

    private (int X, int Z) CellOf(Vector3 middle)
    {
        var size = Math.Max(PartSize, Span / MostParts + 0.01f);
        return ((int)((middle.X - _bounds.Min.X) / size), (int)((middle.Z - _bounds.Min.Z) / size));
    }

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
        var sum = Vector3.Zero;
        for (var i = 2; i < face.Length; i++)
            sum += Vector3.Cross(face[i] - face[0], face[i - 1] - face[0]);
        return sum.LengthSquared() < 1e-14f ? Vector3.Zero : Vector3.Normalize(sum);
    }

    private void AddFaces(PlacedSolid solid, in Matrix4x4 toMesh, int joint)
    {
        var isMirrored = solid.Place.GetDeterminant() < 0;
        foreach (var face in solid.Shape.Faces)
        {
            var corners = Array.ConvertAll(face, corner => Vector3.Transform(corner, solid.Place));
            if (isMirrored)
                Array.Reverse(corners);
            AddFace(corners, toMesh, joint, solid.Paint);
        }
    }

    private void AddFace(Vector3[] face, in Matrix4x4 toMesh, int joint, SolidPaint paint)
    {
        var normal = NormalOf(face);
        if (normal == Vector3.Zero)
            return;
        if (paint.Rough == 0)
            paint = paint with { Colour = Toned(paint.Colour, Vector3.Transform(MiddleOf(face), toMesh)) };
        if (face.Length == 3 && paint is { Rough: 0, Piece: > 0 and < PartSize }) // coarser ones are named where no lamp shines, as on far hills, and uneven ground has no corners to spare
        {
            AddTriangle(face, normal, toMesh, joint, paint, isWhole: true);
            return;
        }
        if (face.Length != 4)
        {
            AddPolygon(face, normal, toMesh, joint, paint, isWhole: true);
            return;
        }

        var grid = new FaceGrid(face, normal, paint.Rough, Math.Max(paint.Piece, Span * ShareOfSpan));
        for (var row = 0; row < grid.Rows; row++)
            for (var column = 0; column < grid.Columns; column++)
                AddPiece(grid, column, row, toMesh, joint, paint);
    }

    /// <summary>Halves it across its longest edge until all are short enough. Neighbours part the edge they share at the same places.</summary>
    private void AddTriangle(Vector3[] face, Vector3 normal, in Matrix4x4 toMesh, int joint, SolidPaint paint, bool isWhole)
    {
        var longest = 0;
        for (var i = 1; i < 3; i++)
            if (EdgeOf(i) > EdgeOf(longest))
                longest = i;
        if (EdgeOf(longest) <= Math.Max(paint.Piece, Span * ShareOfSpan))
        {
            AddPolygon(face, normal, toMesh, joint, paint, isWhole);
            return;
        }
        var (from, to, top) = (face[longest], face[(longest + 1) % 3], face[(longest + 2) % 3]);
        var middle = (from + to) / 2;
        AddTriangle([from, middle, top], normal, toMesh, joint, paint, isWhole: false);
        AddTriangle([middle, to, top], normal, toMesh, joint, paint, isWhole: false);

        float EdgeOf(int corner) => Vector3.Distance(face[corner], face[(corner + 1) % 3]);
    }

    private void AddPiece(FaceGrid grid, int column, int row, in Matrix4x4 toMesh, int joint, SolidPaint paint)
    {
        Vector3[] corners = [grid.At(column, row), grid.At(column + 1, row), grid.At(column + 1, row + 1), grid.At(column, row + 1)];
        if (paint.Rough == 0)
        {
            AddPolygon(corners, grid.Normal, toMesh, joint, paint, isWhole: grid.Columns * grid.Rows == 1);
            return;
        }
        var first = (column + row) % 2; // every second one is cut the other way, or all would point to one side
        var (one, other) = Halve(corners, first);
        if (!IsUpright(one) || !IsUpright(other))
            (one, other) = Halve(corners, 1 - first); // its corners strayed so far that the cut ran beside it
        AddPolygon(one, NormalOf(one), toMesh, joint, paint, isWhole: false);
        AddPolygon(other, NormalOf(other), toMesh, joint, paint, isWhole: false);

        bool IsUpright(Vector3[] half) => Vector3.Dot(NormalOf(half), grid.Normal) > 0;
    }

    private static (Vector3[] One, Vector3[] Other) Halve(Vector3[] corners, int first) =>
        ([corners[first], corners[first + 1], corners[first + 2]], [corners[first], corners[first + 2], corners[(first + 3) % 4]]);

    private void AddPolygon(ReadOnlySpan<Vector3> corners, Vector3 normal, in Matrix4x4 toMesh, int joint, SolidPaint paint, bool isWhole)
    {
        var middle = Vector3.Zero;
        Span<Vector3> outline = stackalloc Vector3[corners.Length];
        for (var i = 0; i < corners.Length; i++)
            middle += (outline[i] = Vector3.Transform(corners[i], toMesh)) / corners.Length;

        var upright = Vector3.TransformNormal(normal, toMesh);
        if (_openness.IsBuried(outline, upright, paint.Rough, joint))
            return;
        if (IsPlace && upright.Y < -0.99f && middle.Y <= LowestFloor)
            return;
        var colour = GroundPath.Colour(paint.Paths, middle) ?? paint.Colour;
        if (paint.Rough > 0)
            colour = Toned(colour, middle);
        var places = new uint[corners.Length];
        for (var i = 0; i < corners.Length; i++)
        {
            // The corner of a small face says little about its middle: a sunk panel would turn black.
            var openness = _openness.At(isWhole ? Vector3.Lerp(outline[i], middle, 0.35f) : outline[i], upright);
            if (paint.Variant > 0)
                openness *= paint.Tone;
            var shaded = paint.Glow > 0 ? colour : Shaded(colour, outline[i], upright);
            places[i] = Place(new Corner(corners[i], PackNormal(normal), PackColour(shaded, paint.Glow), PackTraits(joint, paint.Variant, openness)));
        }
        _pieces.Add((paint.Material, middle, places));
    }

    private static Vector3 MiddleOf(ReadOnlySpan<Vector3> face)
    {
        var sum = Vector3.Zero;
        foreach (var corner in face)
            sum += corner;
        return sum / face.Length;
    }

    /// <summary>No two faces are quite alike, as if each had been painted by hand. Of uneven ground that holds for each piece;
    /// on a wall one would see a chequerboard.</summary>
    private static Vector4 Toned(Vector4 colour, Vector3 middle)
    {
        var tone = 1 + FaceGrid.Chance(middle, 0) * ToneRange;
        return new Vector4(colour.X * tone, colour.Y * tone, colour.Z * tone, colour.W);
    }

    /// <summary>Darkens walls at their foot, to tell up from down.</summary>
    private Vector4 Shaded(Vector4 colour, Vector3 corner, Vector3 normal)
    {
        if (_isFigure || _bounds.Size.Y < LeastHeight || Math.Abs(normal.Y) > 0.9f)
            return colour;
        var height = corner.Y - (IsPlace ? 0 : _bounds.Min.Y);
        return colour * new Vector4(Vector3.Lerp(Foot, Top, Math.Clamp(height / Math.Min(_bounds.Size.Y, TopHeight), 0, 1)), 1);
    }

    private uint Place(Corner corner)
    {
        ref var place = ref CollectionsMarshal.GetValueRefOrAddDefault(_places, corner, out var isKnown);
        if (!isKnown)
        {
            place = (uint)_corners.Count;
            _corners.Add(corner);
        }
        return place;
    }

    private static uint PackNormal(Vector3 normal) => Pack((int)MathF.Round(normal.X * 127), (int)MathF.Round(normal.Y * 127), (int)MathF.Round(normal.Z * 127), 0);

    private static uint PackColour(Vector4 colour, float glow) => Pack(Byte(colour.X), Byte(colour.Y), Byte(colour.Z), Byte(glow));

    private static uint PackTraits(int joint, float variant, float openness) => Pack(joint, Byte(variant), Byte(openness), 0);

    private static int Byte(float share) => (int)MathF.Round(Math.Clamp(share, 0, 1) * 255);

    private static uint Pack(int a, int b, int c, int d) => (uint)((a & 0xFF) | (b & 0xFF) << 8 | (c & 0xFF) << 16 | (d & 0xFF) << 24);
}
