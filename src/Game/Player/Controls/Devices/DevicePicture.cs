using Engine.Input;

namespace Korvath;

/// <summary>Shows the picture of the device that the player uses, or nothing where that has none.</summary>
public class DevicePicture : Component
{
    public Sprite? keys;
    public Sprite? pad;
    public Sprite? touch;

    [OnSameElement] public Image image;

    protected override void OnUpdate() => image.Sprite = InputSystem.LastUsed switch
    {
        DeviceKind.Touch => touch,
        DeviceKind.Gamepad => pad,
        _ => keys,
    } ?? Sprite.Empty;
}
