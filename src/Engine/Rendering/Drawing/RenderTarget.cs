using Engine.Platform;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Where the world is drawn: onto a canvas, which may be smaller than the window, and from there through whatever changes the picture.</summary>
internal sealed class RenderTarget : IDisposable
{
    /// <summary>The picture gets coarser for 60 frames a second, but not for more, whatever rate he has chosen.</summary>
    private const float SmoothFrame = 1f / 60;

    private const float LeastShare = 0.5f;
    private const float FewestRows = 540;

    /// <summary>What the software driver fills in time on most processors.</summary>
    private const float SoftwareRows = 720;

    private readonly Window _window;
    private readonly CardCanvas _smoothed;
    private readonly EdgeSmoother _edges;
    private readonly PictureStretcher _stretcher;
    private readonly EffectChain _effects;
    private readonly IPixelClock _clock;
    private PictureShare _share = new(1, 1, 1);
    private (int Width, int Height, QualityLevel?) _sharedFor;
    private bool _hasEffects;
    private bool _isSmooth;

    public RenderTarget(Window window)
    {
        _window = window;
        Canvas = new CardCanvas(window.Gl, hasDepth: true);
        _smoothed = new CardCanvas(window.Gl, hasDepth: true);
        _edges = new EdgeSmoother(window.Gl);
        _stretcher = new PictureStretcher(window.Gl);
        _effects = new EffectChain(window.Gl, _stretcher);
        _clock = window.IsDrawnBySoftware ? new SoftwareClock(window) : new CardClock(window.Gl);
    }

    public CardCanvas Canvas { get; }

    /// <summary>Before anything of the frame is drawn.</summary>
    /// <param name="isTurning">The eye turns so quickly that nobody sees single pixels.</param>
    public void Begin(QualityLevel quality, bool isTurning)
    {
        var share = ShareFor(quality, isTurning);
        _hasEffects = _effects.Gather();
        _isSmooth = quality.HasSmoothEdges;
        Canvas.Resize((int)(Screen.Width * share), (int)(Screen.Height * share));
    }

    public void Forget() => _share.Forget();

    public void End()
    {
        Finish();
        _clock.End();
    }

    public void Dispose()
    {
        Canvas.Dispose();
        _smoothed.Dispose();
        _edges.Dispose();
        _stretcher.Dispose();
        _effects.Dispose();
        _clock.Dispose();
    }

    private void Finish()
    {
        _window.ShowFinished();
        _effects.MakeReady(Canvas);
        var picture = Canvas;
        if (_isSmooth)
        {
            if (!_hasEffects && Canvas.FitsWindow && _window.HasDepths)
            {
                CardCanvas.BindWindow(_window.Gl);
                _edges.Draw(Canvas);
                return;
            }
            _smoothed.Resize(Canvas.Width, Canvas.Height);
            _smoothed.Bind();
            _edges.Draw(Canvas);
            picture = _smoothed;
        }
        if (_hasEffects)
            _effects.Draw(picture);
        else
            _stretcher.Draw(picture);
    }

    /// <summary>Adapts only where somebody plays: tests and pictures measure no time.</summary>
    private float ShareFor(QualityLevel quality, bool isTurning)
    {
        if (!_window.IsOnScreen || Host.Current.IsStepped)
            return quality.Resolution;
        if (_sharedFor != (Screen.Width, Screen.Height, quality))
            (_share, _sharedFor) = (new PictureShare(Math.Max(LeastShare, FewestRows / Screen.Height), quality.Resolution, GuessShare()), (Screen.Width, Screen.Height, quality));
        else if (_clock.Read() is { } drawn)
        {
            Device.CardTime = drawn / (_share.Now * _share.Now);
            _share.Follow(drawn, Time.RealDelta, Math.Max(SmoothFrame, MainLoop.ShortestFrameOf(_window)), isTurning, refresh: _window.RefreshesPerFrame / _window.RefreshRate);
        }
        _clock.Begin();
        return _share.Now;
    }

    /// <summary>From what the card took for each pixel of the picture before, so that a window isn't slow at first when it grows.</summary>
    private float GuessShare()
    {
        if (_window.IsDrawnBySoftware)
            return SoftwareRows / Screen.Height;
        if (_share.Drawn == 0)
            return 1;
        var forAll = _share.Drawn * Screen.Width * Screen.Height / (Canvas.Width * Canvas.Height);
        return MathF.Sqrt(SmoothFrame / forAll);
    }
}
