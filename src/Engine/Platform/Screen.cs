namespace Engine.Platform;

/// <summary>The size of the picture in pixels; headless, the one that the host's options give.</summary>
public static class Screen
{
    public static int Width { get; private set; } = 1280;

    public static int Height { get; private set; } = 720;

    /// <summary>Frames a second at most; 0 sets no limit but the screen's own where frames wait for it.</summary>
    public static int FrameCap { get; set; } = 60;

    /// <summary>How many refreshes of the screen each frame lasts at least; 0 doesn't wait for them.</summary>
    public static int RefreshesPerFrame
    {
        get => Host.Current.FindSystem<Window>()?.RefreshesPerFrame ?? 0;
        set => Host.Current.FindSystem<Window>()?.RefreshesPerFrame = value;
    }

    /// <summary>Whether the game has a window that can fill a screen.</summary>
    public static bool CanBeFilled => Host.Current.FindSystem<Window>() is { IsOnScreen: true };

    /// <summary>The game fills the whole screen. The player can switch that by a key at any moment, and some screens refuse: ask each time.</summary>
    public static bool IsFilled
    {
        get => Host.Current.FindSystem<Window>()?.IsFullScreen ?? false;
        set => Host.Current.FindSystem<Window>()?.IsFullScreen = value;
    }

    internal static void Resize(int width, int height) => (Width, Height) = (Math.Max(1, width), Math.Max(1, height));
}
