using Engine.Physics;

namespace Korvath;

/// <summary>An empty cartridge that flies out of a weapon, clinks and lies about for a while.</summary>
public class CasingScript : AbstractPoolObject
{
    /// <summary>Touching these makes no sound.</summary>
    public List<string> ignoreLayers = ["Player", "Items"];
    public bool useSoundPlayLimit;
    public int soundPlayLimitCount = 1;
    public bool useRigidbodyForce = true;
    public bool SawnOffShotgunCasing;
    public float minimumXForce;
    public float maximumXForce;
    public float minimumYForce;
    public float maximumYForce;
    public float minimumRotation;
    public float maximumRotation;
    public float despawnTime = 3;
    public SoundReference casingSoundEvent;

    private readonly SoundEventItem _casingSound = new();
    private RigidBody? _body;
    private int _soundPlayCount;

    public override void Spawn(Vector3 position, Quaternion rotation)
    {
        base.Spawn(position, rotation);
        if (useRigidbodyForce && _body.Exists())
            Throw(_body);
        _soundPlayCount = soundPlayLimitCount;
        if (!_casingSound.IsInitialized)
            _casingSound.Init(casingSoundEvent);
        Despawn(despawnTime);
    }

    public override void Despawn()
    {
        base.Despawn();
        _casingSound.Stop(SoundStop.AtOnce);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _body = GetComponent<RigidBody>();
    }

    protected override void OnUpdate()
    {
        _casingSound.UpdateAttributes(GameObject);
        base.OnUpdate();
    }

    protected override void OnContact(Contact contact)
    {
        if (ignoreLayers.Contains(Layers.Name(contact.Other.GameObject.Layer)) || useSoundPlayLimit && _soundPlayCount <= 0)
            return;
        _casingSound.Play();
        _soundPlayCount--;
    }

    protected override void OnDestroyed()
    {
        _casingSound.Stop(SoundStop.AtOnce);
        _casingSound.Release();
    }

    private void Throw(RigidBody body)
    {
        body.Velocity = body.Spin = Vector3.Zero;
        body.AddTorque(Transform.Direction(new Vector3(Turning(), Turning(), Turning() * Time.Delta)));
        var back = SawnOffShotgunCasing ? Chance.Range(-80, -40) : 0;
        body.AddLocalForce(new Vector3(Chance.Range(minimumXForce, maximumXForce), Chance.Range(minimumYForce, maximumYForce), back));
    }

    private float Turning() => Chance.Range(minimumRotation, maximumRotation);
}
