using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>A square picture of depths that shaders compare with.</summary>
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
        Set(TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        Set(TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        Set(TextureParameterName.TextureCompareMode, (int)TextureCompareMode.CompareRefToTexture);
        Set(TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);

        _frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, Texture, 0);
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }

    public int Size { get; }

    public uint Texture { get; }

    /// <summary>Nothing is drawn into its outermost pixels: all beyond them looks like them, which is sunny.
    /// A border of the card's own does the same, but doubles the time for each pixel of the picture.</summary>
    public void Begin()
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        _gl.Viewport(0, 0, (uint)Size, (uint)Size);
        _gl.Scissor(1, 1, (uint)Size - 2, (uint)Size - 2);
        _gl.Enable(EnableCap.ScissorTest);
    }

    public void End() => _gl.Disable(EnableCap.ScissorTest);

    public void Clear()
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        _gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    /// <summary>Takes over a part of another map of the same size.</summary>
    public void Copy(DepthMap from, int x, int y, int width, int height)
    {
        _gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from._frame);
        _gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, _frame);
        _gl.BlitFramebuffer(x, y, x + width, y + height, x, y, x + width, y + height, ClearBufferMask.DepthBufferBit, BlitFramebufferFilter.Nearest);
    }

    public void Dispose()
    {
        _gl.DeleteFramebuffer(_frame);
        _gl.DeleteTexture(Texture);
    }

    private void Set(TextureParameterName name, int value) => _gl.TexParameter(TextureTarget.Texture2D, name, value);
}
