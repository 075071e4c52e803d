namespace Korvath;

/// <summary>The place before the shelf of cups.</summary>
public class AwardsTrigger : GalleryTrigger
{
    protected override int Tab => RoguelikeModeWindow.AwardsTab;
}
