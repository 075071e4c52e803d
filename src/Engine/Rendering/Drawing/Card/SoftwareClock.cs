using Engine.Platform;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Times the software driver, which fills pixels while the game reckons the next frame: they cost nothing while the game hardly waits.</summary>
internal sealed class SoftwareClock(Window window) : IPixelClock
{
    /// <summary>Seconds that go by with bringing the picture into the window, however small it is.</summary>
    private const float LeastWait = 0.004f;

    public void Begin() { }

    public void End() { }

    public float? Read() => window.WaitForPixels < LeastWait ? 0 : Time.RealDelta - window.Rest;

    public void Dispose() { }
}
