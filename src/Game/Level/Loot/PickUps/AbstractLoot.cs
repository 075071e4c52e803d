using Engine.Physics;

namespace Korvath;

/// <summary>Something that lies about until the player comes close. Its kind says what he gets.</summary>
public abstract class AbstractLoot : AbstractPoolObject
{
    /// <summary>Whoever is so near takes it without touching it.</summary>
    private const float Reach = 2;

    /// <summary>What goes back to its pool with it: the magnet above, if there is one.</summary>
    [RunTime] public AbstractPoolObject? root;

    /// <summary>Told when the player takes it, this once.</summary>
    [RunTime] public Action? whenTaken;

    private LootLastTime? _lootLastTime;
    private Collider? _collider;

    protected static GameplayManager? _gameManager => GameplayManager.Instance.OrNone();

    private AbstractPoolObject Thing => root.OrNone() ?? this;

    /// <summary>It lies at a place of the level or in a secret room, and a wall is before it. What the fallen drop may land anywhere, and comes all the same.</summary>
    public bool IsWalledOff => (whenTaken is not null || _lootLastTime is { secretID: not 0 }) && FP_CameraLook.Instance.OrNone()?.PlayerHead is { } head
        && Physics.IsBlocked(head.Position, Transform.Position, GameLayers.Solid);

    /// <summary>He has use for it now; else it lies there until he has.</summary>
    public virtual bool IsWanted => true;

    /// <summary>Gives it to the player. What is back in its pool is gone: places and volumes may ask twice in one step.</summary>
    public void PickUp()
    {
        if (!Thing.IsActive || !TutorialManager.IsLootPickupEnabled || !IsWanted)
            return;
        var told = whenTaken;
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.PICK_UP_ITEM);
        _lootLastTime?.OnPlayerLoot();
        OnTriggerAction();
        Thing.Despawn();
        told?.Invoke();
        if (GameplayManager.IsPlayerOnBase())
            PlayerDataManager.Save();
    }

    /// <summary>What the player gets.</summary>
    protected abstract void OnTriggerAction();

    protected override void OnCreated()
    {
        base.OnCreated();
        root = root.OrNone() ?? GetComponentAbove<MagnetLoot>(withHidden: true);
        _lootLastTime = GetComponent<LootLastTime>();
        _collider = GetComponent<Collider>();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_collider is not { Enabled: false } && PlayerHealthController.Instance.OrNone() is { } player
            && Vector3.DistanceSquared(player.Transform.Position, Transform.Position) < Reach * Reach && !IsWalledOff)
            PickUp();
    }

    protected override void OnEntered(Collider other)
    {
        if (other.IsPlayer() && !IsWalledOff)
            PickUp();
    }

    protected override void OnDisabled() => whenTaken = null;
}
