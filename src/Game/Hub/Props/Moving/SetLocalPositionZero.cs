namespace Korvath;

/// <summary>Pins its object to a place within its parent, whatever animations do.</summary>
public class SetLocalPositionZero : Component
{
    public Vector3 newPosition;

    protected override void OnLateUpdate() => Transform.LocalPosition = newPosition;
}
