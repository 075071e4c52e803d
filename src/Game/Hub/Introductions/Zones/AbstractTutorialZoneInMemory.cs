namespace Korvath;

/// <summary>A place that calls the player as often as it has something new, so nothing is kept about it.</summary>
public abstract class AbstractTutorialZoneInMemory : AbstractTutorialZone
{
    private bool _triggeredTemp;

    protected override bool GetSaveValue() => _triggeredTemp;

    protected override void SetSaveValue(bool val) => _triggeredTemp = val;
}
