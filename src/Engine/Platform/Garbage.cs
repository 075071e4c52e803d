using System.Runtime;
using Engine.Scenes;

namespace Engine.Platform;

/// <summary>.NET halts the picture while it looks for what nobody uses any more: after a load two or three times in the first half minute, for up to 50 ms.</summary>
public static class Garbage
{
    /// <summary>What a fight leaves in its first minutes, in bytes: 25 MB of small things, then 100 kB a second, and 60 MB of large ones, most for its ground.
    /// Memory is only taken as it's used.</summary>
    private const long Small = 48 << 20, Large = 80 << 20;

    /// <summary>Collects what a load has left as soon as its first picture is drawn, while the cover still hides it, and puts off the next time.</summary>
    public static async Task PutOff()
    {
        if (Host.Current.IsHeadless)
            return;
        await Wait.EndOfFrame;
        End();
        GC.Collect(1, GCCollectionMode.Forced, blocking: true);
        GC.TryStartNoGCRegion(Small + Large, Large, disallowFullBlockingGC: true);
    }

    /// <summary>Collects a place that was left, in the background. Otherwise each visit would leave its own behind, since the next one puts it off again.</summary>
    public static async Task ClearAway()
    {
        if (Host.Current.IsHeadless)
            return;
        await Wait.Frame;
        End();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    /// <summary>Ends the time without collections; .NET asks for this even if it ran out.</summary>
    private static void End()
    {
        try
        {
            GC.EndNoGCRegion();
        }
        catch (InvalidOperationException)
        {
            // it ran out, or none had begun
        }
    }
}
