namespace Korvath;

/// <summary>Hints go while something is open that they must not lie over.</summary>
public class TutorialWindowVisibilityController : Component
{
    public Canvas tutorialCanvas;

    /// <summary>The elements that hints give way to, by their ids.</summary>
    [ElementId] public List<string> avoidObjectsList = [];

    [Authored] private float _maxUpdateTime = 0.5f;

    private float _updateTime;

    protected override void OnUpdate()
    {
        _updateTime -= Time.RealDelta; // it shows in pauses too
        if (_updateTime >= 0)
            return;
        _updateTime = _maxUpdateTime;
        tutorialCanvas.Enabled = !IsAnyOpen();
    }

    private bool IsAnyOpen()
    {
        foreach (var item in CanvasObject.all)
            if (avoidObjectsList.Contains(item.nameId))
                return true;
        return false;
    }
}
