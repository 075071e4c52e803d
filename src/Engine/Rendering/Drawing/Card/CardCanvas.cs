using Engine.Platform;
using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>A picture on the graphics card that can be drawn into and read again.</summary>
internal sealed unsafe class CardCanvas(GL gl, bool hasDepth) : IDisposable
{
    private uint _frame;
    private uint _readDepths;

    public uint Colour { get; private set; }

    /// <summary>A texture too, where it has depths.</summary>
    public uint Depth { get; private set; }

    public int Width { get; private set; }

    public int Height { get; private set; }

    public bool FitsWindow => Width == Screen.Width && Height == Screen.Height;

    public void Resize(int width, int height)
    {
        if (width == Width && height == Height)
            return;
        Dispose();
        (Width, Height) = (width, height);
        _frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        Colour = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, Colour);
        // Its bytes lie as those of the window, or the software driver would take twice as long to bring it there.
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba, (uint)width, (uint)height, 0, PixelFormat.Bgra, PixelType.UnsignedByte, null);
        Set(TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        Set(TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        Set(TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Colour, 0);
        if (!hasDepth)
            return;
        Depth = BuildDepths();
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, Depth, 0);
    }

    /// <summary>What follows is drawn into the window itself.</summary>
    public static void BindWindow(GL gl)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
    }

    public void Bind()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>For whoever reads depths while more is drawn here: those so far. A card must not read what it draws into.
    /// The software driver may, and a copy would take it as long as a blast.</summary>
    public void BindDepths(int unit)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        if (!Device.HasGraphicsCard)
        {
            gl.BindTexture(TextureTarget.Texture2D, Depth);
            return;
        }
        if (_readDepths == 0)
            _readDepths = BuildDepths();
        gl.BindTexture(TextureTarget.Texture2D, _readDepths);
        gl.CopyTexSubImage2D(TextureTarget.Texture2D, 0, 0, 0, 0, 0, (uint)Width, (uint)Height);
    }

    public void Dispose()
    {
        if (_frame == 0)
            return;
        gl.DeleteFramebuffer(_frame);
        gl.DeleteTexture(Colour);
        if (hasDepth)
            gl.DeleteTexture(Depth);
        gl.DeleteTexture(_readDepths);
        (_frame, _readDepths, Width, Height) = (0, 0, 0, 0);
    }

    private uint BuildDepths()
    {
        var depths = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, depths);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.DepthComponent24, (uint)Width, (uint)Height, 0, PixelFormat.DepthComponent, PixelType.UnsignedInt, null);
        Set(TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Nearest);
        Set(TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Nearest);
        return depths;
    }

    private void Set(TextureParameterName name, int value) => gl.TexParameter(TextureTarget.Texture2D, name, value);
}
