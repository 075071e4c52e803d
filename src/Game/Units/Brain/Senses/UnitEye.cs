using Engine.Physics;

namespace Korvath;

/// <summary>A point on a unit's body that looks along its forward axis.</summary>
public class UnitEye : Component
{
    /// <summary>So near one is felt, even behind a wall.</summary>
    private const float Feel = 1;

    public float viewDistance = 3;
    public float viewAngle = 90;

    private readonly List<Collider> _colliders = [];

    /// <summary>What its rays can hit, despite the name.</summary>
    private LayerMask _ignoreLayers;

    public void Init(float viewDistance, float viewAngle)
    {
        this.viewDistance = viewDistance;
        this.viewAngle = viewAngle;
        _ignoreLayers = Resources.Asset<TricksData>("Data/Units/Player/TricksData")?.layerMask ?? LayerMask.None;
    }

    public bool IsSeeEnemy(GameObject? enemy)
    {
        if (!enemy.Exists())
            return false;
        _colliders.Clear();
        enemy.GetComponentsBelow(_colliders);
        foreach (var collider in _colliders)
            if (MiddleOf(collider) is var middle && IsInView(middle) && (IsHit(collider, middle) || Vector3.Distance(Transform.Position, enemy.Transform.Position) < Feel))
                return true;
        return false;
    }

    /// <summary>Who crouches isn't where he would be standing.</summary>
    private static Vector3 MiddleOf(Collider collider) => collider.Transform.Point(collider.Center);

    private bool IsInView(Vector3 point)
    {
        var way = point - Transform.Position;
        return way.Length() <= viewDistance && Turn.Between(Transform.Forward with { Y = 0 }, way with { Y = 0 }) <= viewAngle / 2;
    }

    /// <summary>Looks from above its feet: who leans against a wall has his eyes in it, and would see through.</summary>
    private bool IsHit(Collider collider, Vector3 middle)
    {
        var start = GetComponentAbove<Unit>() is { } unit ? unit.Transform.Position with { Y = Transform.Position.Y } : Transform.Position;
        return Physics.Ray(start, middle - start, out var hit, viewDistance, _ignoreLayers) && hit.Collider == collider;
    }
}
