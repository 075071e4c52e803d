using Engine.Platform;
using Silk.NET.OpenGL;

namespace Engine.Rendering;

/// <summary>Where the world is drawn: into the window itself, or first onto a canvas if it is smaller or has effects to go through.</summary>
internal sealed class RenderTarget(GL gl) : IDisposable
{
    private readonly CardCanvas _canvas = new(gl, hasDepth: true);
    private readonly EffectChain _effects = new(gl);
    private bool _hasEffects;
    private bool _isDirect;

    public int Width => _isDirect ? Screen.Width : _canvas.Width;

    public int Height => _isDirect ? Screen.Height : _canvas.Height;

    public void Begin(float resolution)
    {
        _hasEffects = _effects.Gather();
        _isDirect = resolution == 1 && !_hasEffects;
        if (_isDirect)
        {
            _canvas.Dispose();
            CardCanvas.BindWindow(gl);
            return;
        }
        _canvas.Resize((int)(Screen.Width * resolution), (int)(Screen.Height * resolution));
        _canvas.Bind();
    }

    public void End()
    {
        if (_hasEffects)
            _effects.Draw(_canvas);
        else if (!_isDirect)
            Stretch();
    }

    public void Dispose()
    {
        _canvas.Dispose();
        _effects.Dispose();
    }

    private void Stretch()
    {
        _canvas.Bind(FramebufferTarget.ReadFramebuffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.BlitFramebuffer(0, 0, _canvas.Width, _canvas.Height, 0, 0, Screen.Width, Screen.Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);
        CardCanvas.BindWindow(gl);
    }
}
