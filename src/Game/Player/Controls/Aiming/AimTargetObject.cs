using Engine.Physics;
using Engine.Rendering;

namespace Korvath;

/// <summary>Something the player can aim at. It knows whether his eye sees it and where it stands on the screen.</summary>
public partial class AimTargetObject : Component
{
    private const float UpdateTime = 0.2f;
    private const float FarthestSight = 300;
    /// <summary>So near, nothing stands between.</summary>
    private const float Touching = 1;

    /// <summary>Active targets, in the order of their activation.</summary>
    public static readonly List<AimTargetObject> all = [];

    private static readonly LayerMask Blocking = LayerMask.Of(GameLayers.Default, GameLayers.IgnoreBullet, GameLayers.Destructible);

    [RunTime] public List<Collider> targetColliders = [];
    /// <summary>Half the side of the square of a target without colliders, in canvas units.</summary>
    public float board = 50;

    private float _timer;
    private bool _isSeePlayer;

    public AimTargetObject() => canvasItem = new AimTargetCanvasItem(this);

    public AimTargetCanvasItem canvasItem { get; }

    public bool isZooming { get; private set; }

    public void Init(List<Collider> colliders) => targetColliders = colliders;

    public bool IsValid() => targetColliders.Count > 0;

    public void SetZooming(bool zooming) => isZooming = zooming;

    /// <summary>Measures the target's outline on the screen anew.</summary>
    public void UpdateProjectionItem(Camera? eye) => canvasItem.SetBasicValues(GetBounds(eye));

    /// <summary>The outline in units of the HUD's canvas, seen from the crosshair, as far as it is in view: who stands close shows head and chest alone.</summary>
    public AimBounds GetBounds(Camera? eye)
    {
        if (targetColliders.Count == 0)
            return new AimBounds(new Vector2(-board), new Vector2(board));
        if (!_isSeePlayer || !eye.Exists() || !IsInFront(eye))
            return default;
        var bounds = AimBounds.None;
        foreach (var collider in targetColliders)
        {
            if (!collider.Exists() || !collider.Enabled)
                continue;
            var box = collider.Bounds;
            for (var corner = 0; corner < 8; corner++)
                if (eye.WorldToViewport(CornerOf(box, corner)) is { Z: > 0 } seen)
                    bounds = bounds.With(ToCanvas(Vector2.Clamp(new Vector2(seen.X, seen.Y), Vector2.Zero, Vector2.One)));
        }
        return bounds == AimBounds.None ? default : bounds;
    }

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    protected override void OnFixedUpdate()
    {
        _timer -= Time.FixedStep;
        if (_timer >= 0)
            return;
        _timer = UpdateTime;
        _isSeePlayer = Camera.Main is { } eye && IsSeenFrom(eye.Transform.Position);
    }

    private bool IsSeenFrom(Vector3 eye)
    {
        foreach (var collider in targetColliders)
            if (collider.Exists() && collider.Enabled && IsSeen(eye, collider.Bounds.Center))
                return true;
        return false;
    }

    private static bool IsSeen(Vector3 eye, Vector3 centre)
    {
        var distance = Vector3.Distance(eye, centre);
        if (distance > FarthestSight)
            return false;
        return distance < Touching
            || Physics.Ray(eye, centre - eye, out var hit, FarthestSight, Blocking) && hit.GameObject.Tag is "Enemy" or "EnemyHead" or "EnemyLimb" or "DestructibleObject";
    }

    private bool IsInFront(Camera eye) => Vector3.Dot(Transform.Position - eye.Transform.Position, eye.Transform.Forward) >= 0;

    private static Vector2 ToCanvas(Vector2 viewport)
    {
        var canvas = GameGUIManager.Instance.OrNone()?.mainCanvas.OrNone()?.Rect;
        return (viewport - (canvas?.Pivot ?? new Vector2(0.5f))) * (canvas?.Size ?? FP_Lookpad.ReferenceScreen);
    }

    private static Vector3 CornerOf(in Box box, int corner) => new(
        (corner & 1) == 0 ? box.Min.X : box.Max.X,
        (corner & 2) == 0 ? box.Min.Y : box.Max.Y,
        (corner & 4) == 0 ? box.Min.Z : box.Max.Z);
}
