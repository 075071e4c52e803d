using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Physics;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Looks for all places where the things of a scene meet.</summary>
internal sealed class SeamFinder
{
    private const float CellSize = 3;

    /// <summary>Metres: what is larger is a hill or the sky.</summary>
    private const float LargestSolid = 150;

    /// <summary>Square metres, and metres across: on smaller faces nobody sees it.</summary>
    private const float LeastPiece = 0.05f;
    private const float LeastFloor = 3;
    private const float LeastWall = 2;
    private const float LeastWidth = 0.4f;

    /// <summary>Neither vaults nor roofs: upward parts of the normals of floors, walls and ceilings.</summary>
    private const float Floor = 0.7f;
    private const float Wall = 0.3f;
    private const float Ceiling = -0.97f;
    private const float Level = 0.9995f;

    /// <summary>Metres by which a floor may rise and fall and still be one plane.</summary>
    private const float Unevenness = 0.01f;

    /// <summary>Metres: what is shorter darkens neither floors nor walls.</summary>
    private const float LeastThing = 0.3f;
    private const float LeastNeighbour = 1.5f;

    /// <summary>Seams this near each other are drawn or left out together.</summary>
    private const float PartSize = 8;

    private readonly SeamThing[] _things;
    private readonly Dictionary<(int X, int Z), List<Body>> _cells = [];

    public SeamFinder(List<ModelRenderer> renderers)
    {
        _things = [.. renderers.Where(static renderer => renderer.Mesh is not null && renderer.SharedMaterials.All(static material => !material.Shader.Source.IsTransparent))
            .Select(static renderer => new SeamThing(renderer, renderer.Transform.World))];
        for (var thing = 0; thing < _things.Length; thing++)
            foreach (var solid in _things[thing].Renderer.Mesh!.Solids)
                Add(thing, solid.Transformed(_things[thing].Place));
    }

    public SceneSeams Find()
    {
        var found = new Dictionary<(int Standing, int X, int Z), List<Vector4[]>>[_things.Length];
        Parallel.For(0, _things.Length, thing => found[thing] = FindOn(thing));

        var corners = new List<Vector4>();
        var indices = new List<uint>();
        var seams = new List<Seam>();
        for (var thing = 0; thing < found.Length; thing++)
            foreach (var ((standing, _, _), pieces) in found[thing])
            {
                var (first, bounds) = (indices.Count, Box.Empty);
                foreach (var piece in pieces)
                {
                    var start = (uint)corners.Count;
                    corners.AddRange(piece);
                    foreach (var corner in piece)
                        bounds = bounds.With(FlatOutline.NormalOf(corner));
                    for (var i = 2u; i < piece.Length; i++)
                        indices.AddRange([start, start + i, start + i - 1]);
                }
                seams.Add(new Seam(thing, standing, first, indices.Count - first, bounds));
            }
        return new SceneSeams(_things, [.. corners], [.. indices], [.. seams]);
    }

    private void Add(int thing, ConvexSolid solid)
    {
        var bounds = solid.Bounds;
        var length = Math.Max(bounds.Size.Y, Math.Max(bounds.Size.X, bounds.Size.Z));
        if (length > LargestSolid)
            return;
        var reach = new Vector3(Footprint.MostReach);
        var body = new Body(thing, solid, solid.FindPlanes(), bounds, new Box(bounds.Min - reach, bounds.Max + reach), length);
        foreach (var cell in CellsOf(body.Around))
        {
            ref var there = ref CollectionsMarshal.GetValueRefOrAddDefault(_cells, cell, out _);
            (there ??= []).Add(body);
        }
    }

    private static IEnumerable<(int X, int Z)> CellsOf(Box bounds)
    {
        for (var x = (int)MathF.Floor(bounds.Min.X / CellSize); x <= (int)MathF.Floor(bounds.Max.X / CellSize); x++)
            for (var z = (int)MathF.Floor(bounds.Min.Z / CellSize); z <= (int)MathF.Floor(bounds.Max.Z / CellSize); z++)
                yield return (x, z);
    }

    private Dictionary<(int Standing, int X, int Z), List<Vector4[]>> FindOn(int thing)
    {
        var found = new Dictionary<(int, int, int), List<Vector4[]>>();
        var size = _things[thing].Renderer.Bounds.Size;
        if (size.X * size.Z < LeastFloor && Math.Max(size.X, size.Z) * size.Y < LeastWall)
            return found;
        var near = new HashSet<Body>();
        var pieces = new List<Vector4[]>();
        var under = new List<SeamFace>();
        foreach (var (plane, faces) in PlanesOf(_things[thing]))
        {
            near.Clear();
            var isFloor = plane.Y > Floor;
            foreach (var face in faces)
                foreach (var body in Near(face.Bounds))
                    if (body.Length > (isFloor ? LeastThing : LeastNeighbour) && !face.IsTopOf(body.Sides))
                        near.Add(body);
            foreach (var body in near)
            {
                pieces.Clear();
                Footprint.Of(body.Solid, body.Sides, plane)?.AddTo(pieces, IsWithin);
                if (pieces.Count == 0)
                    continue;
                under.Clear();
                foreach (var face in faces)
                    if (body.Around.Touches(face.Bounds))
                        under.Add(face);
                foreach (var piece in pieces)
                    Lay(piece, under, found, body.Thing);
            }
        }
        return found;
    }

