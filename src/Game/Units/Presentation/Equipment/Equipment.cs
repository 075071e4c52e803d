using Korvath;

namespace UniUnit;

/// <summary>A thing that a unit holds or strikes with.</summary>
public abstract class Equipment : Component
{
    [RunTime] public string placement = "";
    [RunTime] public Unit _unit;

    public virtual void Init(Unit unit, EquipmentData data) => _unit = unit;

    /// <summary>Tells the animation which hand is used.</summary>
    public virtual void SetPlacement() => _unit.animationController.OrNone()?.SetPlacement(placement);

    public virtual void Use() { }

    public abstract void UnUse();
}
