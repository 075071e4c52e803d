using Engine.Scenes;
using Engine.Storage;
using SDL;
using static SDL.SDL3;

namespace Engine.Platform;

/// <summary>The size of the player's window: two thirds of his screen at the first start, later as he left it.</summary>
internal sealed unsafe class WindowSize
{
    private const string WidthKey = "WindowWidth", HeightKey = "WindowHeight", MaximisedKey = "WindowIsMaximised";

    /// <summary>Systems tell in several steps that a window fills the screen: what lasts shorter is no size that he chose.</summary>
    private const double Settled = 0.5;

    private (int Width, int Height, bool IsMaximised) _seen;
    private double _since;

    /// <summary>The size of the window while it isn't maximised. The first one is what fitted this screen, any other he chose.</summary>
    private (int Width, int Height)? _free;

    /// <summary>The size that he left, unless it doesn't fit this screen.</summary>
    public static (int Width, int Height, bool IsMaximised) Recall()
    {
        SDL_Rect screen, free; // without the system's own bars
        var display = SDL_GetPrimaryDisplay();
        if (!SDL_GetDisplayBounds(display, &screen) || !SDL_GetDisplayUsableBounds(display, &free))
            return (1280, 720, false);
        var (width, height) = (Preferences.GetInt(WidthKey), Preferences.GetInt(HeightKey));
        if (width <= 0 || height <= 0 || width > free.w || height > free.h)
            (width, height) = (Math.Min(screen.h * 32 / 27, free.w), screen.h * 2 / 3);
        return (width, height, Preferences.GetInt(MaximisedKey) == 1);
    }

    /// <summary>Notes the present size once it has settled. A full screen has a note of its own, and leaves the window as it was.</summary>
    public void Follow(SDL_Window* window)
    {
        var state = SDL_GetWindowFlags(window);
        if ((state & (SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) != 0)
            return;
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        var now = (width, height, (state & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0);
        if (now != _seen)
            (_seen, _since) = (now, Time.RealNow);
        else if (Time.RealNow - _since > Settled)
        {
            Keep();
            _since = double.PositiveInfinity; // noted once: a steady frame leaves no garbage
        }
    }

    private void Keep()
    {
        Preferences.Set(MaximisedKey, _seen.IsMaximised ? 1 : 0);
        if (_seen.IsMaximised)
            return;
        var size = (_seen.Width, _seen.Height);
        if (_free is { } before && before != size)
        {
            Preferences.Set(WidthKey, _seen.Width);
            Preferences.Set(HeightKey, _seen.Height);
        }
        _free = size;
    }
}
