namespace Korvath;

/// <summary>The only one that steers a unit's animation machine. It tells the skills what happens in the clips.</summary>
public partial class UnitAnimationController : Component
{
    /// <summary>The machine's parameters for attacks; one of them is on at a time.</summary>
    private static readonly string[] attackStates = ["MeleeAttack", "ThrowAttack", "ThrowAttackSpecial", "SpecialAttack", "RamAttack", "EatAttack"];

    [RunTime] public BindableEvent onFootStep = new();
    [RunTime] public BindableEvent onAnimatorLoaded = new();
    [RunTime] public BindableEvent onSwing = new();
    [RunTime] public BindableEvent onHit = new();
    [RunTime] public BindableEvent onGet = new();
    [RunTime] public BindableEvent onEnd = new();
    [RunTime] public BindableEvent onLand = new();
    [RunTime] public BindableEvent onDamageEnd = new();
    [Optional, OnSameElement] public Animator? mainAnimator;
    [RunTime] public Unit _unit;

    private AbstractSMB[] _smbArray = [];

    /// <summary>False while an attack, a landing or the like roots the unit.</summary>
    public bool canMove => !IsInside<AbstractSMB>();

    /// <summary>Whether it may land badly.</summary>
    public bool canCollapseAfterFall { get; private set; }

    /// <summary>Takes over the joints of the unit's skin.</summary>
    public void SetupAnimator(Unit unit)
    {
        _unit = unit;
        if (mainAnimator.Exists())
        {
            mainAnimator.Speed = 1 + Chance.Range(-0.05f, 0.05f);
            if (GetComponentsBelow<Animator>(withHidden: true).Find(animator => animator != mainAnimator) is { } ofSkin)
                mainAnimator.TakeFigure(ofSkin);
        }
        SetAnimPacks(null);
        onAnimatorLoaded.Raise();
    }

    /// <summary>A melee blow plays now.</summary>
    public bool IsMeleeSMBNow() => IsInside<MeleeAttackSMB>();

    /// <summary>Begins an attack: the name is that of its parameter.</summary>
    public void Attack(string animationState)
    {
        var pack = animationState switch
        {
            "MeleeAttack" => _meleeAttackAnimPack,
            "SpecialAttack" => _specialAttackAnimPack,
            _ => null,
        };
        ClearAttackStates();
        SetBool(animationState, true);
        if (!mainAnimator.Exists())
            return;
        mainAnimator.SetInt("AttackType", pack is null ? Chance.Range(1, 4) : _animationTypesContainer.GetAnimationType(pack));
        mainAnimator.ResetTrigger("ResetMeleeAttack"); // a reset that came too late for the last blow would break off this one
        mainAnimator.SetTrigger("Attack");
    }

    public void ClearAttackStates()
    {
        foreach (var state in attackStates)
            SetBool(state, false);
    }

    public void ResetStates()
    {
        ClearAttackStates();
        Defence(false);
        Grab(false);
    }

    public void ResetMeleeAttack() => mainAnimator.OrNone()?.SetTrigger("ResetMeleeAttack");

    /// <summary>Draws how it flinches next.</summary>
    public void UpdateDamageState() => _damageItem.UpdateState();

    public void Defence(bool isOn) => SetBool("Defence", isOn);

    public void Grab(bool isOn) => SetBool("Grab", isOn);

    public void Death() => SetBool("Death", true);

    public void Jump(bool isOn) => SetBool("Jump", isOn);

    public void SetJumpType(int type) => mainAnimator.OrNone()?.SetInt("JumpType", type);

    /// <summary>The hand, or both of them, is part of the placement's name.</summary>
    public void SetPlacement(string placement)
    {
        SetBool("RightPlacement", placement.Contains("right", StringComparison.OrdinalIgnoreCase));
        SetBool("LeftPlacement", placement.Contains("left", StringComparison.OrdinalIgnoreCase));
    }

    public void EnableAnimator() => SwitchAnimator(true);

    public void DisableAnimator() => SwitchAnimator(false);

    // What clips call.

    public void FootL() => onFootStep.Raise();

    public void FootR() => onFootStep.Raise();

    public void Swing() => onSwing.Raise();

    public void Hit() => onHit.Raise();

    public void Get() => onGet.Raise();

    public void End() => onEnd.Raise();

    public void Land() => onLand.Raise();

    public void DamageEnd() => onDamageEnd.Raise();

    protected override void OnUpdate()
    {
        _animationTypesContainer.UpdateState();
        if (!mainAnimator.Exists())
            return;
        mainAnimator.SetFloat("IdleType", _animationTypesContainer.GetAnimationType(_idleAnimPack), 5);
        mainAnimator.SetFloat("DamageType", _damageItem.animationType);
        if (_unit is { unitAI: { } brain })
            mainAnimator.SetBool("Damage", brain.isDamaging);
    }

    private bool IsInside<T>() where T : AbstractSMB
    {
        foreach (var behaviour in _smbArray)
            if (behaviour is T { active: true })
                return true;
        return false;
    }

    private void SetBool(string name, bool value) => mainAnimator.OrNone()?.SetBool(name, value);

    private void SwitchAnimator(bool isOn)
    {
        if (mainAnimator.Exists())
            mainAnimator.Enabled = isOn;
    }
}
