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

    /// <summary>A material of the shader "sky": its colours above, at the horizon and below.</summary>
    public Material sky = new(Shader.Find("sky")!);

    public AmbientSource ambient = AmbientSource.Sky;

    /// <summary>Strength of the ambient light that the sky gives.</summary>
    public float ambientIntensity = 1;

    /// <summary>From above, or from everywhere for <see cref="AmbientSource.Colour"/>.</summary>
    public Vector4 ambientSky = new(0.212f, 0.227f, 0.259f, 1);
    public Vector4 ambientEquator = new(0.114f, 0.125f, 0.133f, 1);
    public Vector4 ambientGround = new(0.047f, 0.043f, 0.035f, 1);

    public bool fog;
    public FogMode fogMode = FogMode.Linear;
    public Vector4 fogColour = new(0.5f, 0.5f, 0.5f, 1);
    public float fogStart;
    public float fogEnd = 300;
    public float fogDensity = 0.01f;

    internal static void Apply(Look look) => Current = look;
}
