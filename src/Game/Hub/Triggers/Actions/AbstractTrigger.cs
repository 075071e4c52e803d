namespace Korvath;

/// <summary>Tells an action when to begin and when to end.</summary>
public abstract class AbstractTrigger : Component
{
    public AbstractAction action;

    protected void CallTrigger() => action.DoAction();

    protected void StopTrigger() => action.StopAction();
}
