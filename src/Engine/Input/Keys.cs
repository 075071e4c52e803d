using Engine.Scenes;
using SDL;
using static SDL.SDL3;

namespace Engine.Input;

/// <summary>Which keys and buttons are held, and which changed in this frame.</summary>
public static class Keys
{
    /// <summary>From this character on texts show a mouse whose left, middle or right button is pressed. No font has letters of its own there.</summary>
    internal const char MouseSign = '\uE000';

    /// <summary>The first of four for a gamepad's cross: up, down, left, right.</summary>
    internal const char CrossSign = '\uE003';

    private const int Count = 600;

    // Several devices can hold the same key; it counts as released when the last one lets go.
    private static readonly int[] Holders = new int[Count];
    private static readonly int[] PressedIn = new int[Count];
    private static readonly int[] ReleasedIn = new int[Count];
    private static readonly int[] TypedIn = new int[Count];
    private static readonly int[] LostIn = new int[Count];

    /// <summary>True from the frame of the press to the last one before the release.</summary>
    public static bool IsHeld(Key key) => Holders[(int)key] > 0 && !IsTypedText(key);

    /// <summary>True while a key is held that went down in the given frame or later.</summary>
    public static bool IsHeldSince(Key key, int frame) => IsHeld(key) && PressedIn[(int)key] >= frame;

    /// <summary>True in the frame in which the key went down.</summary>
    public static bool WasPressed(Key key) => PressedIn[(int)key] == Time.Frame && !IsTypedText(key);

    /// <summary>True in the frame in which any key or button went down.</summary>
    public static bool WasAnyPressed => Array.IndexOf(PressedIn, Time.Frame) >= 0;

    /// <summary>True in the frame in which the key came up, by itself or because its device was lost.</summary>
    public static bool WasReleased(Key key) => ReleasedIn[(int)key] == Time.Frame;

    /// <summary>True in the frame of a release that the player didn't make: focus or device were lost.</summary>
    public static bool WasLost(Key key) => LostIn[(int)key] == Time.Frame;

    /// <summary>Like a press, and again and again while the key is held. Text fields see it though they keep their keys from the game.</summary>
    internal static bool WasTyped(Key key) => TypedIn[(int)key] == Time.Frame;

    /// <summary>Whoever asks later in this frame doesn't see the press any more.</summary>
    internal static void Take(Key key) => PressedIn[(int)key] = TypedIn[(int)key] = -1;

    /// <summary>Another number whenever <see cref="Label"/> may answer otherwise: after a change of the layout, or of the device in his hands.</summary>
    public static int LabelsVersion { get; internal set; }

    /// <summary>What the player reads at this place: on his own keyboard's layout, or on his gamepad.</summary>
    public static string Label(Key key)
    {
        if (key >= Key.PadA)
            return Gamepads.Label(key);
        if (key >= Key.MouseLeft)
            return key <= Key.MouseRight ? ((char)(MouseSign + (key - Key.MouseLeft))).ToString() : key.ToString();
        if (key is Key.Enter or Key.Escape)
            return key == Key.Enter ? "Enter" : "Esc"; // the system says "Return" and "Escape", which few keyboards do
        var sign = SDL_GetKeyFromScancode((SDL_Scancode)key, SDL_Keymod.SDL_KMOD_NONE, true); // digits and Latin letters also where others stand beside them
        return SDL_GetKeyName(sign) is { Length: > 0 } name ? name.Replace("Left ", "") : key.ToString();
    }

    internal static void Reset()
    {
        Array.Clear(Holders);
        Array.Fill(PressedIn, -1);
        Array.Fill(ReleasedIn, -1);
        Array.Fill(TypedIn, -1);
        Array.Fill(LostIn, -1);
    }

    /// <summary>False if the key has already changed in this frame: a second change would hide the first.</summary>
    internal static bool Change(Key key, bool down, bool isLost = false)
    {
        if (PressedIn[(int)key] == Time.Frame || WasReleased(key))
            return false;
        if (down && Holders[(int)key]++ == 0)
            PressedIn[(int)key] = TypedIn[(int)key] = Time.Frame;
        else if (!down && --Holders[(int)key] == 0)
        {
            ReleasedIn[(int)key] = Time.Frame;
            if (isLost)
                LostIn[(int)key] = Time.Frame;
        }
        return true;
    }

    internal static void Repeat(Key key) => TypedIn[(int)key] = Time.Frame;

    private static bool IsTypedText(Key key) => TextEntry.IsActive && key < Key.MouseLeft;
}
