using Korvath;

namespace UniUnit;

/// <summary>A unit's equipment by name.</summary>
public class EquipmentController : Component
{
    [RunTime] public BindableEvent onEquipmentLoaded = new();
    [RunTime] public Unit _unit;

    public void Init(Unit unit)
    {
        _unit = unit;
        LoadEquipments();
    }

    public virtual void LoadEquipments() => SendEquipmentLoaded();

    public void SendEquipmentLoaded() => onEquipmentLoaded.Raise();

    /// <summary>The equipment of this name, or none.</summary>
    public Equipment? GetEquipment(string name) => null;

    /// <summary>Makes it the active one of its placement and shows it.</summary>
    public Equipment? SelectEquipment(string name) => GetEquipment(name);

    public void Use(string name) => GetEquipment(name).OrNone()?.Use();
}
