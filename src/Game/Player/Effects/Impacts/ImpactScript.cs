namespace Korvath;

/// <summary>What stays for a moment where something was hit: dust, sparks, a hole.</summary>
public class ImpactScript : AbstractPoolObject
{
    public float despawnTimer = 10;
    public SoundReference impactSoundEvent;
    public bool usesBulletHole;
    [Optional] public Transform? bulletHoleSprite;

    private Vector3 _holeScale;

    public override void Spawn(Vector3 position, Quaternion rotation)
    {
        if (usesBulletHole && bulletHoleSprite.Exists())
            bulletHoleSprite.LocalScale = _holeScale * Chance.Range(0.9f, 1.1f);
        base.Spawn(position, rotation);
        if (!impactSoundEvent.IsEmpty)
            Sounds.Play(impactSoundEvent, GameObject);
        Despawn(despawnTimer);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _holeScale = bulletHoleSprite.OrNone()?.LocalScale ?? Vector3.One;
    }
}
