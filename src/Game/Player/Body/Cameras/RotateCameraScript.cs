namespace Korvath;

/// <summary>Spare: pictures turn by an <see cref="ImageRotator"/>, things by their clips. Turns its object steadily about its own up axis.</summary>
public class RotateCameraScript : Component
{
    /// <summary>Degrees a second.</summary>
    public float rotationSpeed;

    protected override void OnUpdate() => Transform.Rotate(new Vector3(0, rotationSpeed * Time.Delta, 0));
}
