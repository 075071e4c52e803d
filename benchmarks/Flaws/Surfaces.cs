using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;

namespace Benchmarks.Flaws;

/// <summary>What is seen at the end of a look.</summary>
/// <param name="Name">Of its model, or of its object where that has none.</param>
/// <param name="Face">Its number.</param>
internal readonly record struct Sight(float Distance, Renderer Thing, string Name, int Face);

/// <summary>All triangles that are drawn in a place as it stands there, for looks from any side without a picture.</summary>
internal sealed class Surfaces
{
    private const int MostInLeaf = 5;
    private const int MostHalvings = 64;

    /// <summary>Metres: many faces lie in a side of their box.</summary>
    private const float Slack = 1e-3f;

    private readonly List<Renderer> _things = [];
    private readonly Face[] _faces;
    private readonly int[] _owners;
    private readonly int[] _order;
    private readonly List<Node> _nodes = [];

    /// <param name="isMeant">Leaves out what doesn't belong to the place.</param>
    public Surfaces(Func<Renderer, bool> isMeant)
    {
        var faces = new List<Face>();
        var owners = new List<int>();
        foreach (var thing in GameObject.FindAll<Renderer>().Cast<Renderer>().Where(thing => thing.IsActiveAndEnabled && isMeant(thing)))
        {
            thing.GetFaces(faces);
            owners.AddRange(Enumerable.Repeat(_things.Count, faces.Count - owners.Count));
            _things.Add(thing);
        }
        (_faces, _owners, _order) = ([.. faces], [.. owners], [.. Enumerable.Range(0, faces.Count)]);
        if (faces.Count > 0)
            Build(0, faces.Count);
    }

    public static string NameOf(Renderer thing) => thing switch
    {
        ModelRenderer { Mesh: { } mesh } => mesh.name,
        FigureRenderer { Mesh: { } mesh } => mesh.name,
        _ => thing.GameObject.Name,
    };

    /// <summary>For what has no model, or one that stands in many places.</summary>
    public static string PathOf(Transform item) => item.Parent is { } above ? $"{PathOf(above)}/{item.GameObject.Name}" : item.GameObject.Name;

    /// <summary>The first surface that one sees that way. Backs aren't drawn, and through what is clear one looks on.</summary>
    /// <param name="isClear">Looks for what is clear alone.</param>
    /// <param name="except">The number of a face that doesn't stop the look.</param>
    public Sight? Look(Vector3 from, Vector3 way, float length, bool isClear = false, int except = -1)
    {
        way = Vector3.Normalize(way);
        var inverse = Vector3.One / way;
        var (nearest, found) = (length, -1);
        Span<int> open = stackalloc int[MostHalvings];
        var count = Math.Min(1, _nodes.Count);
        while (count > 0)
        {
            var number = open[--count];
            var node = _nodes[number];
            if (!IsMet(node.Bounds, from, inverse, nearest))
                continue;
            if (node.Second > 0)
            {
                (open[count], open[count + 1]) = (number + 1, node.Second);
                count += 2;
                continue;
            }
            foreach (var face in _order.AsSpan(node.First, node.Count))
                if (face != except && _faces[face].IsClear == isClear && Meet(_faces[face], from, way) is { } distance && distance < nearest)
                    (nearest, found) = (distance, face);
        }
        return found < 0 ? null : new Sight(nearest, _things[_owners[found]], NameOf(_things[_owners[found]]), found);
    }

    /// <summary>A line comes into the box before it ends.</summary>
    private static bool IsMet(in Box box, Vector3 from, Vector3 inverse, float length)
    {
        var (one, other) = ((box.Min - from) * inverse, (box.Max - from) * inverse);
        var (enters, leaves) = (Vector3.Min(one, other), Vector3.Max(one, other));
        return Math.Max(0, Math.Max(enters.X, Math.Max(enters.Y, enters.Z))) <= Math.Min(length, Math.Min(leaves.X, Math.Min(leaves.Y, leaves.Z))) + Slack;
    }

    /// <summary>The distance at which a line meets the front of a face.</summary>
    private static float? Meet(in Face face, Vector3 from, Vector3 way)
    {
        var (one, other) = (face.B - face.A, face.C - face.A);
        var across = Vector3.Cross(way, other);
        var facing = Vector3.Dot(one, across); // above 0 for who looks at the back
        if (facing > -1e-10f)
            return null;
        var start = from - face.A;
        var first = Vector3.Dot(start, across) / facing;
        var turned = Vector3.Cross(start, one);
        var second = Vector3.Dot(way, turned) / facing;
        var distance = Vector3.Dot(other, turned) / facing;
        return first >= 0 && second >= 0 && first + second <= 1 && distance > 0 ? distance : null;
    }

    private int Build(int first, int count)
    {
        var (around, middles) = (Box.Empty, Box.Empty);
        foreach (var face in _order.AsSpan(first, count))
        {
            around = around.With(_faces[face].A).With(_faces[face].B).With(_faces[face].C);
            middles = middles.With(MiddleOf(face));
        }
        var number = _nodes.Count;
        _nodes.Add(new Node(around, first, count, 0));
        var size = middles.Size;
        var longest = Math.Max(size.X, Math.Max(size.Y, size.Z));
        if (count <= MostInLeaf || longest < 1e-4f)
            return number;
        var axis = size.X == longest ? 0 : size.Y == longest ? 1 : 2;
        Array.ConvertAll(_order[first..(first + count)], face => MiddleOf(face)[axis]).AsSpan().Sort(_order.AsSpan(first, count));
        Build(first, count / 2);
        _nodes[number] = _nodes[number] with { Second = Build(first + count / 2, count - count / 2) };
        return number;
    }

    private Vector3 MiddleOf(int face) => (_faces[face].A + _faces[face].B + _faces[face].C) / 3;

    /// <param name="Second">The number of its second half; the first one follows it. None for a leaf.</param>
    private readonly record struct Node(Box Bounds, int First, int Count, int Second);
}
