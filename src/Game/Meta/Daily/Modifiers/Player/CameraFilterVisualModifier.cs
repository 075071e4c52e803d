using Engine.Rendering;

namespace Korvath;

/// <summary>Puts a filter before the player's eyes.</summary>
public class CameraFilterVisualModifier : PlayerVisualModifier
{
    /// <summary>How far colours are split at a setting of 1, as a share of the picture.</summary>
    private const float Split = 0.006f;

    [OnSameElement] public CameraFilter filter;

    private bool _isOn;

    public override void Apply()
    {
        if (Concerned is not { } data)
            return;
        _isOn = true;
        filter.Current = ValuesOf(data);
        if (type == PlayerVisualModifierType.VHS)
            VHSScreenView.Instance.OrNone()?.Show();
    }

    /// <summary>Several share the filter: only who has put it there takes it away.</summary>
    public override void Reset()
    {
        if (!_isOn)
            return;
        _isOn = false;
        filter.Current = default;
        if (type == PlayerVisualModifierType.VHS)
            VHSScreenView.Instance.OrNone()?.Hide();
    }

    protected static CameraFilter.Values ValuesOf(PlayerVisualModifierData data)
    {
        var lens = new CameraFilter.Values
        {
            Bloom = data.BloomEnabled ? 1 : 0,
            Dirt = data.LensDirtIntensity,
            ColourSplit = data.ChromaticAberration ? data.ChromaticAberrationOffset * Split : 0,
            Curvature = data.LensCurvatureEnabled ? data.LensCurvaturePower : 0,
            Grain = data.FilmGrainIntensity,
            GrainSize = data.FilmGrainTiling,
            Blur = data.DOFEnabled ? data.DOFBlurSize * data.DOFFocalLengthMultiplier : 0,
            Vignette = data.VignettingIntensity,
        };
        return !data.ColorEffectsEnabled ? lens : lens with
        {
            CloseTint = data.CloseTint with { W = data.CloseTintStrength },
            FarTint = data.FarTint with { W = data.FarTintStrength },
            Fog = data.FogTint with { W = data.FogStrength },
            GreyDarks = data.DesaturateDarksStrength,
            GreyFar = data.DesaturateFarObjsStrength,
            Contrast = data.SCurveIntensity,
        };
    }
}
