using Engine.Physics;

namespace Korvath;

/// <summary>A thing of a run that lies in the world. It flies to whoever looks at it, and is used where he touches it.</summary>
public partial class RoguelikeLoot : AbstractPoolObject
{
    private const float SightAngle = 60;
    private const float Nearest = 1.5f;

    /// <summary>From the player's middle down to his feet.</summary>
    private const float Feet = 1.2f;

    [Optional, OnSameElement] public RigidBody? rb;

    /// <summary>Switch it off after spawning if the thing is to stay where it lies.</summary>
    [RunTime] public bool isMagnet = true;

    protected RoguelikeAbstractLootData? lootData;
    protected AbstractGroupPumping? pumping;

    private Transform? _player;
    private float _speed;

    /// <summary>Says what it is, as soon as the pool has given it out.</summary>
    public virtual void Init(RoguelikeAbstractLootData? loot, AbstractGroupPumping? pumping)
    {
        (lootData, this.pumping) = (loot, pumping);
        _player = PlayerHealthController.Instance.OrNone()?.Transform;
        _speed = GameplayManager.gameSettings.lootMagnetSpeed * Chance.Range(0.3f, 0.6f);
    }

    public void SetMagnet(bool value) => isMagnet = value;

    public override void Spawn(Vector3 position, Quaternion rotation)
    {
        base.Spawn(position, rotation);
        isMagnet = true;
    }

    protected override void OnFixedUpdate()
    {
        if (!isMagnet || !_player.Exists())
            return;
        var way = _player.Position - Vector3.UnitY * Feet - Transform.Position;
        var distance = way.Length();
        if (distance > Nearest && distance < GameplayManager.gameSettings.zombieLootMagnetDistance && RoguelikeLootWeaponManager.CheckPlayerLookAt(Transform, SightAngle))
            rb.OrNone()?.MoveTo(Transform.Position + way / distance * _speed * Time.FixedStep);
    }

    protected override void OnEntered(Collider other)
    {
        if (!isActive || !other.IsPlayer() || !RoguelikeManager.IsRoguelikeNow) // it may reach him as he leaves
            return;
        lootData?.OnUse(pumping);
        Despawn();
    }
}
