namespace Engine.Audio.Synthesis;

/// <summary>What a studio does last with a piece of music: it weighs the middle, by which one knows a tune, against the bass.
/// Added up, plain waves are nearly all bass, of which small loudspeakers play nothing.</summary>
internal static class Mastering
{
    private const float Bass = 200;    // hertz, and all below
    private const float Middle = 2000; // hertz, and two octaves to each side
    private const float Wanted = -3;   // decibels of the middle against the bass
    private const float Most = 14;     // decibels of change: what is meant to be dark stays darker than the rest
    private const int Settled = Samples.Rate / 10;

    public static void Apply(Span<float> left, Span<float> right, bool isLoop)
    {
        var missing = Math.Clamp(Wanted - CompareMiddle(left, right), 0, Most);
        var gain = MathF.Pow(10, missing / 2 / 20); // one half lifts the middle, the other lowers the bass
        Weigh(left, gain, isLoop);
        Weigh(right, gain, isLoop);
    }

    /// <summary>Decibels of the middle against the bass.</summary>
    private static float CompareMiddle(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        var (bass, middle) = Divide();
        var (low, high) = (1e-9, 1e-9);
        for (var i = 0; i < left.Length; i++)
        {
            var sample = left[i] + right[i];
            var (deep, clear) = (bass.Pass(sample), middle.Pass(sample));
            low += deep * deep;
            high += clear * clear;
        }
        return (float)(10 * Math.Log10(high / low));
    }

    private static void Weigh(Span<float> samples, float gain, bool isLoop)
    {
        var (bass, middle) = Divide();
        if (isLoop) // the filters come from its end, or one would hear the joint
            foreach (var sample in samples[^Math.Min(samples.Length, Settled)..])
                (_, _) = (bass.Pass(sample), middle.Pass(sample));
        foreach (ref var sample in samples)
            sample += (1 / gain - 1) * bass.Pass(sample) + (gain - 1) * middle.Pass(sample);
    }

    private static (Filter Bass, Filter Middle) Divide()
    {
        var (bass, middle) = (new Filter(FilterKind.Low, 0.7f), new Filter(FilterKind.Band, 0.4f));
        bass.Tune(Bass);
        middle.Tune(Middle);
        return (bass, middle);
    }
}
