namespace Korvath;

/// <summary>The board of lasting upgrades in the room of runs.</summary>
public class PumpingTrigger : AbstractZoneTrigger
{
    public override bool CanNotTriggerEnter() => !RoguelikeModeWindow.CanShowPerksButton;

    public override void OpenWindow()
    {
        _guiManager?.OpenRoguelikeModeWindow(RoguelikeModeWindow.PumpingTab);
        _tutorialManager?.NextStage<RoguelikeTutorial_Perks>(3);
    }

    protected override void OnStartCustomAction() { }

    protected override void OnTriggerEnterCustomAction()
    {
        if (!inTrigger || _guiManager is not { } hud)
            return;
        hud.showShopButton = true;
        hud.shopButton.button.OrNone()?.onClick.RemoveAll();
        hud.shopButton.button.OrNone()?.onClick.Add(OpenWindow);
        _tutorialManager?.NextStage<RoguelikeTutorial_Perks>(2);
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
