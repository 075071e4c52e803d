using Engine.Input;

namespace Korvath;

/// <summary>One short pulse in the player's hands, if his device can give it.</summary>
public static class VibratorWrapper
{
    private const float Strength = 0.5f;
    private const float Seconds = 0.1f;

    public static void Vibrate()
    {
        try
        {
            Gamepads.Rumble(Strength, Seconds);
        }
        catch (Exception error)
        {
            Log.Exception(error, null);
        }
    }
}
