namespace Korvath;

/// <summary>A medkit. In a level of the day, where he has no slots from which he could use it later, it helps at once.</summary>
public class MedicBagLoot : AbstractLoot
{
    [Authored] private int _itemID = MedkitItemData.FirstAidKit;

    protected override void OnTriggerAction()
    {
        Inventory.Instance.OrNone()?.AddItemCount(_itemID, 1);
        HudMessages.ShowMedkitNotification(1);
        if (GameplayManager.Instance.OrNone()?.mission.OrNone() is DailyMission)
            Inventory.Instance.OrNone()?.UseItemByID(_itemID);
    }
}
