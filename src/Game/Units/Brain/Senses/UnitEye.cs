using Engine.Physics;

namespace Korvath;

/// <summary>A point on a unit's body that looks along its forward axis.</summary>
public class UnitEye : Component
{
    /// <summary>So near one is felt, unless a wall is between.</summary>
    private const float Feel = 1;

    /// <summary>From the middle of who is felt to his face: what is lower than that is no wall.</summary>
    private const float Face = 0.5f;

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
        var start = FindStart();
        foreach (var collider in _colliders)
            if (MiddleOf(collider) is var middle && IsInView(middle - start) && (IsHit(collider, start, middle) || IsFelt(enemy.Transform.Position, start)))
                return true;
        return false;
    }

    /// <summary>Above its feet: who leans against a wall has his eyes in it, and would see through; who leans over his prey has them behind it, and would never see it.</summary>
    private Vector3 FindStart() =>
        GetComponentAbove<Unit>() is { } unit ? unit.Transform.Position with { Y = Transform.Position.Y } : Transform.Position;

    /// <summary>Who crouches isn't where he would be standing.</summary>
    private static Vector3 MiddleOf(Collider collider) => collider.Transform.Point(collider.Center);

    private bool IsInView(Vector3 way) =>
        way.Length() <= viewDistance && Turn.Between(Transform.Forward with { Y = 0 }, way with { Y = 0 }) <= viewAngle / 2;

    private bool IsHit(Collider collider, Vector3 start, Vector3 middle) =>
        Physics.Ray(start, middle - start, out var hit, viewDistance, _ignoreLayers) && hit.Collider == collider;

    private bool IsFelt(Vector3 enemy, Vector3 start)
    {
        var face = enemy + Vector3.UnitY * Face;
        return Vector3.Distance(Transform.Position, enemy) < Feel && !Physics.IsBlocked(start with { Y = Math.Max(start.Y, face.Y) }, face, GameLayers.Solid);
    }
}
