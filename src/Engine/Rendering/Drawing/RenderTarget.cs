using Engine.Platform;
using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Where the world is drawn: the window itself, or a smaller picture that is stretched over it.</summary>
internal sealed unsafe class RenderTarget(GL gl) : IDisposable
{
    private uint _frame;
    private uint _colour;
    private uint _depth;

    public int Width { get; private set; }

    public int Height { get; private set; }

    private bool IsOwn => _frame != 0;

    public void Begin(float resolution)
    {
        var (width, height) = ((int)(Screen.Width * resolution), (int)(Screen.Height * resolution));
        var needsOwn = resolution < 1;
        if (width != Width || height != Height || needsOwn != IsOwn)
        {
            Dispose();
            (Width, Height) = (width, height);
            if (needsOwn)
                Create();
        }
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    public void End()
    {
        if (!IsOwn)
            return;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, _frame);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Screen.Width, Screen.Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
    }

    public void Dispose()
    {
        if (!IsOwn)
            return;
        gl.DeleteFramebuffer(_frame);
        gl.DeleteTexture(_colour);
        gl.DeleteRenderbuffer(_depth);
        _frame = 0;
    }

    private void Create()
    {
        _frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        _colour = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, _colour);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)Width, (uint)Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, _colour, 0);
        _depth = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, _depth);
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.DepthComponent24, (uint)Width, (uint)Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, _depth);
    }
}
