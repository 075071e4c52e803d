namespace Korvath;

/// <summary>The place before the board of the tournament.</summary>
public class TournamentTrigger : GalleryTrigger
{
    protected override int Tab => RoguelikeModeWindow.TournamentTab;
}
