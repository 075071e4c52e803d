namespace Korvath;

/// <summary>The icon and bar that float over a unit.</summary>
public class UnitHPBarViewController : Component
{
    public virtual void Setup(Unit unit, AbstractUnitData.HPItem data) { }

    public virtual void AddListener(UnitHealthController health) { }

    public virtual void ShowIcon() { }

    public virtual void HideIcon() { }
}
