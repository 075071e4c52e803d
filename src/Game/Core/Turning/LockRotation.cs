namespace Korvath;

/// <summary>Spare: whatever faces the player has a <see cref="CameraBillboard"/>. Keeps its object turned as it is, whatever carries it.</summary>
public class LockRotation : Component
{
    public Vector3 targetEulerAngles;
    public bool isLocalRotation;

    protected override void OnUpdate()
    {
        if (isLocalRotation)
            Transform.LocalAngles = targetEulerAngles;
        else
            Transform.Angles = targetEulerAngles;
    }
}
