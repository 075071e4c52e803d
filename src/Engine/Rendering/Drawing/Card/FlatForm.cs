using System.Runtime.CompilerServices;

namespace Engine.Rendering;

/// <summary>
/// A figure as the card gets it. Each face has one colour, so only the last corner of its triangles has to know it,
/// and neighbouring faces share their corners. A third of them is left, and the software driver's time goes with their number.
/// </summary>
internal sealed class FlatForm
{
    private const uint None = uint.MaxValue;

    private readonly Mesh _mesh;
    private readonly List<Corner> _corners = [];
    private readonly List<uint> _owners = [];
    private readonly Dictionary<(Vector3 Position, uint Joint), uint> _places = [];

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // .NET would compile it anew amid the first figure, which takes it 20 ms
    public FlatForm(Mesh mesh)
    {
        _mesh = mesh;
        Indices = new uint[mesh.Indices.Length + mesh.Silhouette.Length];
        for (var i = 0; i < mesh.Indices.Length; i += 3)
            AddTriangle(mesh.Indices.AsSpan(i, 3), Indices.AsSpan(i, 3));
        for (var i = 0; i < mesh.Silhouette.Length; i++)
            Indices[mesh.Indices.Length + i] = PlaceOf(mesh.Silhouette[i]);
    }

    public Corner[] Corners => [.. _corners];

    /// <summary>Those of the mesh, in the same order, and then those of its silhouette.</summary>
    public uint[] Indices { get; }

    private void AddTriangle(ReadOnlySpan<uint> triangle, Span<uint> into)
    {
        var face = triangle[0]; // all triangles of a face begin in the same corner
        for (var i = 0; i < 3; i++)
            into[i] = PlaceOf(triangle[i]);
        var last = FindOwned(into, face);
        if (last < 0)
            last = FindOwned(into, None);
        if (last < 0)
        {
            last = 0;
            into[0] = Add(_mesh.Corners[face]);
        }
        var corner = into[last];
        if (_owners[(int)corner] == None)
        {
            _owners[(int)corner] = face;
            _corners[(int)corner] = _mesh.Corners[face] with { Position = _corners[(int)corner].Position };
        }
        (into[0], into[1], into[2]) = (into[(last + 1) % 3], into[(last + 2) % 3], corner);
    }

    private int FindOwned(ReadOnlySpan<uint> corners, uint owner)
    {
        foreach (var i in (ReadOnlySpan<int>)[0, 2, 1]) // a second triangle of the face has the first two of these as well
            if (_owners[(int)corners[i]] == owner)
                return i;
        return -1;
    }

    private uint PlaceOf(uint corner)
    {
        var found = _mesh.Corners[(int)corner];
        var place = (found.Position, found.Traits & 0xFF);
        return _places.TryGetValue(place, out var known) ? known : _places[place] = Add(found);
    }

    private uint Add(Corner corner)
    {
        _corners.Add(corner);
        _owners.Add(None);
        return (uint)_corners.Count - 1;
    }
}
