using Korvath;

namespace UniUnit;

/// <summary>Equipment that attacks of units use. The player's are an <see cref="AbstractWeapon"/>, those of his runs a <see cref="Korvath.Weapon"/>.</summary>
public abstract class Weapon : Equipment
{
    [RunTime] public BindableEvent onGet = new();
    [RunTime] public BindableEvent onUse = new();
    [RunTime] public BindableEvent onStopUse = new();
    [RunTime] public BindableEvent onHit = new();
    [RunTime] public Alert? onRecoil;
    [RunTime] public WeaponConfig weaponConfig = new();

    protected Vector3 _targetPos;

    private readonly List<(BindableEvent Call, System.Action Act)> _awaited = [];
    private Transform? _emitter;

    public delegate void Alert();

    /// <summary>The firing point.</summary>
    public Transform emitter
    {
        get => _emitter.OrNone() ?? (_emitter = CreateEmitter());
        set => _emitter = value;
    }

    protected UnitAnimationController Animation => _unit.animationController;

    public override void Init(Unit unit, EquipmentData data)
    {
        base.Init(unit, data);
        SetEmitter();
    }

    public override void Use()
    {
        base.Use();
        onUse.Raise();
    }

    public override void UnUse() => onStopUse.Raise();

    public virtual void Block() => _unit.animationController.OrNone()?.Defence(true);

    public virtual void Unblock() => _unit.animationController.OrNone()?.Defence(false);

    /// <summary>The marked point of the model, or else the weapon's own place.</summary>
    public virtual void SetEmitter() => SetEmitterPos(Transform.Position);

    /// <summary>A marked point of the model wins over this one.</summary>
    public virtual void SetEmitterPos(Vector3 point)
    {
        if (GetComponentBelow<BulletEmitter>() is { } marked)
            _emitter = marked.Transform;
        else
            emitter.Position = point;
    }

    public void SetTargetPos(Vector3 point) => _targetPos = point;

    public void Recoil() => onRecoil?.Invoke();

    /// <summary>The attack is over, whether it was carried out or broken off: nothing of it happens any more.</summary>
    public virtual void Cut()
    {
        foreach (var (call, act) in _awaited)
            call.Remove(act);
        _awaited.Clear();
    }

    /// <summary>What most kinds need.</summary>
    protected void TakeNumbers(EquipmentData data)
    {
        weaponConfig.minDistance = data.minAttackDistance;
        weaponConfig.maxDistance = data.maxAttackDistance;
        weaponConfig.damage = data.damage;
        weaponConfig.damageType = data.damageType;
        weaponConfig.debuff = data.debuff;
        weaponConfig.force = data.force;
        weaponConfig.damageRadius = data.damageRadius;
    }

    /// <summary>Acts when the clip makes this call. What a clip that was cut still waited for must not happen in this one.</summary>
    protected void Await(BindableEvent call, System.Action act)
    {
        call.RemoveAll();
        call.Add(act);
        _awaited.Add((call, act));
    }

    protected void StopAwaiting(BindableEvent call)
    {
        for (var i = _awaited.Count - 1; i >= 0; i--)
            if (_awaited[i].Call == call)
            {
                call.Remove(_awaited[i].Act);
                _awaited.RemoveAt(i);
            }
    }

    protected void Harm(Damageable target, float damage, Vector3 force) => target.ApplyDamage(new DamageImpact
    {
        damageValue = damage,
        damageForce = force,
        damageType = weaponConfig.damageType,
        debuff = weaponConfig.debuff ?? new DamageImpact.Debuff(),
        attacker = GameObject,
    });

    /// <summary>Parked, the unit strikes no more.</summary>
    protected override void OnDisabled() => Cut();

    private Transform CreateEmitter()
    {
        var point = new GameObject("Emitter(auto-created)").Copy(Transform).Transform;
        point.LocalPosition = Vector3.Zero;
        point.LocalRotation = Quaternion.Identity;
        return point;
    }
}
