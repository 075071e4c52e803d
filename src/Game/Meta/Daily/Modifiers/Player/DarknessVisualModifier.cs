namespace Korvath;

/// <summary>Nothing is seen beyond some steps but eyes, and for a moment whatever a shot lights up.</summary>
public class DarknessVisualModifier : CameraFilterVisualModifier
{
    private const float GlareTime = 0.12f;

    /// <summary>The share of the darkness that remains in the flash of a shot.</summary>
    private const float LeftOfDark = 0.3f;

    private int _shots;
    private float _glare;

    protected override void OnUpdate()
    {
        if (Concerned is not { } data || GameplayManager.Instance.OrNone()?.levelResultData is not { } result)
            return;
        if (result.battleShotAttemptsCount != _shots)
            _glare = GlareTime;
        _shots = result.battleShotAttemptsCount;
        if (_glare <= 0)
            return;
        _glare -= Time.Delta;
        var light = Math.Clamp(_glare / GlareTime, 0, 1);
        var dark = ValuesOf(data);
        filter.Current = dark with { Fog = dark.Fog with { W = dark.Fog.W * float.Lerp(1, LeftOfDark, light) }, Vignette = dark.Vignette * (1 - light) };
    }
}
