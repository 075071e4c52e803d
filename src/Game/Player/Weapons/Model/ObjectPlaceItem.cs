namespace Korvath;

/// <summary>How a weapon's model stands where it is looked at, against how it would fill that place by itself.</summary>
public class ObjectPlaceItem : Component
{
    public Vector3 targetLocalPosition;
    public Vector3 targetLocalEulerAngles;
    public Vector3 targetLocalScale = Vector3.One;
}
