using Engine.Input;

namespace Korvath;

/// <summary>Keys, mouse buttons and axes as far as they are meant for the character: under a window that needs them or after his death they say nothing; nor do mouse and gamepad while they move a cursor.</summary>
public static class CharacterKeys
{
    public static bool AreHeard =>
        !AbstractDialog.IsAnyHoldingPlayer && !CheatHUDWindow.IsActive && !TextEntry.IsActive
        && FP_Controller.Instance is { canControl: true } && PlayerHealthController.Instance.OrNone() is not { isDead: true };

    /// <summary>And no gamepad moves a cursor with them.</summary>
    public static bool AreObeyed => AreHeard && !PadCursor.IsShown;

    public static float Axis(string name) => AreObeyed ? Axes.Value(name) : 0;

    /// <summary>With a frame, only what went down since then counts.</summary>
    public static bool IsAnyHeld(Key[] keys, int since = int.MinValue)
    {
        foreach (var key in keys)
            if (Keys.IsHeldSince(key, since) && (key is < Key.MouseLeft or > Key.MouseForward || Mouse.IsCaptured))
                return AreObeyed;
        return false;
    }
}
