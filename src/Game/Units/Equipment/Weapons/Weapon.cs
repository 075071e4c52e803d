using Korvath;

namespace UniUnit;

/// <summary>Equipment that attacks use.</summary>
public abstract class Weapon : Equipment
{
    [RunTime] public BindableEvent onGet = new();
    [RunTime] public BindableEvent onUse = new();
    [RunTime] public BindableEvent onStopUse = new();
    [RunTime] public BindableEvent onHit = new();
    [RunTime] public Alert? onRecoil;
    [RunTime] public WeaponConfig weaponConfig = new();

    protected Vector3 _targetPos;

    private Transform? _emitter;
    private System.Action? _awaited;

    public delegate void Alert();

    /// <summary>The firing point.</summary>
    public Transform emitter
    {
        get => _emitter.OrNone() ?? (_emitter = CreateEmitter());
        set => _emitter = value;
    }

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

    protected void Harm(Damageable target, float damage, float force) => target.ApplyDamage(new DamageImpact
    {
        damageValue = damage,
        damageForce = emitter.Forward * force,
        damageType = weaponConfig.damageType,
        debuff = weaponConfig.debuff ?? new DamageImpact.Debuff(),
        attacker = GameObject,
    });

    /// <summary>Acts when the clip calls its "Hit". A blow that was cut before must not land in this one.</summary>
    protected void AwaitHit(System.Action act)
    {
        var hit = _unit.animationController.onHit;
        hit.RemoveAll();
        hit.Add(_awaited = act);
    }

    protected void StopAwaitingHit()
    {
        if (_awaited is not null && _unit.Exists())
            _unit.animationController.onHit.Remove(_awaited);
        _awaited = null;
    }

    /// <summary>Parked, the unit strikes no more.</summary>
    protected override void OnDisabled() => StopAwaitingHit();

    private Transform CreateEmitter()
    {
        var point = new GameObject("Emitter(auto-created)").Copy(Transform).Transform;
        point.LocalPosition = Vector3.Zero;
        point.LocalRotation = Quaternion.Identity;
        return point;
    }
}
