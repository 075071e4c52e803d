namespace Korvath;

/// <summary>Turns a picture of the interface steadily, also while the game stands still.</summary>
public class ImageRotator : Component
{
    /// <summary>Degrees a second.</summary>
    public float speed;

    protected override void OnUpdate() => Transform.Rotate(new Vector3(0, 0, speed * Time.RealDelta));
}
