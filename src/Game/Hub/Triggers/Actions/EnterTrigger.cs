using Engine.Physics;

namespace Korvath;

/// <summary>Acts while the player stands in its volume. It tells its action so in every frame: put a <see cref="ShowContentAction"/> between.</summary>
public class EnterTrigger : AbstractTrigger
{
    public string detectObjectTag = "Player";

    /// <summary>Reports the first visit by this name.</summary>
    public bool sendEnterEvent;
    public string enterEventString = "";

    private bool _enterEventSended;
    private bool _inTrigger;

    protected override void OnEntered(Collider other)
    {
        if (other.GameObject.Tag != detectObjectTag)
            return;
        _inTrigger = true;
        if (!sendEnterEvent || _enterEventSended || enterEventString.Length == 0)
            return;
        UniversalEventManager.Instance.OrNone()?.AddEvent(enterEventString);
        _enterEventSended = true;
    }

    protected override void OnLeft(Collider other)
    {
        if (other.GameObject.Tag == detectObjectTag)
            _inTrigger = false;
    }

    protected override void OnUpdate()
    {
        if (_inTrigger)
            CallTrigger();
        else
            StopTrigger();
    }
}
