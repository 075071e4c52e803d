namespace Korvath;

/// <summary>A place in the room of runs whose button opens one of the hall's pages.</summary>
public abstract class GalleryTrigger : ButtonZoneTrigger
{
    protected abstract int Tab { get; }

    public override bool CanNotTriggerEnter() => !TutorialManager.isRoguelikeTournamentsTutorialPart2Completed;

    public override void OpenWindow() => _guiManager?.OpenRoguelikeModeWindow(Tab);

    protected override GameGUIManager.SimpleButtonView ButtonOf(GameGUIManager hud) => hud.tournamentGalleryButton;

    protected override void Offer(GameGUIManager hud, bool isOffered) => hud.showTournamentGalleryButton = isOffered;
}
