using Engine.Scenes;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>What solid colliders touch that code or animation moves. They are swept from their last place, since a missile covers half a metre in between.</summary>
internal sealed class TouchList(ColliderSet colliders) : PairList(colliders)
{
    /// <summary>Whatever goes farther in a step was placed, not moved.</summary>
    private const float LongestSweep = 5;

    /// <summary>Called after all lists have seen the changed colliders.</summary>
    public void Remember()
    {
        foreach (var collider in Colliders.Changed)
            if (collider.Role == ColliderRole.Standing)
                collider.LastCenter = collider.Stand!.Data.Position;
    }

    protected override bool IsSeeker(Collider collider) =>
        collider.Role == ColliderRole.Standing && collider is not Mover
        && Back(collider).LengthSquared() is > 1e-10f and < LongestSweep * LongestSweep;

    protected override void FindNear(Collider collider, ShapeSink sink)
    {
        var back = Back(collider);
        var now = collider.Shape.GetBounds();
        Colliders.Solids.Query(ref sink, new JBoundingBox(Vector3.Min(now.Min, now.Min + back), Vector3.Max(now.Max, now.Max + back)));
    }

    protected override bool Meet(Collider collider, Collider other, ref Vector3 point, ref Vector3 normal)
    {
        if (!Layers.Touched(collider.Layer).Contains(other.Layer))
            return false;
        var isOver = collider.Shape.Overlaps(other.Shape);
        if (other.Carrier is { } carrier && isOver)
        {
            carrier.Wake(); // the solver sees this contact, but not while the body sleeps
            return false;
        }
        if (!collider.Shape.SweepFrom(Back(collider), other.Shape, out var touched, out var towards, out var fraction) || fraction > 1)
            return isOver;
        (point, normal) = (touched, -(Vector3)towards);
        return true;
    }

    protected override void OnBegun(Pair pair, CallList calls) => calls.AddContact(pair.First, pair.Second, pair.Point, pair.Normal);

    protected override void OnGoesOn(Pair pair, CallList calls) { }

    protected override void OnEnded(Pair pair, CallList calls) { }

    private static Vector3 Back(Collider collider) => collider.LastCenter - (Vector3)collider.Stand!.Data.Position;
}
