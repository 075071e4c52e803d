namespace Korvath;

/// <summary>The ring leads into a run.</summary>
public class RoguelikePortalFXViewController : PortalFXViewController
{
    protected override bool IsOpen => RoguelikeTrigger.IsOpen;
}
