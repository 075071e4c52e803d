namespace UniUnit;

/// <summary>Equipment that attacks use.</summary>
public abstract class Weapon : Equipment
{
    [RunTime] public BindableEvent onUse = new();
    [RunTime] public BindableEvent onStopUse = new();
    [RunTime] public BindableEvent onHit = new();
    [RunTime] public WeaponConfig weaponConfig = new();

    public override void Use() => onUse.Raise();

    public override void UnUse() => onStopUse.Raise();

    public virtual void Block() => _unit.animationController.OrNone()?.Defence(true);

    public virtual void Unblock() => _unit.animationController.OrNone()?.Defence(false);
}
