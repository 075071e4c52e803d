using System.Runtime.CompilerServices;
using Engine.Physics;

namespace Engine.Rendering;

internal struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public Vector4 Colour;
    public float Age;
    public float Life;
    public float Size;

    /// <summary>Degrees about the line of sight, or about <see cref="Axis"/> for a solid.</summary>
    public float Angle;
    public float Spin;
    public Vector3 Axis;

    /// <summary>Its own turn; none for a picture that faces the camera.</summary>
    public Quaternion? Facing;

    public MetColliders Met;
}

/// <summary>The colliders that a particle has reported; the oldest gives way when there are many.</summary>
[InlineArray(Count)]
internal struct MetColliders
{
    private const int Count = 4;

    private Collider? _first;

    public bool Add(Collider collider)
    {
        for (var i = 0; i < Count; i++)
            if (ReferenceEquals(this[i], collider))
                return false;
        for (var i = Count - 1; i > 0; i--)
            this[i] = this[i - 1];
        this[0] = collider;
        return true;
    }
}
