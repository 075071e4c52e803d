using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;

namespace Benchmarks;

/// <summary>Pictures for sheets.</summary>
internal static class Snapshot
{
    /// <summary>The picture of the next frame. No other frame needs to be drawn for it.</summary>
    public static Picture Take(Host host, Action frame)
    {
        var taken = TakePicture();
        host.IsDrawing = true;
        while (!taken.IsCompleted)
            frame();
        host.IsDrawing = false;
        return taken.Result;
    }

    private static async Task<Picture> TakePicture()
    {
        await Wait.EndOfFrame;
        return Picture.OfScreen();
    }
}
