namespace Korvath;

/// <summary>A counter of the HUD that comes and goes with the kind of mission.</summary>
public abstract class AbstractCountView : CanvasGroupView
{
    private bool _showState = true;

    protected static AbstractMission? Mission => GameplayManager.Instance.OrNone()?.mission.OrNone();

    /// <summary>Also true in a scene without missions.</summary>
    protected static bool IsHome => Mission is BaseMission || !GameplayManager.Instance.Exists();

    protected abstract bool GetShowState();

    protected override void OnUpdate()
    {
        if (GetShowState() == _showState)
            return;
        _showState = !_showState;
        SetShown(_showState);
    }
}
