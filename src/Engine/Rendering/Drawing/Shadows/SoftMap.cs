using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>
/// The shadow map as surfaces read it: half as fine and with soft edges. They are made here, once for each change,
/// because four looks into a sharp map for each pixel of the picture take longer than all else that the pixel needs.
/// </summary>
internal sealed unsafe class SoftMap : IDisposable
{
    /// <summary>Pixels of the depth map; what many things touch is then softened once.</summary>
    private const int TileSize = 16;

    private readonly GL _gl;
    private readonly uint _frame;
    private readonly uint _program;
    private readonly uint _array;
    private readonly uint _corners;
    private readonly int _size;
    private readonly bool[] _isTouched;
    private readonly int _tiles;
    private readonly List<Vector2> _areas = [];

    public SoftMap(GL gl, int depthSize)
    {
        _gl = gl;
        _size = depthSize / 2;
        _tiles = depthSize / TileSize;
        _isTouched = new bool[_tiles * _tiles];
        Texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, Texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.RG32f, (uint)_size, (uint)_size, 0, PixelFormat.RG, PixelType.Float, null);
        Set(TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        Set(TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        Set(TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        _frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Texture, 0);

        _program = GlProgram.Build(gl, "soften", Shader.Text("soften.vert")!, Shader.Text("soften.frag")!);
        gl.UseProgram(_program);
        gl.Uniform1(gl.GetUniformLocation(_program, "depths"), SurfaceProgram.FirstTextureUnit);
        _array = gl.GenVertexArray();
        gl.BindVertexArray(_array);
        _corners = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _corners);
        gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, false, (uint)sizeof(Vector2), null);
        gl.EnableVertexAttribArray(0);
    }

    public uint Texture { get; }

    /// <summary>Marks a part of the depth map that has changed.</summary>
    public void Touch(MapArea area)
    {
        const int Blur = 4;
        var (left, right) = (Math.Max(0, area.Left - Blur) / TileSize, Math.Min(_tiles - 1, (area.Right + Blur) / TileSize));
        var (low, high) = (Math.Max(0, area.Low - Blur) / TileSize, Math.Min(_tiles - 1, (area.High + Blur) / TileSize));
        for (var row = low; row <= high; row++)
            _isTouched.AsSpan(row * _tiles + left, right - left + 1).Fill(true);
    }

    /// <summary>Softens all changed parts anew.</summary>
    public void Soften(DepthMap depths)
    {
        GatherAreas();
        if (_areas.Count == 0)
            return;
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        _gl.Viewport(0, 0, (uint)_size, (uint)_size);
        _gl.Disable(EnableCap.DepthTest);
        _gl.Disable(EnableCap.CullFace);
        _gl.UseProgram(_program);
        _gl.ActiveTexture(TextureUnit.Texture0 + SurfaceProgram.FirstTextureUnit);
        _gl.BindTexture(TextureTarget.Texture2D, depths.Texture);
        _gl.BindVertexArray(_array);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _corners);
        _gl.Fill<Vector2>(BufferTargetARB.ArrayBuffer, CollectionsMarshal.AsSpan(_areas));
        _gl.DrawArrays(PrimitiveType.Triangles, 0, (uint)_areas.Count);
        _gl.Flush(); // the software driver is done with it by the time the world needs it
        _gl.Enable(EnableCap.CullFace);
        _gl.Enable(EnableCap.DepthTest);
    }

    public void Dispose()
    {
        _gl.DeleteFramebuffer(_frame);
        _gl.DeleteTexture(Texture);
        _gl.DeleteProgram(_program);
        _gl.DeleteVertexArray(_array);
        _gl.DeleteBuffer(_corners);
    }

    /// <summary>Neighbouring tiles of a row are one area.</summary>
    private void GatherAreas()
    {
        _areas.Clear();
        for (var row = 0; row < _tiles; row++)
        {
            var tiles = _isTouched.AsSpan(row * _tiles, _tiles);
            for (var tile = tiles.IndexOf(true); tile >= 0;)
            {
                var length = tiles[tile..].IndexOf(false);
                var end = length < 0 ? _tiles : tile + length;
                AddArea(new Vector2(tile, row) / _tiles, new Vector2(end, row + 1) / _tiles);
                var next = tiles[end..].IndexOf(true);
                tile = next < 0 ? -1 : end + next;
            }
            tiles.Clear();
        }
    }

    private void AddArea(Vector2 low, Vector2 high)
    {
        foreach (var corner in (ReadOnlySpan<Vector2>)[low, new Vector2(high.X, low.Y), high, low, high, new Vector2(low.X, high.Y)])
            _areas.Add(corner);
    }

    private void Set(TextureParameterName name, int value) => _gl.TexParameter(TextureTarget.Texture2D, name, value);
}
