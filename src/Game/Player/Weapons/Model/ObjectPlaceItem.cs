namespace Korvath;

/// <summary>How a weapon's model is moved, turned and scaled where a window shows it.</summary>
public class ObjectPlaceItem : Component
{
    public Vector3 targetLocalPosition;
    public Vector3 targetLocalEulerAngles;
    public Vector3 targetLocalScale = Vector3.One;
}
