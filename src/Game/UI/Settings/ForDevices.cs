using Engine.Input;

namespace Korvath;

/// <summary>A setting that does something for these devices alone: it is paler while another one plays, and pictures beside it say for which it is.</summary>
public class ForDevices : Component
{
    public List<DeviceKind> devices = [];
    [OnSameElement] public AlphaGroup group;

    protected override void OnEnabled() => Show();

    protected override void OnUpdate() => Show();

    private void Show() => group.Alpha = devices.Contains(InputSystem.LastUsed) ? 1 : ButtonItemCG.PaleAlpha;
}
