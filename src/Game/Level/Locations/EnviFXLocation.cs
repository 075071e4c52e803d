using Engine.Rendering;

namespace Korvath;

/// <summary>Gives the picture its place's look as soon as the place is there.</summary>
public class EnviFXLocation : Component, ILookSource
{
    private const string MainCamera = "MainCamera";

    /// <summary>Fog begins at this share of the way to where it hides everything.</summary>
    private const float ClearShare = 0.15f;

    /// <summary>What closed fog takes of the sky.</summary>
    private const float SkyShare = 0.8f;

    /// <summary>So bright it stays even by night: whoever comes is seen before him, as a dark figure before fog.</summary>
    private const float LeastLight = 0.42f;
    private const float LeastFog = 0.3f;

    /// <summary>Raised with the look that a place brings, or with none.</summary>
    public static event Action<EnviFXData?>? onLocationActivated;

    /// <summary>The place that the picture shows.</summary>
    public static EnviFXLocation? Current { get; private set; }

    [Optional] public EnviFXData? enviFXData;
    [RunTime] public bool CONNECTED;

    private EnviFXData? _connectedData;
    private LookGlide? _glide;
    private (float Share, float Sight, float Light) _gloom;

    protected override void OnEnabled()
    {
        ActivateLocation();
        IsNotNull(enviFXData);
    }

    protected override void OnUpdate()
    {
        if (_glide is null || enviFXData is null)
            return;
        _glide.Move(Time.Delta);
        SetPostProcessing(enviFXData);
        if (_glide.IsOver)
            _glide = null;
        Show(enviFXData);
    }

    protected override void OnDisabled()
    {
        _glide?.Move(float.PositiveInfinity);
        _glide = null;
        Disconnect();
    }

    public void ActivateLocation()
    {
        var former = Current.OrNone();
        Current = this;
        onLocationActivated?.Invoke(enviFXData);
        if (enviFXData is null)
            return;
        if (former is not null && !ReferenceEquals(former, this) && ReferenceEquals(former.Transform.Root, Transform.Root))
            ComeFrom(former);
        Show(enviFXData);
        SetPostProcessing(enviFXData);
    }

    public void SetLighting(EnviFXData data) => SetLighting(Look.Current, data);

    public void SetFog(EnviFXData data) => SetFog(Look.Current, data);

    void ILookSource.Dress(Look look)
    {
        if (enviFXData is null)
            return;
        SetLighting(look, enviFXData);
        SetFog(look, enviFXData);
    }

    public void SetPostProcessing(EnviFXData data)
    {
        foreach (var camera in Camera.All.OfType<Camera>())
            if (camera.GameObject.Tag == MainCamera)
                camera.Profile = _glide is null ? data.postProcessProfile : _glide.Temper(data.postProcessProfile);
    }

    /// <summary>Takes sight and light away: nothing of it at 0, all at 1. What is dark already loses no more.</summary>
    public void Dim(float share, float sight, float light)
    {
        _gloom = (share, sight, light);
        if (enviFXData is not null)
            Show(enviFXData);
    }

    /// <summary>From now on changes of the look are seen at once.</summary>
    public void Connect()
    {
        if (enviFXData is null)
            return;
        enviFXData.onApplyChanges.RemoveAll();
        enviFXData.onApplyChanges.Add(ActivateLocation);
        _connectedData = enviFXData;
        CONNECTED = true;
    }

    /// <summary>The look outlives the place and must not keep it.</summary>
    public void Disconnect()
    {
        _connectedData?.onApplyChanges.Remove(ActivateLocation);
        _connectedData = null;
        CONNECTED = false;
    }

    /// <summary>Connects to the look if there is one.</summary>
    public bool IsNotNull(EnviFXData? data)
    {
        if (data is null)
            Disconnect();
        else
            Connect();
        return data is not null;
    }

    /// <summary>A place that changes while one stands in it; what lies beside its new look belongs to that.</summary>
    private void ComeFrom(EnviFXLocation former)
    {
        _gloom = former._gloom;
        if (former.enviFXData is { } before && Transform.Parent is { } mood)
            _glide = new LookGlide(former, before.postProcessProfile, mood.GameObject);
    }

    private void Show(EnviFXData data)
    {
        SetLighting(data);
        SetFog(data);
        _glide?.Temper(Look.Current);
        if (_gloom.Share > 0)
            Darken(Look.Current);
    }

    private void Darken(Look look)
    {
        var (share, sight, light) = _gloom;
        var fog = look.FogColour.AsVector3();
        look.FogColour = new Vector4(fog * float.Lerp(1, Spare(light, fog, LeastFog), share), look.FogColour.W);
        if (look.Ambient != AmbientSource.Sky)
            light = Spare(light, look.AmbientSky.AsVector3(), LeastLight);
        light = float.Lerp(1, light, share);
        if (look.Ambient == AmbientSource.Sky)
            look.AmbientIntensity *= light;
        else
            (look.AmbientSky, look.AmbientEquator, look.AmbientGround) = (look.AmbientSky * light, look.AmbientEquator * light, look.AmbientGround * light);
        look.FogStart = float.Lerp(look.FogStart, Math.Min(look.FogStart, sight * ClearShare), share);
        look.FogEnd = float.Lerp(look.FogEnd, Math.Min(look.FogEnd, sight), share);
        look.SkyFog = share * SkyShare;
    }

    /// <summary>What stays of a colour that is to keep so much brightness, or all that it has.</summary>
    private static float Spare(float share, Vector3 colour, float least) =>
        Math.Clamp(least / Math.Max(0.01f, Math.Max(colour.X, Math.Max(colour.Y, colour.Z))), share, 1);

    private static void SetLighting(Look look, EnviFXData data)
    {
        if (data.skyboxMaterial is not null)
            look.Sky = data.skyboxMaterial;
        look.Ambient = (AmbientSource)data.lightingSource;
        if (data.IsSkyboxSource)
            look.AmbientIntensity = data.intensityMultiplier;
        else if (data.IsGradientSource)
            (look.AmbientSky, look.AmbientEquator, look.AmbientGround) = (data.skyColor, data.equatorColor, data.groundColor);
        else
            look.AmbientSky = data.ambientColor;
    }

    private static void SetFog(Look look, EnviFXData data)
    {
        look.HasFog = data.fog;
        look.FogMode = data.fogMode;
        (look.FogColour, look.SkyFog) = (data.fogColor, 0);
        if (data.IsFogExp)
            look.FogDensity = data.fogDensity;
        else
            (look.FogStart, look.FogEnd) = (data.fogStartDistance, data.fogEndDistance);
    }
}
