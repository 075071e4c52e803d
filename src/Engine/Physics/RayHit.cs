using Engine.Scenes;

namespace Engine.Physics;

/// <summary>What a ray or sweep met.</summary>
public readonly record struct RayHit(Vector3 Point, Vector3 Normal, float Distance, Collider Collider)
{
    /// <summary>The object that carries the collider.</summary>
    public GameObject GameObject => Collider.GameObject;

    public Transform Transform => Collider.Transform;

    /// <summary>The rigid body the collider belongs to, or none.</summary>
    public RigidBody? Body => Collider.Body;
}
