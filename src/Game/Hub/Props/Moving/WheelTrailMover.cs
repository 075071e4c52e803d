namespace Korvath;

/// <summary>Spare: clips move what moves in films. Runs from one place to another whenever it is shown, such as the fire behind a wheel.</summary>
public class WheelTrailMover : Component
{
    public Vector3 startLocalPosition;
    public Vector3 targetLocalPosition;
    public float moveTime = 1;

    protected override void OnEnabled()
    {
        Tween.CancelAll(GameObject);
        Transform.LocalPosition = startLocalPosition;
        Tween.LocalMove(GameObject, targetLocalPosition, moveTime);
    }
}
