using Engine.Scenes;
using Jitter2.Collision;

namespace Engine.Physics;

/// <summary>Rays, sweeps and overlaps. Volumes are passed unless asked for; without layers all are met but Trigger, UI and FirstPerson.</summary>
public static class Physics
{
    /// <summary>Earth's pull, in metres a second squared.</summary>
    public static readonly Vector3 Gravity = new(0, -9.81f, 0);

    private static Queries Queries => PhysicsSystem.Current.Queries;

    /// <summary>The first thing a ray meets. It doesn't hit the collider in which it starts.</summary>
    public static bool Ray(Vector3 from, Vector3 direction, out RayHit hit, float length = float.PositiveInfinity, LayerMask? layers = null, bool volumes = false) =>
        Queries.Ray(from, direction, length, layers ?? Layers.Seen, volumes, out hit);

    /// <summary>Whether anything solid lies between two points.</summary>
    public static bool IsBlocked(Vector3 from, Vector3 to, LayerMask? layers = null) =>
        Ray(from, to - from, out _, Vector3.Distance(from, to), layers);

    /// <summary>All that a ray meets, nearest first. The list is emptied before; the count comes back.</summary>
    public static int RayAll(Vector3 from, Vector3 direction, List<RayHit> hits, float length = float.PositiveInfinity, LayerMask? layers = null, bool volumes = false)
    {
        Queries.RayAll(from, direction, length, layers ?? Layers.Seen, volumes, hits);
        return hits.Count;
    }

    /// <summary>The first thing a moving sphere meets. What overlaps it at the start counts, at distance 0.</summary>
    public static bool SweepSphere(Vector3 from, float radius, Vector3 direction, out RayHit hit, float length = float.PositiveInfinity, LayerMask? layers = null, bool volumes = false) =>
        Queries.SweepSphere(from, radius, direction, length, layers ?? Layers.Seen, volumes, out hit);

    /// <summary>Each collider that touches a sphere, once, oldest first. The list is emptied before; the count comes back.</summary>
    public static int OverlapSphere(Vector3 center, float radius, List<Collider> found, LayerMask? layers = null, bool volumes = false)
    {
        found.Clear();
        if (radius > 0)
            Queries.Overlap(SupportPrimitives.CreateSphere(radius), center, Quaternion.Identity, new Vector3(radius), layers ?? Layers.Seen, volumes, found);
        return found.Count;
    }

    /// <summary>Each collider that touches a box, once, oldest first. The list is emptied before; the count comes back.</summary>
    public static int OverlapBox(Vector3 center, Vector3 size, Quaternion rotation, List<Collider> found, LayerMask? layers = null, bool volumes = false)
    {
        found.Clear();
        var half = Vector3.Abs(size) / 2;
        if (half is { X: > 0, Y: > 0, Z: > 0 })
            Queries.Overlap(SupportPrimitives.CreateBox(half), center, rotation, new Vector3(half.Length()), layers ?? Layers.Seen, volumes, found);
        return found.Count;
    }

    /// <summary>The standing colliders at or below an object: without a rigid body, not marked as moving, no volumes.</summary>
    public static void FindStanding(Transform root, LayerMask layers, List<Collider> found)
    {
        found.Clear();
        root.GameObject.GetComponentsBelow(found);
        found.RemoveAll(collider =>
            !collider.IsActiveAndEnabled || collider.IsVolume || collider.Moves || collider is Mover || collider.Body.Exists() || !layers.Contains(collider.GameObject.Layer));
    }
}
