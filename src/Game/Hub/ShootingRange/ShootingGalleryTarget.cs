namespace Korvath;

/// <summary>A target of the range that slides along its rail, also while it lies.</summary>
public class ShootingGalleryTarget : TargetDamage
{
    private const float Near = 0.01f;

    /// <summary>Lets weapons that fire by themselves see it: fingers have no other trigger.</summary>
    [Optional, OnSameElement] public AimTargetObject aimTarget;

    private Vector3 _targetPoint;
    private float _speed;

    /// <summary>It is on its way.</summary>
    public bool active { get; private set; }

    public void Activate()
    {
        active = true;
        GameObject.SetActive(true);
    }

    /// <summary>It stands again when it is next sent.</summary>
    public override void Deactivate()
    {
        active = false;
        GameObject.SetActive(false);
    }

    public void SetStartPoint(Vector3 point) => Transform.Position = point;

    public void SetTargetPoint(Vector3 point) => _targetPoint = point;

    public void SetSpeed(float speed) => _speed = speed;

    protected override void OnStarted()
    {
        if (col.Exists())
            aimTarget.OrNone()?.Init([.. col.Colliders]);
    }

    protected override void OnUpdate()
    {
        if (!active)
            return;
        var way = _targetPoint - Transform.Position;
        var step = _speed * Time.Delta;
        if (way.Length() <= step + Near)
            Deactivate();
        else
            Transform.Position += Vector3.Normalize(way) * step;
    }
}
