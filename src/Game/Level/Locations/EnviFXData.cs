using Engine.Rendering;

namespace Korvath;

/// <summary>How a place looks: its sky, ambient light, fog and grading.</summary>
public class EnviFXData : DataAsset
{
    [RunTime] public BindableEvent onApplyChanges = new();

    [Optional] public Material? skyboxMaterial;

    public EnvironmentLightingSource lightingSource = EnvironmentLightingSource.Skybox;

    /// <summary>Strength of the ambient light that comes from the sky.</summary>
    public float intensityMultiplier = 1;

    /// <summary>Ambient light of the source "Color".</summary>
    public Vector4 ambientColor = new(0.212f, 0.227f, 0.259f, 1);

    public Vector4 skyColor = new(0.212f, 0.227f, 0.259f, 1);
    public Vector4 equatorColor = new(0.114f, 0.125f, 0.133f, 1);
    public Vector4 groundColor = new(0.047f, 0.043f, 0.035f, 1);

    public bool fog;
    public Vector4 fogColor = new(0.5f, 0.5f, 0.5f, 1);
    public FogMode fogMode = FogMode.Linear;
    public float fogStartDistance;
    public float fogEndDistance = 300;
    public float fogDensity = 0.01f;

    [Optional] public ScreenProfile? postProcessProfile;

    public bool IsSkyboxSource => lightingSource == EnvironmentLightingSource.Skybox;

    public bool IsGradientSource => lightingSource == EnvironmentLightingSource.Gradient;

    public bool IsColorSource => lightingSource == EnvironmentLightingSource.Color;

    public bool IsFogLinear => fogMode == FogMode.Linear;

    public bool IsFogExp => fogMode is FogMode.Exponential or FogMode.ExponentialSquared;

    /// <summary>Shows changed values at once.</summary>
    public void Apply() => onApplyChanges.Raise();
}
