namespace Engine.Audio.Synthesis;

/// <summary>The measure by which sounds are set against each other: decibels of the loudest tenth of a second.</summary>
internal static class Loudness
{
    private const int Window = Samples.Rate / 10;
    private const float Deep = 60; // hertz; the ear hears little of what lies below

    /// <param name="right">Empty for one channel.</param>
    public static float Of(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        var power = new float[left.Length];
        Add(left, power);
        Add(right, power);
        var (sum, loudest) = (0.0, 0.0);
        for (var i = 0; i < power.Length; i++)
        {
            sum += power[i];
            if (i >= Window)
                sum -= power[i - Window];
            loudest = Math.Max(loudest, sum);
        }
        return (float)(10 * Math.Log10(loudest / Window / (right.IsEmpty ? 1 : 2) + 1e-12));
    }

    private static void Add(ReadOnlySpan<float> samples, float[] power)
    {
        var ear = new Filter(FilterKind.High, 0.5f);
        ear.Tune(Deep);
        for (var i = 0; i < samples.Length; i++)
        {
            var heard = ear.Pass(samples[i]);
            power[i] += heard * heard;
        }
    }
}
