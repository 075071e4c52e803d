namespace Engine.Rendering;

/// <summary>A triangle that stands in the world. It is seen from the side to which its normal points.</summary>
/// <param name="IsClear">One looks through it, as through glass, smoke or water.</param>
public readonly record struct Face(Vector3 A, Vector3 B, Vector3 C, bool IsClear)
{
    public Vector3 Normal => Vector3.Normalize(Vector3.Cross(C - A, B - A));
}
