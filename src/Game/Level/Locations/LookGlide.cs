using Engine.Rendering;

namespace Korvath;

/// <summary>Leads a place from one look to the next, with the lamps and the sun that come with it: light that jumps looks like a fault.</summary>
internal sealed class LookGlide
{
    private const float Length = 1.6f;

    private readonly Look _former = new();
    private readonly ScreenProfile? _formerScreen;
    private readonly ScreenProfile _screen = new();
    private readonly List<Light> _lamps;
    private readonly Light? _sun;
    private readonly (Vector4 Colour, float Strength) _formerSun;
    private readonly (Vector4 Colour, float Strength) _ownSun;
    private Material? _sky;
    private float _share;

    /// <summary>All lights below the given object belong to the new look.</summary>
    public LookGlide(ILookSource former, ScreenProfile? formerScreen, GameObject mood)
    {
        former.Dress(_former);
        _formerScreen = formerScreen;
        _lamps = mood.GetComponentsBelow<Light>(withHidden: true);
        _sun = _lamps.Find(static light => light.Kind == LightKind.Sun);
        _lamps.RemoveAll(static light => light.Kind == LightKind.Sun);
        if (_sun is not null)
            _formerSun = _ownSun = (_sun.Colour, _sun.Strength);
        if (Light.Sun is { } shining)
            _formerSun = (shining.Colour, shining.Strength);
        Move(0);
    }

    public bool IsOver => _share >= 1;

    private float Eased => _share * _share * (3 - 2 * _share);

    public void Move(float seconds)
    {
        _share = Math.Min(1, _share + seconds / Length);
        foreach (var lamp in _lamps)
            lamp.Presence = Eased;
        if (_sun is not null)
            (_sun.Colour, _sun.Strength) = (Vector4.Lerp(_formerSun.Colour, _ownSun.Colour, Eased), float.Lerp(_formerSun.Strength, _ownSun.Strength, Eased));
    }

    /// <summary>Mixes the new look, which is given, with the former one.</summary>
    public void Temper(Look look)
    {
        _sky ??= new Material(look.Sky);
        foreach (var colour in (ReadOnlySpan<string>)["_Top", "_Horizon", "_Ground"])
            _sky.SetColour(colour, Vector4.Lerp(_former.Sky.GetColour(colour), look.Sky.GetColour(colour), Eased));
        foreach (var number in (ReadOnlySpan<string>)["_Glow", "_Haze"])
            _sky.SetNumber(number, float.Lerp(_former.Sky.GetNumber(number), look.Sky.GetNumber(number), Eased));
        look.Sky = _sky;
        look.AmbientIntensity = float.Lerp(_former.AmbientIntensity, look.AmbientIntensity, Eased);
        look.AmbientSky = Vector4.Lerp(_former.AmbientSky, look.AmbientSky, Eased);
        look.AmbientEquator = Vector4.Lerp(_former.AmbientEquator, look.AmbientEquator, Eased);
        look.AmbientGround = Vector4.Lerp(_former.AmbientGround, look.AmbientGround, Eased);
        look.FogColour = Vector4.Lerp(_former.FogColour, look.FogColour, Eased);
        look.FogStart = float.Lerp(_former.FogStart, look.FogStart, Eased);
        look.FogEnd = float.Lerp(_former.FogEnd, look.FogEnd, Eased);
        look.FogDensity = float.Lerp(_former.FogDensity, look.FogDensity, Eased);
    }

    public ScreenProfile? Temper(ScreenProfile? screen)
    {
        if (IsOver || screen is null || _formerScreen is null || ReferenceEquals(screen, _formerScreen))
            return screen;
        _screen.tint = Vector4.Lerp(_formerScreen.tint, screen.tint, Eased);
        _screen.contrast = float.Lerp(_formerScreen.contrast, screen.contrast, Eased);
        _screen.saturation = float.Lerp(_formerScreen.saturation, screen.saturation, Eased);
        _screen.vignette = float.Lerp(_formerScreen.vignette, screen.vignette, Eased);
        return _screen;
    }
}