    /// <summary>Whole where there is a face under each of its corners, else what of it lies on each face.</summary>
    private static void Lay(Vector4[] piece, List<SeamFace> faces, Dictionary<(int, int, int), List<Vector4[]>> found, int standing)
    {
        if (Array.TrueForAll(piece, corner => faces.Exists(face => face.Holds(FlatOutline.NormalOf(corner)))))
        {
            Add(piece);
            return;
        }
        foreach (var face in faces)
            if (face.Clip(piece) is { Length: > 2 } left)
                Add(left);

        void Add(Vector4[] left)
        {
            ref var seam = ref CollectionsMarshal.GetValueRefOrAddDefault(found, (standing, (int)MathF.Floor(left[0].X / PartSize), (int)MathF.Floor(left[0].Z / PartSize)), out _);
            (seam ??= []).Add(left);
        }
    }

    private IEnumerable<Body> Near(Box bounds)
    {
        foreach (var cell in CellsOf(bounds))
            if (_cells.TryGetValue(cell, out var there))
                foreach (var body in there)
                    if (body.Around.Touches(bounds))
                        yield return body;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private bool IsWithin(Vector3 point)
    {
        if (_cells.TryGetValue(((int)MathF.Floor(point.X / CellSize), (int)MathF.Floor(point.Z / CellSize)), out var there))
            foreach (var body in there)
                if (body.Bounds.Contains(point) && body.Contains(point))
                    return true;
        return false;
    }

    private bool IsBuried(SeamFace face)
    {
        var middle = face.Bounds.Center;
        if (_cells.TryGetValue(((int)MathF.Floor(middle.X / CellSize), (int)MathF.Floor(middle.Z / CellSize)), out var there))
            foreach (var body in there)
                if (!body.Solid.IsOpen && body.Around.Contains(middle) && face.IsWithin(body.Sides))
                    return true;
        return false;
    }

    /// <summary>The faces as they are drawn, those of one plane together.</summary>
    private IEnumerable<(Vector4 Plane, List<SeamFace> Faces)> PlanesOf(SeamThing thing)
    {
        var planes = new Dictionary<Vector4, List<SeamFace>>();
        foreach (var face in FacesOf(thing))
        {
            var plane = face.Plane;
            var place = plane.Y > Level ? new Vector4(Vector3.UnitY, MathF.Round(face.Bounds.Center.Y * 20)) : Vector4.Round(plane * new Vector4(500, 500, 500, 200), MidpointRounding.ToEven);
            ref var same = ref CollectionsMarshal.GetValueRefOrAddDefault(planes, place, out _);
            (same ??= []).Add(face);
        }
        foreach (var faces in planes.Values)
        {
            var plane = faces[0].Plane;
            var area = faces.Sum(static face => face.Area);
            if (area < (plane.Y > Floor ? LeastFloor : LeastWall) || !faces.Exists(static face => face.Width > LeastWidth))
                continue;
            yield return (plane.Y > Level ? new Vector4(Vector3.UnitY, faces.Sum(static face => face.Bounds.Center.Y * face.Area) / area + Unevenness) : plane, faces);
        }
    }

    private IEnumerable<SeamFace> FacesOf(SeamThing thing)
    {
        var (corners, indices) = (thing.Renderer.Mesh!.Corners, thing.Renderer.Mesh.Indices);
        var outline = new List<Vector3>();
        for (var i = 0; i < indices.Length; i += 3)
        {
            if (outline.Count == 0)
                outline.AddRange([At(i), At(i + 1)]);
            outline.Add(At(i + 2));
            if (IsContinued(i + 3))
                continue;
            var face = new SeamFace([.. outline]);
            outline.Clear();
            if (face.Area > LeastPiece && face.Plane.Y is > Floor or < Wall and > -Wall or < Ceiling && !IsBuried(face))
                yield return face;
        }

        Vector3 At(int index) => Vector3.Transform(corners[indices[index]].Position, thing.Place);

        // the triangles of one face all begin at its first corner
        bool IsContinued(int next) => next < indices.Length && indices[next] == indices[next - 3] && indices[next + 1] == indices[next - 1]
            && corners[indices[next]].Normal == corners[indices[next + 2]].Normal;
    }

    /// <summary>A solid of a thing in the world.</summary>
    private sealed class Body(int thing, ConvexSolid solid, Vector4[] sides, Box bounds, Box around, float length)
    {
        public int Thing { get; } = thing;

        public ConvexSolid Solid { get; } = solid;

        public Vector4[] Sides { get; } = sides;

        public Box Bounds { get; } = bounds;

        /// <summary>As far as it may darken.</summary>
        public Box Around { get; } = around;

        public float Length { get; } = length;

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public bool Contains(Vector3 point)
        {
            foreach (var side in Sides)
                if (Vector3.Dot(FlatOutline.NormalOf(side), point) > side.W)
                    return false;
            return true;
        }
    }
}
