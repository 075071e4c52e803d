/*
 * Keeps the pairs in which at least one side is a volume that notices the other's layer, and
 * passes their beginning, stay and end to the CallList as PairList finds them.
 */
using Engine.Scenes;

namespace Engine.Physics;

/// <summary>Which volumes overlap what. The solver knows no volumes.</summary>
internal sealed class OverlapList(ColliderSet colliders) : PairList(colliders)
{
    protected override bool IsSeeker(Collider collider) => true;

    protected override void FindNear(Collider collider, ShapeSink sink)
    {
        var box = collider.Shape.WorldBoundingBox;
        // Volumes are sought for each collider, solids only for a volume, since two solids can't
        // pair up here.
        Colliders.Volumes.Query(ref sink, box);
        if (collider.IsVolume)
            Colliders.Solids.Query(ref sink, box);
    }

    /// <summary>
    /// Noticing by one side is enough; asking the layers first spares the shape test.
    /// </summary>
    protected override bool Meet(Collider collider, Collider other, ref Vector3 point, ref Vector3 normal) =>
        (Notices(collider, other) || Notices(other, collider)) && collider.Shape.Overlaps(other.Shape);

    protected override void OnBegun(Pair pair, CallList calls) => calls.AddEntered(pair);

    protected override void OnGoesOn(Pair pair, CallList calls) => calls.AddInside(pair);

    protected override void OnEnded(Pair pair, CallList calls) => calls.AddLeft(pair);

    private static bool Notices(Collider volume, Collider other) =>
        volume.IsVolume && Layers.Noticed(volume.Layer).Contains(other.Layer);
}
