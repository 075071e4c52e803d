using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>The triangles of a figure that are enough for its shadow. Light has no say there, so that corners in one place become one.</summary>
internal sealed class Silhouette(List<Corner> corners)
{
    /// <summary>Metres across; anything slighter leaves no trace.</summary>
    private const float LeastWidth = 0.07f;

    private readonly Dictionary<(Vector3 Position, uint Joint), uint> _places = [];

    public List<uint> Indices { get; } = [];

    public static bool Shows(PlacedSolid solid)
    {
        var bounds = Box.Empty;
        foreach (var face in solid.Shape.Faces)
            foreach (var corner in face)
                bounds = bounds.With(Vector3.Transform(corner, solid.Place));
        float[] sizes = [bounds.Size.X, bounds.Size.Y, bounds.Size.Z];
        Array.Sort(sizes);
        return sizes[1] >= LeastWidth;
    }

    public void Add(uint[] face)
    {
        for (var i = 2; i < face.Length; i++)
            Indices.AddRange([Shared(face[0]), Shared(face[i - 1]), Shared(face[i])]);
    }

    private uint Shared(uint corner)
    {
        var place = (corners[(int)corner].Position, corners[(int)corner].Traits & 0xFF);
        return _places.TryGetValue(place, out var known) ? known : _places[place] = corner;
    }
}
