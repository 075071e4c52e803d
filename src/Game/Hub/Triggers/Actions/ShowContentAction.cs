namespace Korvath;

/// <summary>One action that is always the same, such as a door, and behind it one of several others, never the same twice in a row.</summary>
public class ShowContentAction : AbstractAction
{
    public AbstractAction mainAction;
    public List<AbstractAction> actions = [];

    private bool _inAction;
    private int _prevActionNum = -1;

    private bool IsFree => mainAction.CanDoAction() && actions.TrueForAll(static action => action.CanDoAction());

    public override void DoAction()
    {
        if (_inAction || !IsFree)
            return;
        _inAction = true;
        mainAction.DoAction();
        _prevActionNum = NextAction();
        for (var i = 0; i < actions.Count; i++)
            if (i == _prevActionNum)
                actions[i].DoAction();
            else
                actions[i].StopAction();
    }

    /// <summary>What was shown stays behind the door.</summary>
    public override void StopAction()
    {
        if (!_inAction || !IsFree)
            return;
        _inAction = false;
        mainAction.StopAction();
    }

    private int NextAction() => _prevActionNum < 0 || actions.Count < 2
        ? Chance.Range(0, actions.Count)
        : (_prevActionNum + Chance.Range(1, actions.Count)) % actions.Count;
}
