namespace UniUnit;

/// <summary>All equipment of one placement, in the order of loading.</summary>
public class EquipmentKit(string placement)
{
    public string equipmentPlacement { get; } = placement;

    public List<Equipment> equipmentList { get; } = [];

    public void AddEquipment(Equipment equipment)
    {
        if (!equipmentList.Contains(equipment))
            equipmentList.Add(equipment);
    }

    public bool IsContains(string name) => GetEquipment(name) is not null;

    public Equipment? GetEquipment(string name)
    {
        foreach (var equipment in equipmentList)
            if (equipment.Name == name)
                return equipment;
        return null;
    }

    public void HideAll()
    {
        foreach (var equipment in equipmentList)
            equipment.Hide();
    }

    /// <summary>Shows this one alone; an invisible one leaves the others as they are.</summary>
    public Equipment? Show(string name)
    {
        if (GetEquipment(name) is not { } equipment)
            return null;
        if (equipment.visible)
        {
            HideAll();
            equipment.Show();
        }
        return equipment;
    }
}

/// <summary>A unit's whole equipment by placement.</summary>
public class EquipmentKitController
{
    public List<EquipmentKit> equipmentKits { get; } = [];

    public void AddEquipment(string placement, Equipment equipment)
    {
        var kit = equipmentKits.Find(kit => kit.equipmentPlacement == placement);
        if (kit is null)
            equipmentKits.Add(kit = new EquipmentKit(placement));
        kit.AddEquipment(equipment);
    }

    public EquipmentKit? FindKit(string name)
    {
        foreach (var kit in equipmentKits)
            if (kit.IsContains(name))
                return kit;
        return null;
    }

    public Equipment? GetEquipment(string name) => FindKit(name)?.GetEquipment(name);

    public void Show(string name)
    {
        foreach (var kit in equipmentKits)
            kit.Show(name);
    }

    public void HideAll()
    {
        foreach (var kit in equipmentKits)
            kit.HideAll();
    }
}
