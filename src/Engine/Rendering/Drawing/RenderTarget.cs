using Engine.Platform;

namespace Engine.Rendering;

/// <summary>Where the world is drawn: into the window itself, or first onto a canvas if it is smaller or has something to go through.</summary>
internal sealed class RenderTarget(Window window) : IDisposable
{
    private readonly CardCanvas _canvas = new(window.Gl, hasDepth: true);
    private readonly CardCanvas _smoothed = new(window.Gl, hasDepth: true);
    private readonly EdgeSmoother _edges = new(window.Gl);
    private readonly EffectChain _effects = new(window.Gl);
    private bool _hasEffects;
    private bool _isSmooth;
    private bool _isDirect;

    public int Width => _isDirect ? Screen.Width : _canvas.Width;

    public int Height => _isDirect ? Screen.Height : _canvas.Height;

    /// <summary>None while the world is drawn into the window itself.</summary>
    public CardCanvas? Canvas => _isDirect ? null : _canvas;

    public void Begin(QualityLevel quality)
    {
        _hasEffects = _effects.Gather();
        _isSmooth = quality.HasSmoothEdges;
        _isDirect = quality.Resolution == 1 && !_hasEffects && !_isSmooth;
        if (_isDirect)
        {
            _canvas.Dispose();
            window.ShowFinished();
            CardCanvas.BindWindow(window.Gl);
            return;
        }
        _canvas.Resize((int)(Screen.Width * quality.Resolution), (int)(Screen.Height * quality.Resolution));
        _canvas.Bind();
    }

    public void End()
    {
        if (_isDirect)
            return;
        window.ShowFinished();
        _effects.MakeReady(_canvas);
        if (_hasEffects && _isSmooth)
        {
            _smoothed.Resize(_canvas.Width, _canvas.Height);
            _smoothed.Bind();
            _edges.Draw(_canvas);
            _effects.Draw(_smoothed);
        }
        else if (_hasEffects)
        {
            _effects.Draw(_canvas);
        }
        else if (_isSmooth)
        {
            CardCanvas.BindWindow(window.Gl);
            _edges.Draw(_canvas);
        }
        else
        {
            _canvas.CopyToWindow();
        }
    }

    public void Dispose()
    {
        _canvas.Dispose();
        _smoothed.Dispose();
        _edges.Dispose();
        _effects.Dispose();
    }
}
