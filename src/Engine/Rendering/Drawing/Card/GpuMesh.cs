using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>A mesh on the graphics card, with the batches that draw it.</summary>
internal sealed unsafe class GpuMesh : IDisposable
{
    private readonly GL _gl;
    private readonly uint _corners;
    private readonly uint _indices;
    private readonly FacingParts? _facing;

    public GpuMesh(GL gl, Mesh mesh)
    {
        _gl = gl;
        Mesh = mesh;
        Array = gl.GenVertexArray();
        gl.BindVertexArray(Array);

        var flat = mesh.IsFigure ? new FlatForm(mesh) : null;
        _facing = mesh.IsFigure ? null : new FacingParts(mesh);
        _corners = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _corners);
        gl.BufferData<Corner>(BufferTargetARB.ArrayBuffer, flat?.Corners ?? mesh.Corners, BufferUsageARB.StaticDraw);
        _indices = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, flat?.Indices ?? _facing!.Indices, BufferUsageARB.StaticDraw);

        var size = (uint)sizeof(Corner);
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, size, (void*)0);
        gl.VertexAttribPointer(1, 3, VertexAttribPointerType.Byte, true, size, (void*)12);
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)16);
        gl.VertexAttribPointer(3, 4, VertexAttribPointerType.UnsignedByte, false, size, (void*)20);
        for (var i = 0u; i < 4; i++)
            gl.EnableVertexAttribArray(i);
    }

    public Mesh Mesh { get; }

    public uint Array { get; }

    public MeshPart Silhouette => new(Mesh.Indices.Length, Mesh.Silhouette.Length, 0, Mesh.Bounds);

    /// <summary>What is left of a part for an eye in the world; the place leads there from the mesh.</summary>
    public MeshPart SeenFrom(int part, in Matrix4x4 place, Vector3 eye) => _facing?.SeenFrom(part, place, eye) ?? Mesh.Parts[part];

    public List<MeshBatch> Batches { get; } = [];

    /// <summary>The driver has seen that the values of its things move.</summary>
    public bool IsKnownToMove { get; set; }

    /// <summary>Real time at which it was last asked for.</summary>
    public double LastUsed { get; set; }

    public void Dispose()
    {
        _gl.DeleteVertexArray(Array);
        _gl.DeleteBuffer(_corners);
        _gl.DeleteBuffer(_indices);
    }
}

/// <summary>All things in a view that one call can draw: one part of a mesh under one shader with the same textures.</summary>
internal sealed class MeshBatch(GpuMesh mesh, MeshPart part, Material material)
{
    private readonly Texture?[] _textures = material.Textures.ToArray();
    private float[] _distances = new float[4];
    private int[] _data = new int[4];

    public GpuMesh Mesh { get; } = mesh;

    public MeshPart Part { get; } = part;

    public bool IsFigure => Mesh.Mesh.IsFigure;

    public Shader Shader { get; } = material.Shader;

    public ReadOnlySpan<Texture?> Textures => _textures;

    public int Count { get; private set; }

    public float Nearest { get; private set; }

    /// <summary>A lamp reaches one of its things.</summary>
    public bool HasLamps { get; private set; }

    /// <summary>Where its values begin among those that went to the card.</summary>
    public int Start { get; set; }

    /// <summary>Where the things' values begin in the gathered ones, in the order of drawing.</summary>
    public ReadOnlySpan<int> Data => _data.AsSpan(0, Count);

    public bool Fits(in MeshPart part, Material material) =>
        part.FirstIndex == Part.FirstIndex && ReferenceEquals(Shader, material.Shader) && material.Textures.SequenceEqual(_textures);

    /// <summary>The view for which it was last filled.</summary>
    public int View { get; private set; } = -1;

    public void Begin(int view)
    {
        View = view;
        Count = 0;
        HasLamps = false;
        Nearest = float.PositiveInfinity;
    }

    public void Add(float distance, int data, bool hasLamps)
    {
        if (Count == _data.Length)
        {
            System.Array.Resize(ref _distances, Count * 2);
            System.Array.Resize(ref _data, Count * 2);
        }
        _distances[Count] = distance;
        _data[Count++] = data;
        Nearest = Math.Min(Nearest, distance);
        HasLamps |= hasLamps;
    }

    /// <summary>Near things first hide what is behind them; transparent ones need the farthest first.</summary>
    public void Sort()
    {
        if (Count > 1)
            _distances.AsSpan(0, Count).Sort(_data.AsSpan(0, Count));
        if (Shader.Source.IsTransparent)
            _data.AsSpan(0, Count).Reverse();
    }
}
