namespace Korvath;

/// <summary>Spare: clips keep to the joints that they name. Pins its object to angles within its parent, whatever animations do.</summary>
public class SetLocalRotationZero : Component
{
    public Vector3 newRotation;

    protected override void OnLateUpdate() => Transform.LocalAngles = newRotation;
}
