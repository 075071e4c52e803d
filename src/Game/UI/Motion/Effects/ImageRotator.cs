namespace Korvath;

/// <summary>Turns its element by a hundredth of the speed in each frame.</summary>
public class ImageRotator : Component
{
    public float speed;

    protected override void OnUpdate() => Transform.Rotate(new Vector3(0, 0, speed / 100));
}
