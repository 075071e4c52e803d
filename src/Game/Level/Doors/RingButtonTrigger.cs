namespace Korvath;

/// <summary>Stands in a ring before its <see cref="RingTrigger"/>: who has closed the window there and hasn't gone away
/// sees what opens it again.</summary>
public class RingButtonTrigger : ButtonZoneTrigger
{
    [OnSameElement] public RingTrigger ring;

    /// <summary>The one in which the player stands, if it has a question for him.</summary>
    public static RingButtonTrigger? Present => (RingButtonTrigger?)all.Find(static zone => zone is RingButtonTrigger { inTrigger: true } && !zone.CanNotTriggerEnter());

    public override bool CanNotTriggerEnter() => !ring.HasQuestion;

    public override void OpenWindow() => ring.Ask();

    protected override GameGUIManager.SimpleButtonView ButtonOf(GameGUIManager hud) => hud.takeItemButton;

    protected override void Offer(GameGUIManager hud, bool isOffered) => hud.showTakeItemButton = isOffered;
}
