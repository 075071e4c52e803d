using Engine.Input;

namespace Korvath;

/// <summary>Keys, mouse buttons and axes as far as they are meant for the character: under a window or a dead man's eyes they say nothing.</summary>
public static class CharacterKeys
{
    public static bool AreHeard =>
        FP_Controller.Instance is { canControl: true } && PlayerHealthController.Instance.OrNone() is not { isDead: true };

    public static float Axis(string name) => AreHeard ? Axes.Value(name) : 0;

    public static bool IsAnyHeld(Key[] keys)
    {
        foreach (var key in keys)
            if (Keys.IsHeld(key))
                return AreHeard;
        return false;
    }
}
