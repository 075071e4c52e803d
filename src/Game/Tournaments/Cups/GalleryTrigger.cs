namespace Korvath;

/// <summary>A place in the room of runs whose button opens one of the hall's pages.</summary>
public abstract class GalleryTrigger : AbstractZoneTrigger
{
    protected abstract int Tab { get; }

    public override bool CanNotTriggerEnter() => !TutorialManager.isRoguelikeTournamentsTutorialPart2Completed;

    public override void OpenWindow() => _guiManager?.OpenRoguelikeModeWindow(Tab);

    protected override void OnStartCustomAction() { }

    protected override void OnTriggerEnterCustomAction()
    {
        if (!inTrigger || _guiManager is not { } hud)
            return;
        hud.showTournamentGalleryButton = true;
        hud.tournamentGalleryButton.button.OrNone()?.onClick.RemoveAll();
        hud.tournamentGalleryButton.button.OrNone()?.onClick.Add(OpenWindow);
    }

    protected override void OnTriggerExitCustomAction()
    {
        base.OnTriggerExitCustomAction();
        if (_guiManager is { } hud)
            hud.showTournamentGalleryButton = false;
    }

    protected override bool IsShoping() => false;

    protected override void ShopDestroyAction() { }

    protected override string GetTutorialZoneKey() => "";
}
