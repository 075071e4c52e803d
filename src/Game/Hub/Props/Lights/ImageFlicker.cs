namespace Korvath;

/// <summary>Spare: clips make pictures flicker. A picture of the interface whose strength jumps.</summary>
public class ImageFlicker : Component
{
    [Optional, OnSameElement] public AlphaGroup? cg;
    public float updateTime = 0.3f;
    public float minAlpha = 0.3f;
    public float maxAlpha = 1;

    private Pace _changes;

    protected override void OnUpdate()
    {
        if (cg.Exists() && _changes.IsDue(updateTime))
            cg.Alpha = Chance.Range(minAlpha, maxAlpha);
    }
}
