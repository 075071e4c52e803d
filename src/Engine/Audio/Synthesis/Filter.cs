namespace Engine.Audio.Synthesis;

internal enum FilterKind
{
    Low,
    Band,
    High,
}

/// <summary>Lets a part of the spectrum pass; stays in tune while its cutoff moves.</summary>
internal struct Filter(FilterKind kind, float sharpness)
{
    private float _g;
    private float _a;
    private float _first;
    private float _second;

    private readonly float Damping => 1 / sharpness;

    public void Tune(float hertz)
    {
        _g = MathF.Tan(MathF.PI * Math.Clamp(hertz, 10, Samples.Rate * 0.45f) / Samples.Rate);
        _a = 1 / (1 + _g * (_g + Damping));
    }

    public float Pass(float sample)
    {
        var rest = sample - _second;
        var band = _a * (_first + _g * rest);
        var low = _second + _g * band;
        _first = 2 * band - _first;
        _second = 2 * low - _second;
        return kind switch
        {
            FilterKind.Low => low,
            FilterKind.Band => band * Damping,
            _ => sample - Damping * band - low,
        };
    }
}
