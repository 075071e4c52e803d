using Engine.Scenes;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>What stands around a mover, and how far its capsule can go between.</summary>
internal sealed class MoverSpace(Mover mover)
{
    /// <summary>The capsule keeps this distance to everything, so that no move starts inside something.</summary>
    public const float Skin = 0.01f;

    /// <summary>Metres beside a way within which something could still be touched on it.</summary>
    private const float Beside = 0.1f;

    private SupportPrimitives.Capsule _capsule;
    private SupportPrimitives.Capsule _core;
    private float _rind;
    private Vector3 _size;

    /// <summary>All that can stop the mover within the reach of the last look.</summary>
    public List<ColliderShape> Near { get; } = [];

    /// <summary>From the middle of the capsule down to its foot.</summary>
    public float FootDepth { get; private set; }

    public void Look(Vector3 place, float reach)
    {
        var form = mover.Shape.Extents;
        _rind = form.X * 0.7f;
        _capsule = SupportPrimitives.CreateCapsule(form.X, form.Y - form.X);
        _core = SupportPrimitives.CreateCapsule(form.X - _rind, form.Y - form.X);
        FootDepth = form.Y;
        _size = form;

        Near.Clear();
        var sink = new ShapeSink(Near);
        var size = form + new Vector3(reach + 2 * Skin);
        PhysicsSystem.Current.Colliders.Solids.Query(ref sink, new JBoundingBox(place - size, place + size));
        var stopping = Layers.Touched(mover.Layer) & (int)Layers.StopsMovers;
        for (var i = Near.Count - 1; i >= 0; i--)
            if (!IsStopping(Near[i].Collider, stopping))
                Near.RemoveAt(i);
        Near.Sort(static (a, b) => a.Collider.Serial.CompareTo(b.Collider.Serial)); // of two that are met at once the first counts, and the world lists them in another order in each process
    }

    private bool IsStopping(Collider other, LayerMask stopping) =>
        stopping.Contains(other.Layer) && !other.IsDoomed && !mover.Transform.IsAboveOrSame(other.Transform);

    /// <summary>Nothing but the living is in the way.</summary>
    public bool IsFree(Vector3 place, Vector3 way) => !Meet(place, way, out _, isPastLiving: true);

    /// <summary>The share of a way that is free of all but one shape.</summary>
    public float FreeShare(Vector3 place, Vector3 by, ColliderShape? except) =>
        Meet(place, by, out var obstacle, except) ? obstacle.Way / by.Length() : 1;

    /// <summary>The first obstacle on a way. What the capsule already touches counts only if the way leads deeper into it.</summary>
    public bool Meet(Vector3 place, Vector3 by, out MoverObstacle first, ColliderShape? except = null, bool isPastLiving = false)
    {
        first = default;
        var length = by.Length();
        if (length < 1e-6f)
            return false;
        var direction = by / length;
        var nearest = length;
        var margin = _size + new Vector3(Beside);
        var span = new JBoundingBox(Vector3.Min(place, place + by) - margin, Vector3.Max(place, place + by) + margin);
        foreach (var shape in Near)
        {
            if (shape == except || JBoundingBox.Disjoint(span, shape.WorldBoundingBox) || isPastLiving && shape.Collider.IsLiving)
                continue;
            if (!shape.Sweep(_capsule, place, JQuaternion.Identity, direction, out var point, out var normal, out var way) || way > length + 1)
                continue;
            if (way <= 0 && !FindSurface(shape, place, out point, out normal, out _))
                continue;
            var against = Vector3.Dot(direction, normal);
            if (against < 1e-4f)
                continue;
            way = Math.Max(0, way - Skin / against);
            if (way >= nearest)
                continue;
            nearest = way;
            first = new MoverObstacle(shape, point, -(Vector3)normal, way);
        }
        return first.Shape is not null;
    }

    /// <summary>Another solid lies on this point of a shape's surface and is too high to step onto, so nobody stands there.</summary>
    public bool IsCovered(Vector3 point, ColliderShape ground)
    {
        foreach (var shape in Near)
            if (shape != ground && !shape.Collider.IsLiving && shape.WorldBoundingBox.Max.Y > point.Y + mover.StepHeight
                && shape.Overlaps(SupportPrimitives.CreateSphere(0.005f), point, JQuaternion.Identity))
                return true;
        return false;
    }

    /// <summary>The nearest point of a shape that the capsule touches or overlaps. Its core stays clear of the surface where the whole doesn't.</summary>
    public bool FindSurface(ColliderShape shape, Vector3 place, out JVector point, out JVector normal, out float distance)
    {
        if (shape.Distance(_core, place, out _, out point, out normal, out distance))
        {
            distance -= _rind;
            return true;
        }
        var isDeep = shape.Depth(_capsule, place, out point, out normal, out var depth);
        distance = -depth;
        return isDeep;
    }
}

/// <summary>Something in the way, after so many metres. The normal points from it to the mover.</summary>
internal readonly record struct MoverObstacle(ColliderShape Shape, Vector3 Point, Vector3 Normal, float Way);
