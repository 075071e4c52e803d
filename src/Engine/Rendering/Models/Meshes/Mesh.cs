using System.Runtime.InteropServices;
using Engine.Content;
using Engine.Physics;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>One corner of a face, as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal record struct Corner(Vector3 Position, uint Normal, uint Colour, uint Traits)
{
    /// <summary>Which joint of a figure it follows.</summary>
    public readonly int Joint => (int)(Traits & 0xFF);
}

/// <summary>Triangles of one material that lie near each other, so that they share lamps and are left out together.</summary>
internal readonly record struct MeshPart(int FirstIndex, int IndexCount, int Material, Box Bounds);

/// <summary>The solids of a model as one body of triangles. These are made when first asked for: without a picture nobody needs them.</summary>
public sealed class Mesh : DataAsset
{
    private readonly Lock _gate = new();
    private MeshBuilder? _builder;
    private MeshShape _shape = null!;

    internal Mesh(MeshBuilder builder) => _builder = builder;

    /// <summary>The box around all corners; of a figure, in its pose of rest.</summary>
    public Box Bounds { get; internal init; }

    /// <summary>Of a figure, the boxes around what hangs on each joint, in that joint's space.</summary>
    internal IReadOnlyList<Box> Limbs { get; init; } = [];

    /// <summary>The solids for colliders, in the mesh's own space; of a figure, in that of their joints.</summary>
    public IReadOnlyList<ConvexSolid> Solids { get; internal init; } = [];

    /// <summary>Its corners follow joints.</summary>
    public bool IsFigure { get; internal init; }

    public int TriangleCount => Indices.Length / 3;

    /// <summary>Those of its solids behind which other things may vanish.</summary>
    internal Lazy<LargeSolid[]> LargeSolids { get; init; } = new([]);

    /// <summary>What a renderer shows it with until told otherwise.</summary>
    internal Material[] Materials { get; init; } = [];

    internal Corner[] Corners => Shape.Corners;

    internal uint[] Indices => Shape.Indices;

    /// <summary>Of a figure, the triangles of its larger solids: enough for its shadow.</summary>
    internal uint[] Silhouette => Shape.Silhouette;

    internal MeshPart[] Parts => Shape.Parts;

    private MeshShape Shape
    {
        get
        {
            if (Volatile.Read(ref _builder) is not null)
                Prepare(static builder => builder.MakeShape());
            return _shape;
        }
    }

    /// <summary>Has the triangles made, unless they are there; who else asks for them waits.</summary>
    internal void Prepare(Func<MeshBuilder, MeshShape> make)
    {
        lock (_gate)
        {
            if (_builder is null)
                return;
            _shape = make(_builder);
            Volatile.Write(ref _builder, null);
        }
    }
}
