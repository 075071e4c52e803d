namespace Korvath;

/// <summary>Spare: buttons click once for each press. Clicks its button in every frame in which it is held.</summary>
public class PointerListener : Component, IPressReceiver, IReleaseReceiver
{
    [OnSameElement] public Button button;

    private bool _pressed;

    void IPressReceiver.OnPointerPress(PointerEvent pointer) => _pressed = true;

    void IReleaseReceiver.OnPointerRelease(PointerEvent pointer) => _pressed = false;

    protected override void OnUpdate()
    {
        if (_pressed)
            button.Clicked.Raise();
    }

    protected override void OnDisabled() => _pressed = false;
}
