namespace Korvath;

/// <summary>Portals to take along, of use in other levels.</summary>
public class RoguelikeMiniPortalLootData : RoguelikeAbstractLootData
{
    public override void OnUse(AbstractGroupPumping? pumping)
    {
        base.OnUse(pumping);
        var count = (int)(value + (pumping?.GetValue() ?? 0));
        PlayerDataManager.Data.Portals += count;
        HudMessages.ShowMiniPortalNotification(count);
    }
}
