using Engine.Input;

namespace Korvath;

/// <summary>A setting that does something for these devices alone: it is paler while another one plays, and pictures beside it say for which it is.
/// A switch can be set all the same, but a button that leads to more doesn't answer.</summary>
public class ForDevices : Component
{
    public List<DeviceKind> devices = [];
    [OnSameElement, Optional] public AlphaGroup group;
    [OnSameElement, Optional] public Button button;

    protected override void OnEnabled() => Show();

    protected override void OnUpdate() => Show();

    private void Show()
    {
        var isMeant = devices.Contains(InputSystem.LastUsed);
        if (button.Exists())
            button.Interactable = isMeant;
        if (group.Exists())
            group.Alpha = isMeant ? 1 : ButtonItemCG.PaleAlpha;
    }
}
