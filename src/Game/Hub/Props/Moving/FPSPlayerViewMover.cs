namespace Korvath;

/// <summary>Spare: films move the view by their clips. A view that travels along a path as if somebody walked there.</summary>
public class FPSPlayerViewMover : ObjectMoverBase
{
    private const float TurnAtEnd = 0.1f;

    /// <summary>The view is turned by a quarter against its path.</summary>
    private static readonly Vector3 Quarter = new(0, 90, 0);

    public bool isPlayer;

    private Routine? _moveNextCor;

    /// <summary>The one through which the player looks.</summary>
    public static FPSPlayerViewMover? instance { get; private set; }

    public void MoveNext() => MoveNext(stop: false);

    public override void MoveNext(bool stop)
    {
        StopRoutine(_moveNextCor);
        _moveNextCor = StartRoutine(IEMoveNext(stop));
    }

    protected override void OnCreated()
    {
        if (isPlayer)
            instance = this;
    }

    protected override void OnStarted() => StartRoutine(StartWhenLoaded());

    private IEnumerator<Wait> StartWhenLoaded()
    {
        while (!PlayerDataManager.IsInitialize)
            yield return Wait.Frame;
        if (startPoint.Exists())
            yield return Wait.Seconds(startPoint.timeToStay);
        StartFromFirst();
    }

    private IEnumerator<Wait> IEMoveNext(bool stop)
    {
        if (stop || _currentPoint is not { } point)
            yield break;
        point.CallStayEvent();
        point.CallAdditionalEvents();
        yield return Wait.Seconds(point.timeToStay);

        Tween.CancelAll(GameObject);
        var next = point.nextPoint.OrNone();
        TurnTo((next ?? point).Transform.Angles - Quarter, next is null ? TurnAtEnd : point.timeToMoveToNextPoint);
        if (next is null)
            yield break;
        point.CallStartMoveEvent();
        Transform.SetParent(next.Transform.Parent);
        Tween.LocalMove(GameObject, next.Transform.LocalPosition, point.timeToMoveToNextPoint).Ease(point.moveEasingType);
        yield return Wait.Seconds(point.timeToMoveToNextPoint);
        point.CallEndMoveEvent();
        _currentPoint = next;
        MoveNext(next.stop);
    }

    private void TurnTo(Vector3 angles, float seconds)
    {
        var (from, to) = (Transform.LocalRotation, Turn.FromAngles(angles));
        Tween.Value(GameObject, 0, 1, seconds, share => Transform.LocalRotation = Quaternion.Slerp(from, to, share)).Ease(EasingType.easeInOutSine);
    }
}
