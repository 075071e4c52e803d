namespace Korvath;

/// <summary>The road of the pass. It knows which station is in the middle.</summary>
public class BattlePassMainScrollController : ScrollRectSnap
{
    public int middleElementId { get; private set; }

    /// <summary>Stands there at once.</summary>
    public void GoToElement(int elementId) => GoToElement(elementId, forced: true);

    protected override void OnCreated()
    {
        base.OnCreated();
        onSelectionFocused.Add((station, _) => middleElementId = station);
    }
}
