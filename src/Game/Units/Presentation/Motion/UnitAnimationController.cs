namespace Korvath;

/// <summary>Steers a unit's animations and tells the skills what happens in the clips.</summary>
public class UnitAnimationController : Component
{
    /// <summary>The walking clip's stride is made for 1 m/s.</summary>
    private const float StrideFactor = 10;

    [RunTime] public BindableEvent onFootStep = new();
    [RunTime] public BindableEvent onAnimatorLoaded = new();
    [RunTime] public BindableEvent onHit = new();
    [RunTime] public BindableEvent onGet = new();
    [RunTime] public BindableEvent onEnd = new();
    [RunTime] public BindableEvent onLand = new();
    [RunTime] public BindableEvent onDamageEnd = new();
    [Optional, OnSameElement] public Animator? mainAnimator;
    [RunTime] public Unit _unit;

    /// <summary>False while an attack, a hit or the like roots the unit.</summary>
    public bool canMove => true;

    public bool canCollapseAfterFall { get; private set; }

    public void SetupAnimator(Unit unit)
    {
        _unit = unit;
        canCollapseAfterFall = unit.unitData.anims.canCollapseAfterFall;
        mainAnimator.OrNone()?.Rebind();
        onAnimatorLoaded.Raise();
    }

    /// <summary>A melee blow plays now.</summary>
    public bool IsMeleeSMBNow() => false;

    /// <summary>The speed is a tenth of the real one.</summary>
    public virtual void Follow(float speed, float maxSpeed)
    {
        if (!mainAnimator.Exists())
            return;
        mainAnimator.SetBool("Walk", speed > 0.01f);
        mainAnimator.SetFloat("WalkSpeed", Math.Max(0.01f, speed * StrideFactor));
    }

    public virtual void Strafe(float vertical, float horizontal) { }

    public virtual void Ram(float speed, float maxSpeed) { }

    public virtual void Attack(string animationState) { }

    public virtual void ResetStates() { }

    public virtual void ResetMeleeAttack() { }

    public virtual void UpdateDamageState() { }

    public virtual void Defence(bool isOn) { }

    public virtual void Death() { }

    public virtual void Jump(bool isOn) { }

    public virtual void SetJumpType(int type) { }

    public virtual void SetPlacement(string placement) { }

    public void EnableAnimator() => SwitchAnimator(true);

    public void DisableAnimator() => SwitchAnimator(false);

    private void SwitchAnimator(bool isOn)
    {
        if (mainAnimator.Exists())
            mainAnimator.Enabled = isOn;
    }
}
