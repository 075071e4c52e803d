using Engine.Platform;

namespace Tests;

/// <summary>The host of a test, which has no window and whose clock runs only when told to.</summary>
internal static class TestHost
{
    /// <summary>With the content of these folders, if any.</summary>
    public static Host Start(params string[] contentRoots) =>
        new(new HostOptions { IsHeadless = true, IsStepped = true, ContentRoots = contentRoots });

    /// <summary>At least so long, in whole frames.</summary>
    public static void Run(this Host host, float seconds, int? frameRate = null)
    {
        var rate = frameRate ?? host.FrameRate;
        for (var frame = 0; frame < seconds * rate - 0.01f; frame++)
            host.Frame(1f / rate);
    }

    /// <summary>Frames until the test holds, as seconds; fails after the given time.</summary>
    public static float RunUntil(this Host host, Func<bool> test, float atMost, int? frameRate = null)
    {
        var (frames, rate) = (0, frameRate ?? host.FrameRate);
        for (; !test(); frames++)
        {
            Assert.True(frames < atMost * rate, $"still not after {atMost} s");
            host.Frame(1f / rate);
        }
        return frames / (float)rate;
    }
}
