namespace Engine.Platform;

/// <summary>The size of the picture in pixels; headless, the one that the host's options give.</summary>
public static class Screen
{
    public static int Width => Host.Current.FindSystem<Window>()?.Width ?? Host.Current.Options.Width;

    public static int Height => Host.Current.FindSystem<Window>()?.Height ?? Host.Current.Options.Height;
}
