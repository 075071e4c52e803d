namespace Korvath;

/// <summary>The weapon counter of the camp between two places of a run. It serves during every tutorial.</summary>
public class MiniArsenalTrigger : ButtonZoneTrigger
{
    public override bool CanNotTriggerEnter() => false;

    public override void OpenWindow()
    {
        _guiManager?.OpenWindow(UIManager.MiniWeaponShopWindow);
        _tutorialManager?.NextStage<RoguelikeTutorial_MinibaseWeaponShop>(RoguelikeTutorial_MinibaseWeaponShop.Stage.OpenShop);
    }

    protected override void OnOffered() => _tutorialManager?.NextStage<RoguelikeTutorial_MinibaseWeaponShop>(RoguelikeTutorial_MinibaseWeaponShop.Stage.WayToCounter);
}
