using Engine.Platform;
using Engine.Rendering;
using Korvath;

namespace Benchmarks;

/// <summary>A scene on a stepped clock with the real player in it.</summary>
internal abstract class Yard : IDisposable
{
    protected Yard(bool isDrawn)
    {
        _ = typeof(FP_Controller).Assembly; // loads the assembly, or content would not find its classes
        Host = new Host(new HostOptions
        {
            IsHeadless = !isDrawn,
            IsOffscreen = isDrawn,
            IsStepped = true,
            Seed = 1,
            ContentRoots = [Path.GetFullPath("content"), Path.GetFullPath("tests")],
        })
        {
            IsDrawing = false,
        };
    }

    public Host Host { get; }

    public void Dispose() => Host.Dispose();

    public Picture Draw() => Snapshot.Take(Host, Frame);

    public virtual void Frame() => Host.Frame();
}
