namespace Korvath;

/// <summary>A medkit.</summary>
public class MedicBagLoot : AbstractLoot
{
    [Authored] private int _itemID = MedkitItemData.FirstAidKit;

    protected override void OnTriggerAction()
    {
        Inventory.Instance.OrNone()?.AddItemCount(_itemID, 1);
        HudMessages.ShowMedkitNotification(1);
    }
}
