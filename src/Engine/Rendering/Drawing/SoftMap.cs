using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>
/// The shadow map as surfaces read it: half as fine and with soft edges. They are made here, once for each change,
/// because four looks into a sharp map for each pixel of the picture take longer than all else that the pixel needs.
/// </summary>
internal sealed unsafe class SoftMap : IDisposable
{
    private readonly GL _gl;
    private readonly uint _frame;
    private readonly uint _program;
    private readonly uint _array;
    private readonly uint _corners;
    private readonly int _size;
    private readonly List<Vector2> _areas = [];

    public SoftMap(GL gl, int depthSize)
    {
        _gl = gl;
        _size = depthSize / 2;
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
        var scale = 1f / (_size * 2);
        var (low, high) = (new Vector2(area.Left - 4, area.Low - 4) * scale, new Vector2(area.Right + 4, area.High + 4) * scale);
        _areas.AddRange([low, new Vector2(high.X, low.Y), high, low, high, new Vector2(low.X, high.Y)]);
    }

    /// <summary>Softens all changed parts anew.</summary>
    public void Soften(DepthMap depths)
    {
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
        _gl.BufferData<Vector2>(BufferTargetARB.ArrayBuffer, CollectionsMarshal.AsSpan(_areas), BufferUsageARB.StreamDraw);
        _gl.DrawArrays(PrimitiveType.Triangles, 0, (uint)_areas.Count);
        _gl.Enable(EnableCap.CullFace);
        _gl.Enable(EnableCap.DepthTest);
        _areas.Clear();
    }

    public void Dispose()
    {
        _gl.DeleteFramebuffer(_frame);
        _gl.DeleteTexture(Texture);
        _gl.DeleteProgram(_program);
        _gl.DeleteVertexArray(_array);
        _gl.DeleteBuffer(_corners);
    }

    private void Set(TextureParameterName name, int value) => _gl.TexParameter(TextureTarget.Texture2D, name, value);
}
