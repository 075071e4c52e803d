using Korvath;

namespace UniUnit;

/// <summary>A unit's equipment by name. One piece of each placement is the active one.</summary>
public class EquipmentController : Component
{
    [RunTime] public BindableEvent onEquipmentLoaded = new();
    [RunTime] public List<EquipmentItem> activeEquipments = [];
    [RunTime] public EquipmentKitController equipmentKitController = new();
    [RunTime] public Unit _unit;
    public bool debug;

    public void Init(Unit unit)
    {
        _unit = unit;
        LoadEquipments();
    }

    public virtual void LoadEquipments()
    {
        foreach (var name in _unit.unitData.equipmentNames)
            if (FindData(name) is not null)
                LoadEquipment(name);
        SendEquipmentLoaded();
    }

    /// <summary>Also for things that come later, such as what the unit throws.</summary>
    public void LoadEquipment(string name)
    {
        if (FindData(name) is not { IsValid: true } data)
        {
            Log.Error($"No equipment \"{name}\" to load", this);
            return;
        }
        var copy = Copy(data.equipment, Transform);
        copy.Name = name;
        AddEquipment(copy.GameObject, data.placement);
        copy.Transform.LocalScale *= _unit.skinController.skin.OrNone()?.skinScale ?? 1;
    }

    /// <summary>Hangs it at the point of the skin with this name; without such a point it stays where it is.</summary>
    public void AddEquipment(GameObject copy, string placement)
    {
        if (placement.Length == 0)
            return;
        if (GetComponentsBelow<UnitItemPlacement>().Find(point => point.placement == placement) is { } place)
        {
            copy.Transform.SetParent(place.Transform);
            copy.Transform.LocalPosition = Vector3.Zero;
            copy.Transform.LocalRotation = Quaternion.Identity;
        }
        if (copy.GetComponent<Equipment>() is not { } equipment || FindData(copy.Name) is not { } data)
            return;
        equipment.Init(_unit, data);
        equipmentKitController.AddEquipment(placement, equipment);
        equipment.placement = placement;
    }

    /// <summary>Makes it the active one of its placement and shows it.</summary>
    public Equipment? SelectEquipment(string name) => FindActive(name) ?? Activate(name);

    /// <summary>The equipment of this name, the active one first, or none.</summary>
    public Equipment? GetEquipment(string name) => FindActive(name) ?? equipmentKitController.GetEquipment(name);

    public void Use(string name)
    {
        if (activeEquipments.Count == 0)
            Log.Info("no active weapons", this);
        foreach (var item in activeEquipments)
            if (item.equipment.Name == name)
                item.equipment.Use();
    }

    public void DestoryEquipment(string name)
    {
        activeEquipments.Clear();
        if (equipmentKitController.FindKit(name) is not { } kit)
            return;
        var equipment = kit.GetEquipment(name)!;
        kit.equipmentList.Remove(equipment);
        Destroy(equipment.GameObject);
    }

    public void SendEquipmentLoaded()
    {
        if (debug)
            Log.Info("Unit equipment controller was loaded SUCCESSFULLY", this);
        onEquipmentLoaded.Raise();
    }

    private EquipmentData? FindData(string name) => _unit.unitCommonData.unitEquipmentList.GetEquipment(name);

    private Equipment? Activate(string name)
    {
        if (equipmentKitController.FindKit(name) is not { } kit)
            return null;
        var equipment = kit.GetEquipment(name)!;
        if (activeEquipments.Find(item => item.placement == kit.equipmentPlacement) is { } place)
            place.equipment = equipment;
        else
            activeEquipments.Add(new EquipmentItem { placement = kit.equipmentPlacement, equipment = equipment });
        return kit.Show(name);
    }

    private Equipment? FindActive(string name)
    {
        foreach (var item in activeEquipments)
            if (item.equipment.Name == name)
                return item.equipment;
        return null;
    }

    public class EquipmentItem
    {
        public string placement = "";
        public Equipment equipment;
    }
}
