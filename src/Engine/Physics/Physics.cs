using Engine.Scenes;

namespace Engine.Physics;

/// <summary>Rays, sweeps and overlaps. Volumes are passed unless asked for; without layers all are met but Trigger, UI and FirstPerson.</summary>
public static class Physics
{
    /// <summary>Earth's pull, in metres a second squared.</summary>
    public static readonly Vector3 Gravity = new(0, -9.81f, 0);

    private static readonly List<RayHit> Hits = [];

    /// <summary>The first thing a ray meets. It doesn't hit the collider in which it starts.</summary>
    public static bool Ray(Vector3 from, Vector3 direction, out RayHit hit, float length = float.PositiveInfinity, LayerMask? layers = null, bool volumes = false)
    {
        var any = RayAll(from, direction, Hits, length, layers, volumes) > 0;
        hit = any ? Hits[0] : default;
        return any;
    }

    /// <summary>Whether anything solid lies between two points.</summary>
    public static bool IsBlocked(Vector3 from, Vector3 to, LayerMask? layers = null) =>
        Ray(from, to - from, out _, Vector3.Distance(from, to), layers);

    /// <summary>All that a ray meets, nearest first. The list is emptied before; the count comes back.</summary>
    public static int RayAll(Vector3 from, Vector3 direction, List<RayHit> hits, float length = float.PositiveInfinity, LayerMask? layers = null, bool volumes = false)
    {
        hits.Clear();
        if (direction == Vector3.Zero)
            return 0;
        direction = Vector3.Normalize(direction);
        foreach (var component in GameObject.FindAll<Collider>())
            if (component is Collider collider && IsMet(collider, layers, volumes) && Enter(collider.Bounds, from, direction) is { } distance && distance <= length)
                hits.Add(new RayHit(from + direction * distance, -direction, distance, collider));
        hits.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        return hits.Count;
    }

    /// <summary>The first thing a moving sphere meets. What overlaps it at the start counts, at distance 0.</summary>
    public static bool SweepSphere(Vector3 from, float radius, Vector3 direction, out RayHit hit, float length = float.PositiveInfinity, LayerMask? layers = null, bool volumes = false) =>
        Ray(from - Vector3.Normalize(direction) * radius, direction, out hit, length + radius, layers, volumes);

    /// <summary>Each collider that touches a sphere, once, oldest first. The list is emptied before; the count comes back.</summary>
    public static int OverlapSphere(Vector3 center, float radius, List<Collider> found, LayerMask? layers = null, bool volumes = false)
    {
        found.Clear();
        foreach (var component in GameObject.FindAll<Collider>())
            if (component is Collider collider && IsMet(collider, layers, volumes) && Vector3.Distance(collider.ClosestPoint(center), center) <= radius)
                found.Add(collider);
        return found.Count;
    }

    /// <summary>Each collider that touches a box, once, oldest first. The list is emptied before; the count comes back.</summary>
    public static int OverlapBox(Vector3 center, Vector3 size, Quaternion rotation, List<Collider> found, LayerMask? layers = null, bool volumes = false)
    {
        found.Clear();
        var box = Box.Around(center, size);
        foreach (var component in GameObject.FindAll<Collider>())
            if (component is Collider collider && IsMet(collider, layers, volumes) && box.Overlaps(collider.Bounds))
                found.Add(collider);
        return found.Count;
    }

    /// <summary>The standing colliders at or below an object: without a rigid body, not marked as moving, no volumes.</summary>
    public static void FindStanding(Transform root, LayerMask layers, List<Collider> found)
    {
        found.Clear();
        root.GameObject.GetComponentsBelow(found);
        found.RemoveAll(collider => !collider.IsActiveAndEnabled || collider.IsVolume || collider.Moves || collider is Mover || collider.Body.Exists() || !layers.Contains(collider.GameObject.Layer));
    }

    private static bool IsMet(Collider collider, LayerMask? layers, bool volumes) =>
        collider.Enabled && !collider.IsDoomed && (volumes || !collider.IsVolume) && (layers ?? LayerMask.Solid).Contains(collider.GameObject.Layer);

    private static float? Enter(in Box box, Vector3 from, Vector3 direction)
    {
        if (box.Contains(from))
            return null;
        var a = (box.Min - from) / direction;
        var b = (box.Max - from) / direction;
        var (near, far) = (Vector3.Min(a, b), Vector3.Max(a, b));
        var enter = Math.Max(near.X, Math.Max(near.Y, near.Z));
        return enter >= 0 && enter <= Math.Min(far.X, Math.Min(far.Y, far.Z)) ? enter : null;
    }
}
