namespace Korvath;

/// <summary>Spare: nobody counts sliders. Tells the statistics that the player has let go of a slider.</summary>
public class SliderEventSender : Component, IReleaseReceiver
{
    public string endEvent = "";

    void IReleaseReceiver.OnPointerRelease(PointerEvent pointer) => UniversalEventManager.Instance.OrNone()?.AddEvent(endEvent);
}
