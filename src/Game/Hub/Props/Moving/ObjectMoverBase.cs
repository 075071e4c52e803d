namespace Korvath;

/// <summary>Spare: things move by their clips. Something that travels from point to point.</summary>
public abstract class ObjectMoverBase : Component
{
    [Optional] public ObjectPathPoint? startPoint;

    protected ObjectPathPoint? _currentPoint;

    /// <summary>Where it stands, or whence it comes.</summary>
    public ObjectPathPoint? currentPoint => _currentPoint;

    protected override void OnStarted() => StartFromFirst();

    protected void StartFromFirst()
    {
        _currentPoint = startPoint.OrNone();
        if (_currentPoint is null)
            return;
        Transform.Place(_currentPoint.Transform.Position, _currentPoint.Transform.Rotation);
        MoveNext(_currentPoint.stop);
    }

    public abstract void MoveNext(bool stop);
}
