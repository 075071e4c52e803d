namespace Engine.Rendering;

/// <summary>Where the ambient light comes from. The numbers are stored in content.</summary>
public enum AmbientSource
{
    Sky = 0,
    Gradient = 1,
    Colour = 3,
}

/// <summary>How fog grows with the distance. The numbers are stored in content.</summary>
public enum FogMode
{
    Linear = 1,
    Exponential = 2,
    ExponentialSquared = 3,
}

/// <summary>A scene's sky, ambient light and fog; all may change while it is drawn.</summary>
public sealed class Look
{
    /// <summary>The look that cameras draw now.</summary>
    public static Look Current { get; private set; } = new();

    /// <summary>A material of the shader "sky": its colours above, at the horizon and below, and the sun's glow.</summary>
    public Material Sky { get; set; } = new(Shader.Find("sky")!);

    public AmbientSource Ambient { get; set; } = AmbientSource.Sky;

    /// <summary>Strength of the ambient light that comes from the sky's colours.</summary>
    public float AmbientIntensity { get; set; } = 1;

    /// <summary>From above; for <see cref="AmbientSource.Colour"/> from everywhere.</summary>
    public Vector4 AmbientSky { get; set; } = new(0.212f, 0.227f, 0.259f, 1);

    public Vector4 AmbientEquator { get; set; } = new(0.114f, 0.125f, 0.133f, 1);

    public Vector4 AmbientGround { get; set; } = new(0.047f, 0.043f, 0.035f, 1);

    public bool HasFog { get; set; }

    public FogMode FogMode { get; set; } = FogMode.Linear;

    public Vector4 FogColour { get; set; } = new(0.5f, 0.5f, 0.5f, 1);

    /// <summary>Where linear fog begins, in metres.</summary>
    public float FogStart { get; set; }

    /// <summary>Where linear fog hides everything, in metres.</summary>
    public float FogEnd { get; set; } = 300;

    /// <summary>How thick exponential fog is.</summary>
    public float FogDensity { get; set; } = 0.01f;

    /// <summary>How much of the sky the fog takes: all of it at 1. Where houses fade and the sky doesn't, a dark one hangs between them like a thing.</summary>
    public float SkyFog { get; set; }

    /// <summary>How much sky and fog shine towards the sun. It goes with the sky, or far things would stand before it like pale cut paper.</summary>
    internal float Glow => Sky.GetNumber("_Glow") * (1 - (HasFog ? SkyFog : 0));

    internal static void Apply(Look look) => Current = look;
}
