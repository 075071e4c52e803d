using Korvath;

namespace UniUnit;

/// <summary>Any attack: it selects its weapon and uses it once or several times.</summary>
public abstract class Attack : Action
{
    [RunTime] public int _attacksLeft;
    [RunTime] public bool _complete = true;

    /// <summary>Seconds between two uses.</summary>
    [RunTime] public float _weaponAttackCd = 1;

    [RunTime] public float prepareDelay;
    [RunTime] public float _prepareTime;
    [RunTime] public bool _isAttackNow;

    /// <summary>The unit keeps turning to its target while the attack runs.</summary>
    [RunTime] public bool _needAim;

    protected Equipment? _currentEquipment;

    private Rhythm _uses;
    private bool _warns;

    public bool isAttackNow => _isAttackNow;

    public bool needAim => _needAim;

    /// <summary>It charges in a straight line: it needs no weapon in range, and the target stays the same until it ends.</summary>
    public virtual bool IsRam => false;

    /// <summary>It ends its unit's life itself; a death while it runs is not the brain's business.</summary>
    public virtual bool FinishesUnit => false;

    /// <summary>It is a melee blow, which is broken off when the target gets away.</summary>
    public virtual bool IsMelee => false;

    /// <summary>The point that the unit has to face while this attack runs, or none.</summary>
    public virtual Vector3? ForcedPoint => null;

    public override void OnActivateSkill() => DoAttack();

    /// <summary>A burst that was cut off goes on, and ends the skill once more.</summary>
    public override void UpdateSkill()
    {
        CoolDown(canStart: true);
        if (_attacksLeft >= 1)
            AdvanceBurst();
        else if (!_complete)
        {
            DeactivateSkill();
            _complete = true;
        }
    }

    /// <summary>Starts a burst with a pause.</summary>
    public virtual void DoAttack()
    {
        _currentEquipment = _equipmentController.OrNone()?.SelectEquipment(equipmentName);
        _currentEquipment.OrNone()?.SetPlacement();
        var weapon = GetWeapon(_currentEquipment);
        if (weapon is null)
            Log.Once(LogLevel.Error, $"The attack '{skillName}' of '{unit.unitName}' has no weapon '{equipmentName}'.", this);
        _weaponAttackCd = weapon is null ? 0 : GetWeaponAttackCd(weapon);
        _attacksLeft = weapon?.weaponConfig.fireQueue ?? 0;
        _uses.Pause(_weaponAttackCd);
        _complete = false;
        _prepareTime = prepareDelay;
        _isAttackNow = _needAim = true;
    }

    /// <summary>Whoever fights from afar or with his body starts only if the moment suits him.</summary>
    protected void CoolDown(bool canStart)
    {
        if (activeNow)
            return;
        cdTime += Time.Delta;
        isReady = IsRested && canStart;
    }

    protected float DistanceToTarget => Vector3.Distance(Transform.Position, unit.unitAI.targetPos);

    public Weapon? GetWeapon(Equipment? equipment) => equipment.OrNone() as Weapon;

    public override void OnDeactivateSkill()
    {
        base.OnDeactivateSkill();
        _isAttackNow = _needAim = false;
        TakeBack();
    }

    /// <summary>Warns the player until the attack ends.</summary>
    protected void Warn()
    {
        ProjectileAlertView.Instance.OrNone()?.AddTriggerObject(GameObject, showRocketIcon: false);
        _warns = true;
    }

    /// <summary>Whatever shows that the attack runs goes with it: however it ended, carried out, cut by a flinch, killed or parked.</summary>
    protected virtual void TakeBack() => StopWarning();

    protected void StopWarning()
    {
        if (_warns)
            ProjectileAlertView.Instance.OrNone()?.RemoveTriggerObject(GameObject);
        _warns = false;
    }

    /// <summary>A rate below one a second counts as one.</summary>
    protected virtual float GetWeaponAttackCd(Equipment equipment) => 1f / Math.Max(1, GetWeapon(equipment)?.weaponConfig.fireRate ?? 1);

    protected virtual void OnRecoil() => _ikHandler.OrNone()?.Recoil();

    protected override void InitEquipment()
    {
        base.InitEquipment();
        if (FindWeapon() is { } weapon && _ikHandler.Exists())
            weapon.onRecoil += OnRecoil;
    }

    /// <summary>The rest of a burst that was cut short doesn't follow in the next life.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        _attacksLeft = 0;
        _complete = true;
    }

    protected override void OnDestroyed()
    {
        if (FindWeapon() is { } weapon)
            weapon.onRecoil -= OnRecoil;
    }

    private Weapon? FindWeapon() => GetWeapon(_equipmentController.OrNone()?.GetEquipment(equipmentName));

    private void AdvanceBurst()
    {
        _prepareTime += Time.Delta;
        if (_prepareTime <= prepareDelay)
            return;
        if (!_uses.IsDue)
            return;
        _equipmentController.OrNone()?.Use(equipmentName);
        _uses.Pause(_weaponAttackCd);
        _attacksLeft--;
    }
}
