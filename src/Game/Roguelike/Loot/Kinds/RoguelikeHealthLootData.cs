namespace Korvath;

/// <summary>Medkits.</summary>
public class RoguelikeHealthLootData : RoguelikeAbstractLootData
{
    public override void OnUse(AbstractGroupPumping? pumping)
    {
        base.OnUse(pumping);
        if (Inventory.Instance.OrNone()?.GetItemByItemID(MedkitItemData.FirstAidKit) is not { } medkit)
            return;
        var count = (int)(value + (pumping?.GetValue() ?? 0));
        medkit.AddCount(count);
        ShortcutManager.Instance.OrNone()?.SpawnCountTextAdd(medkit.itemData.availableShortcut - 1, $"+{count}");
        HudMessages.ShowMedkitNotification(count);
    }
}
