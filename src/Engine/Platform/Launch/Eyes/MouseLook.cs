/*
 * Turns an eye by the mouse's movement while the mouse is captured; holding left Alt frees it and
 * leaves the eye alone.
 */
using Engine.Input;
using Engine.Scenes;

namespace Engine.Platform.Launch;

/// <summary>Turns an eye with the mouse while Alt isn't held.</summary>
internal static class MouseLook
{
    private const float DegreesPerPixel = 0.12f;

    public static void Turn(Transform eye)
    {
        Mouse.IsCaptured = !Keys.IsHeld(Key.LeftAlt);
        if (!Mouse.IsCaptured)
            return;
        var angles = eye.LocalAngles;
        // Pitch stops short of 90 degrees, where yaw and roll would become the same turn.
        var pitch = Math.Clamp(Scenes.Turn.Difference(0, angles.X) - Mouse.Movement.Y * DegreesPerPixel, -89, 89);
        eye.LocalAngles = new Vector3(pitch, angles.Y + Mouse.Movement.X * DegreesPerPixel, 0);
    }
}
