namespace Korvath;

/// <summary>The road of the pass. It knows which station is in the middle.</summary>
public class BattlePassMainScrollController : ScrollRectSnap
{
    public int middleElementId { get; private set; }

    /// <summary>Jumps to the station without scrolling.</summary>
    public void GoToElement(int elementId) => GoToElement(elementId, forced: true);

    protected override void OnCreated()
    {
        base.OnCreated();
        onSelectionFocused.Add((station, _) => middleElementId = station);
    }
}
