namespace Korvath;

/// <summary>What stays for a moment where something was hit: dust, sparks, a hole.</summary>
public class ImpactScript : AbstractPoolObject
{
    private const float Slack = 0.001f;

    public float despawnTimer = 10;
    public SoundReference impactSoundEvent;
    public bool usesBulletHole;
    [Optional] public Transform? bulletHoleSprite;

    private Vector3 _holeScale;
    private Transform? _surface;
    private Vector3 _spot;
    private Quaternion _turn;

    /// <summary>The hole goes and turns with this: a door slides away, a target falls over, a plank breaks.</summary>
    public void StayOn(Transform surface) =>
        (_surface, _spot, _turn) = (surface, surface.InversePoint(Transform.Position), Quaternion.Inverse(surface.Rotation) * Transform.Rotation);

    public override void Spawn(Vector3 position, Quaternion rotation)
    {
        _surface = null;
        if (usesBulletHole && bulletHoleSprite.Exists())
            bulletHoleSprite.LocalScale = _holeScale * Chance.Range(0.9f, 1.1f);
        base.Spawn(position, rotation);
        if (!impactSoundEvent.IsEmpty)
            Sounds.Play(impactSoundEvent, GameObject);
        Despawn(despawnTimer);
    }

    /// <summary>All that moves has moved by now: a frame earlier the hole would lag behind it.</summary>
    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (_surface is null || !bulletHoleSprite.Exists())
            return;
        if (!_surface.Exists() || !_surface.GameObject.IsActive)
            (_surface, bulletHoleSprite.LocalScale) = (null, Vector3.Zero); // its dust stays
        else
            Move(Vector3.Transform(_spot, _surface.Drawn), _surface.Rotation * _turn);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _holeScale = bulletHoleSprite.OrNone()?.LocalScale ?? Vector3.One;
    }

    private void Move(Vector3 place, Quaternion turn)
    {
        if (Vector3.Distance(place, Transform.Position) > Slack || Vector3.Distance(Vector3.Transform(Vector3.UnitZ, turn), Transform.Forward) > Slack)
            Transform.Place(place, turn);
    }
}
