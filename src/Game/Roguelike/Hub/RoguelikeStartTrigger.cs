namespace Korvath;

/// <summary>Stands in the ring of the hub before its <see cref="RoguelikeTrigger"/>: who has closed the hall of runs there
/// and hasn't gone away sees what opens it again.</summary>
public class RoguelikeStartTrigger : ButtonZoneTrigger
{
    public override bool CanNotTriggerEnter() => !RoguelikeTrigger.IsOpen;

    public override void OpenWindow() => _guiManager?.OpenRoguelikeModeWindow(RoguelikeModeWindow.StartTab);

    protected override GameGUIManager.SimpleButtonView ButtonOf(GameGUIManager hud) => hud.takeItemButton;

    protected override void Offer(GameGUIManager hud, bool isOffered) => hud.showTakeItemButton = isOffered;
}
