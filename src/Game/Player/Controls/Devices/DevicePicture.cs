using Engine.Input;

namespace Korvath;

/// <summary>Shows the picture of the device that the player uses.</summary>
public class DevicePicture : Component
{
    [Optional] public Sprite keys = Sprite.Empty;
    [Optional] public Sprite pad = Sprite.Empty;
    [Optional] public Sprite touch = Sprite.Empty;

    [OnSameElement] public Image image;

    protected override void OnUpdate() => image.Sprite = InputSystem.LastUsed switch
    {
        DeviceKind.Touch => touch,
        DeviceKind.Gamepad => pad,
        _ => keys,
    };
}
