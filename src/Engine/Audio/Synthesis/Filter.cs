namespace Engine.Audio.Synthesis;

internal enum FilterKind
{
    Low,
    Band,
    High,
}

/// <summary>Lets a part of the spectrum pass; stays in tune while its cutoff moves.</summary>
internal struct Filter
{
    private readonly float _damping;

    // Shares of low part, band and whole signal in the result: so all kinds of filter are one formula.
    private readonly float _lowShare;
    private readonly float _bandShare;
    private readonly float _wholeShare;

    private float _g;
    private float _a;
    private float _first;
    private float _second;

    public Filter(FilterKind kind, float sharpness)
    {
        _damping = 1 / sharpness;
        (_lowShare, _bandShare, _wholeShare) = kind switch
        {
            FilterKind.Low => (1f, 0f, 0f),
            FilterKind.Band => (0, _damping, 0),
            _ => (-1, -_damping, 1),
        };
    }

    public void Tune(float hertz)
    {
        _g = MathF.Tan(MathF.PI * Math.Clamp(hertz, 10, Samples.Rate * 0.45f) / Samples.Rate);
        _a = 1 / (1 + _g * (_g + _damping));
    }

    public float Pass(float sample)
    {
        var rest = sample - _second;
        var band = _a * (_first + _g * rest);
        var low = _second + _g * band;
        _first = 2 * band - _first;
        _second = 2 * low - _second;
        return low * _lowShare + band * _bandShare + sample * _wholeShare;
    }

    /// <summary>Filters in place.</summary>
    public void Pass(Span<float> samples)
    {
        var filter = this; // a copy stays in registers
        foreach (ref var sample in samples)
            sample = filter.Pass(sample);
        this = filter;
    }
}
