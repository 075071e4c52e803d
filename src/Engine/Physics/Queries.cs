using Engine.Scenes;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>Searches the physics world. Everything that has moved in this frame is met where it stands now.</summary>
internal sealed class Queries
{
    private readonly ColliderSet _colliders;
    private readonly DynamicTree.RayCastFilterPre _isMetByRay;
    private readonly DynamicTree.RayCastFilterPost _isFirst;
    private readonly DynamicTree.RayCastFilterPost _note;
    private readonly DynamicTree.SweepCastFilterPre _isMetBySweep;
    private readonly List<ColliderShape> _near = [];

    private LayerMask _layers;
    private Vector3 _from;
    private Vector3 _direction;
    private List<RayHit>? _hits;

    public Queries(ColliderSet colliders)
    {
        _colliders = colliders;
        _isMetByRay = IsMet;
        _isMetBySweep = IsMet;
        _isFirst = static hit => !StartsInside(hit);
        _note = Note;
    }

    public bool Ray(Vector3 from, Vector3 direction, float length, LayerMask layers, bool volumes, out RayHit hit)
    {
        hit = default;
        if (!Begin(from, ref direction, length, layers))
            return false;
        var isHit = Ray(_colliders.Solids, ref length, ref hit);
        if (volumes)
            isHit |= Ray(_colliders.Volumes, ref length, ref hit);
        return isHit;
    }

    public void RayAll(Vector3 from, Vector3 direction, float length, LayerMask layers, bool volumes, List<RayHit> hits)
    {
        hits.Clear();
        if (!Begin(from, ref direction, length, layers))
            return;
        _hits = hits;
        _colliders.Solids.RayCast(from, direction, length, _isMetByRay, _note, out _, out _, out _);
        if (volumes)
            _colliders.Volumes.RayCast(from, direction, length, _isMetByRay, _note, out _, out _, out _);
        _hits = null;
        hits.Sort(static (a, b) => a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : a.Collider.Serial.CompareTo(b.Collider.Serial));
    }

    public bool SweepSphere(Vector3 from, float radius, Vector3 direction, float length, LayerMask layers, bool volumes, out RayHit hit)
    {
        hit = default;
        if (!Begin(from, ref direction, length, layers) || !(radius > 0))
            return false;
        var isHit = Sweep(_colliders.Solids, radius, ref length, ref hit);
        if (volumes && length > 0)
            isHit |= Sweep(_colliders.Volumes, radius, ref length, ref hit);
        return isHit;
    }

    public void Overlap<T>(in T form, Vector3 center, Quaternion rotation, Vector3 reach, LayerMask layers, bool volumes, List<Collider> found) where T : ISupportMappable
    {
        found.Clear();
        if (!float.IsFinite(center.X + center.Y + center.Z))
            return;
        _colliders.Update();
        _near.Clear();
        var sink = new ShapeSink(_near);
        var box = new JBoundingBox(center - reach, center + reach);
        _colliders.Solids.Query(ref sink, box);
        if (volumes)
            _colliders.Volumes.Query(ref sink, box);
        _layers = layers;
        foreach (var shape in _near)
            if (IsMet(shape) && shape.Overlaps(form, center, rotation))
                found.Add(shape.Collider);
        found.Sort(static (a, b) => a.Serial.CompareTo(b.Serial));
    }

    private bool Begin(Vector3 from, ref Vector3 direction, float length, LayerMask layers)
    {
        var size = direction.Length();
        if (!(size > 0) || !float.IsFinite(size) || !float.IsFinite(from.X + from.Y + from.Z) || !(length >= 0))
            return false;
        direction /= size;
        (_from, _direction, _layers) = (from, direction, layers);
        _colliders.Update();
        return true;
    }

    private bool Ray(DynamicTree tree, ref float length, ref RayHit hit)
    {
        if (!tree.RayCast(_from, _direction, length, _isMetByRay, _isFirst, out var shape, out var normal, out var distance))
            return false;
        length = distance;
        hit = new RayHit(_from + _direction * distance, normal, distance, ((ColliderShape)shape!).Collider);
        return true;
    }

    private bool Sweep(DynamicTree tree, float radius, ref float length, ref RayHit hit)
    {
        if (!tree.SweepCastSphere(radius, _from, _direction, length, _isMetBySweep, null, out var shape, out _, out var point, out var normal, out var distance))
            return false;
        length = distance;
        var collider = ((ColliderShape)shape!).Collider;
        hit = distance > 0
            ? new RayHit(point, -normal, distance, collider)
            : new RayHit(collider.ClosestPoint(_from), -_direction, 0, collider);
        return true;
    }

    private bool Note(DynamicTree.RayCastResult hit)
    {
        if (!StartsInside(hit))
            _hits!.Add(new RayHit(_from + _direction * hit.Lambda, hit.Normal, hit.Lambda, ((ColliderShape)hit.Entity!).Collider));
        return false; // the search goes on to all others
    }

    /// <summary>A ray that begins in a shape hits it at once and without a normal.</summary>
    private static bool StartsInside(in DynamicTree.RayCastResult hit) => hit.Lambda <= 0 && hit.Normal == JVector.Zero;

    private bool IsMet(IDynamicTreeProxy shape)
    {
        var collider = ((ColliderShape)shape).Collider;
        return _layers.Contains(collider.Layer) && !collider.IsDoomed;
    }
}
