using Engine.Physics;
using Engine.Rendering;

namespace GiantChicken;

/// <summary>An egg in pieces, which fly apart and are put together again.</summary>
public class GiantChickenEggExplosion : Component
{
    /// <summary>Metres a second, away from the egg's middle.</summary>
    public float explosionForce = 10;

    /// <summary>Radians a second.</summary>
    public float torqueForce = 90;

    /// <summary>The pieces lie below it.</summary>
    public GameObject shards;

    [OnSameElement] public SoundEmitter burst;

    private readonly List<StoredTransform> _shardTransforms = [];
    private ParticleSystem? explosionParticleSystem;

    public void SetRendering(bool isShown)
    {
        foreach (var shard in _shardTransforms)
            foreach (var renderer in shard.transform.GameObject.GetComponentsBelow<Renderer>())
                renderer.Enabled = isShown;
    }

    public void ReturnShards()
    {
        foreach (var shard in _shardTransforms)
        {
            shard.transform.GetComponent<RigidBody>()!.IsKinematic = true;
            shard.transform.LocalPosition = shard.StoredPosition;
            shard.transform.LocalRotation = shard.StoredRotation;
        }
        explosionParticleSystem.OrNone()?.Stop();
    }

    public void Explode()
    {
        foreach (var shard in _shardTransforms)
        {
            var body = shard.transform.GetComponent<RigidBody>()!;
            body.IsKinematic = false;
            body.Wake();
            var way = body.WorldCenterOfMass - shard.transform.Position;
            if (way != Vector3.Zero)
                body.AddVelocity(Vector3.Normalize(way) * explosionForce);
            var axis = new Vector3(Chance.Range(-1, 1), Chance.Range(-1, 1), Chance.Range(-1, 1));
            if (axis != Vector3.Zero)
                body.Spin += Vector3.Normalize(axis) * torqueForce;
        }
        explosionParticleSystem.OrNone()?.Play();
        burst.Play();
    }

    protected override void OnStarted()
    {
        foreach (var shard in shards.Transform.Children)
            _shardTransforms.Add(new StoredTransform(shard, shard.LocalPosition, shard.LocalRotation));
        SetRendering(false);
        explosionParticleSystem = GetComponentBelow<ParticleSystem>(withHidden: true);
    }
}
