using Engine.Physics;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>A collider that a particle touched for the first time.</summary>
/// <param name="Source">The effect that the particle belongs to.</param>
public readonly record struct ParticleHit(ParticleSystem Source, Collider Collider, Vector3 Point, Vector3 Normal)
{
    public GameObject GameObject => Collider.GameObject;
}
