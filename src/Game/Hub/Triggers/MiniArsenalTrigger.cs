namespace Korvath;

/// <summary>The weapon counter of the camp between two places of a run. It serves during every tutorial.</summary>
public class MiniArsenalTrigger : AbstractZoneTrigger
{
    private const int StageAtCounter = 2;
    private const int StageInShop = 3;

    public override bool CanNotTriggerEnter() => false;

    public override void OpenWindow()
    {
        _guiManager?.OpenWindow(UIManager.MiniWeaponShopWindow);
        _tutorialManager?.NextStage<RoguelikeTutorial_MinibaseWeaponShop>(StageInShop);
    }

    protected override void OnStartCustomAction() { }

    protected override void OnTriggerEnterCustomAction()
    {
        if (_guiManager is not { } hud)
            return;
        hud.showShopButton = true;
        hud.shopButton.button.OrNone()?.onClick.RemoveAll();
        hud.shopButton.button.OrNone()?.onClick.Add(OpenWindow);
        _tutorialManager?.NextStage<RoguelikeTutorial_MinibaseWeaponShop>(StageAtCounter);
    }

    protected override void OnTriggerExitCustomAction()
    {
        base.OnTriggerExitCustomAction();
        if (_guiManager is { } hud)
            hud.showShopButton = false;
    }

    protected override bool IsShoping() => false;

    protected override void ShopDestroyAction() { }

    protected override string GetTutorialZoneKey() => "";
}
