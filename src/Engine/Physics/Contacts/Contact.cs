using Engine.Scenes;

namespace Engine.Physics;

/// <summary>Two solid colliders that began to touch, as seen from one of them. The normal points away from the other one's surface.</summary>
public readonly record struct Contact(Collider Own, Collider Other, Vector3 Point, Vector3 Normal);

/// <summary>A collider that a mover touched during its last move. The normal points away from its surface.</summary>
public readonly record struct MoverHit(Collider Collider, Vector3 Point, Vector3 Normal)
{
    public GameObject GameObject => Collider.GameObject;
}
