using Engine.Input;

namespace Korvath;

/// <summary>Fills the screen with one corner's or edge's part of HUD or menu, and shrinks towards its pivot there: only a finger needs it large.</summary>
public class HudCorner : Component
{
    private const float SizeForEyes = 0.78f;

    /// <summary>The picture's height times the size at which the smallest letters still have 14 pixels, on a screen of 16 to 9. A higher one draws nothing larger.</summary>
    private const float Readable = 650;

    protected override void OnEnabled() => Fit();

    protected override void OnUpdate() => Fit();

    private void Fit()
    {
        var scale = new Vector3(InputSystem.LastUsed == DeviceKind.Touch ? 1 : Math.Clamp(Readable / Math.Min(Screen.Height, Screen.Width * 9 / 16f), SizeForEyes, 1));
        if (Transform.LocalScale != scale)
            Transform.LocalScale = scale;
    }
}
