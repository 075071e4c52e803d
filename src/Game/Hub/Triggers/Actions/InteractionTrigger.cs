namespace Korvath;

/// <summary>Acts when the game says so: a shot that hits its object, or a secret room that opens.</summary>
public class InteractionTrigger : AbstractTrigger
{
    public void ActivateTrigger() => CallTrigger();
}
