using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>A square picture of depths, as the sun sees them.</summary>
internal sealed unsafe class DepthMap : IDisposable
{
    private readonly GL _gl;
    private readonly uint _frame;

    public DepthMap(GL gl, int size)
    {
        _gl = gl;
        Size = size;
        Texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, Texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.DepthComponent24, (uint)size, (uint)size, 0, PixelFormat.DepthComponent, PixelType.UnsignedInt, null);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Nearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Nearest);

        _frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, Texture, 0);
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }

    public int Size { get; }

    public uint Texture { get; }

    /// <summary>Nothing is drawn into its outermost pixels: all that lies beyond the map looks like them, which is sunny.</summary>
    public void Begin()
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        _gl.Viewport(0, 0, (uint)Size, (uint)Size);
        _gl.Scissor(4, 4, (uint)Size - 8, (uint)Size - 8);
        _gl.Enable(EnableCap.ScissorTest);
    }

    public void End() => _gl.Disable(EnableCap.ScissorTest);

    public void Clear()
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        _gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    /// <summary>Takes over a part of another map of the same size.</summary>
    public void Copy(DepthMap from, MapArea area)
    {
        _gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from._frame);
        _gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, _frame);
        _gl.BlitFramebuffer(area.Left, area.Low, area.Right, area.High, area.Left, area.Low, area.Right, area.High,
            ClearBufferMask.DepthBufferBit, BlitFramebufferFilter.Nearest);
    }

    public void Dispose()
    {
        _gl.DeleteFramebuffer(_frame);
        _gl.DeleteTexture(Texture);
    }
}

/// <summary>A part of a map, in its pixels.</summary>
internal readonly record struct MapArea(int Left, int Low, int Right, int High)
{
    public bool IsEmpty => Left >= Right || Low >= High;

    public MapArea Within(int size) => new(Math.Max(0, Left), Math.Max(0, Low), Math.Min(size, Right), Math.Min(size, High));
}
