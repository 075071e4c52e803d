using System.Runtime.InteropServices;
using Engine.Content;
using Engine.Physics;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>One corner of a face, as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal record struct Corner(Vector3 Position, uint Normal, uint Colour, uint Traits);

/// <summary>Triangles of one material that lie near each other, so that they share lamps and are left out together.</summary>
internal readonly record struct MeshPart(int FirstIndex, int IndexCount, int Material, Box Bounds);

/// <summary>The solids of a model as one body of triangles.</summary>
public sealed class Mesh : DataAsset
{
    internal Mesh() { }

    /// <summary>The box around all corners; of a figure, in its pose of rest.</summary>
    public Box Bounds { get; internal init; }

    /// <summary>The solids for colliders, in the mesh's own space; of a figure, in that of their joints.</summary>
    public IReadOnlyList<ConvexSolid> Solids { get; internal init; } = [];

    /// <summary>Its corners follow joints.</summary>
    public bool IsFigure { get; internal init; }

    public int TriangleCount => Indices.Length / 3;

    internal Corner[] Corners { get; init; } = [];

    internal uint[] Indices { get; init; } = [];

    /// <summary>Of a figure, the triangles of its larger solids: enough for its shadow.</summary>
    internal uint[] Silhouette { get; init; } = [];

    internal MeshPart[] Parts { get; init; } = [];

    /// <summary>What a renderer shows it with until told otherwise.</summary>
    internal Material[] Materials { get; init; } = [];
}
