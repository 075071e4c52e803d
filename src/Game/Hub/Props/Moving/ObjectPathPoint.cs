namespace Korvath;

/// <summary>Spare: things move by their clips. One stop on the way of an <see cref="ObjectMoverBase"/>.</summary>
public class ObjectPathPoint : Component
{
    /// <summary>Who arrives stays until he is told to go on.</summary>
    public bool stop;
    public float timeToStay;

    /// <summary>The way ends where there is none.</summary>
    [Optional] public ObjectPathPoint? nextPoint;
    public float timeToMoveToNextPoint = 1;
    public EasingType moveEasingType = EasingType.linear;
    [RunTime] public MainEvents mainEvents = new();
    public List<AdditionalEventItem> additionalEvents = [];

    public void CallStayEvent() => mainEvents.stayEvent.Raise();

    public void CallStartMoveEvent() => mainEvents.startMoveEvent.Raise();

    public void CallEndMoveEvent() => mainEvents.endMoveEvent.Raise();

    /// <summary>Each comes some time after the stay has begun.</summary>
    public void CallAdditionalEvents()
    {
        foreach (var item in additionalEvents)
            StartRoutine(CallLater(item));
    }

    private static IEnumerator<Wait> CallLater(AdditionalEventItem item)
    {
        yield return Wait.Seconds(item.timeToCall);
        item.callEvent.Raise();
    }

    public class MainEvents
    {
        public BindableEvent stayEvent = new();
        public BindableEvent startMoveEvent = new();
        public BindableEvent endMoveEvent = new();
    }

    public class AdditionalEventItem
    {
        public float timeToCall;
        [RunTime] public BindableEvent callEvent = new();
    }
}
