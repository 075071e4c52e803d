namespace Korvath;

/// <summary>The board of lasting upgrades in the room of runs.</summary>
public class PumpingTrigger : ButtonZoneTrigger
{
    public override bool CanNotTriggerEnter() => !RoguelikeModeWindow.CanShowPerksButton;

    public override void OpenWindow()
    {
        _guiManager?.OpenRoguelikeModeWindow(RoguelikeModeWindow.PumpingTab);
        _tutorialManager?.NextStage<RoguelikeTutorial_Perks>(RoguelikeTutorial_Perks.Stage.OpenHall);
    }

    protected override void OnOffered() => _tutorialManager?.NextStage<RoguelikeTutorial_Perks>(RoguelikeTutorial_Perks.Stage.WayToBoard);
}
