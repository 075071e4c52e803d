namespace Engine.Audio.Synthesis;

/// <summary>Samples ready to be heard: one channel for what has a place in the world, two for what is heard without.</summary>
internal sealed class RenderedSound(short[] samples, int channels, float peak, float loudness)
{
    private const int Window = 2048;      // samples of one measured loudness
    private const float Nothing = -100;  // decibels that can't be made louder
    private const float Straight = 0.7f; // below this nothing is rounded off

    private readonly byte[] _levels = Measure(samples, channels);

    public ReadOnlySpan<short> Samples => samples;

    public int Channels => channels;

    /// <summary>Samples of one channel.</summary>
    public int Count => samples.Length / channels;

    /// <summary>The highest sample before it was rounded off below full volume, which is 1.</summary>
    public float Peak => peak;

    /// <summary>In decibels below full volume.</summary>
    public float Loudness => loudness;

    public int Bytes => samples.Length * sizeof(short);

    /// <summary>How loud it is around a place, 0 to 1.</summary>
    public float LevelAt(int sample) => _levels[Math.Clamp(sample / Window, 0, _levels.Length - 1)] / 255f;

    /// <param name="right">Empty for one channel.</param>
    /// <param name="wanted">The loudness it shall have; none leaves it as it is.</param>
    public static RenderedSound From(ReadOnlySpan<float> left, ReadOnlySpan<float> right, float? wanted)
    {
        var loudness = Synthesis.Loudness.Of(left, right);
        var gain = 1f;
        if (wanted is { } decibels && loudness > Nothing)
            (gain, loudness) = (MathF.Pow(10, (decibels - loudness) / 20), decibels);
        var channels = right.IsEmpty ? 1 : 2;
        var samples = new short[left.Length * channels];
        var peak = 0f;
        for (var i = 0; i < left.Length; i++)
        {
            samples[i * channels] = Cut(left[i] * gain, ref peak);
            if (channels == 2)
                samples[i * 2 + 1] = Cut(right[i] * gain, ref peak);
        }
        return new RenderedSound(samples, channels, peak, loudness);
    }

    private static short Cut(float sample, ref float peak)
    {
        var size = MathF.Abs(sample);
        peak = Math.Max(peak, size);
        if (size > Straight)
            size = Straight + (1 - Straight) * MathF.Tanh((size - Straight) / (1 - Straight));
        return (short)(MathF.CopySign(size, sample) * short.MaxValue);
    }

    private static byte[] Measure(short[] samples, int channels)
    {
        var step = Window * channels;
        var levels = new byte[samples.Length / step + 1];
        for (var i = 0; i < levels.Length; i++)
        {
            var sum = 0.0;
            var window = samples.AsSpan(i * step, Math.Min(step, samples.Length - i * step));
            foreach (var sample in window)
                sum += (double)sample * sample;
            levels[i] = (byte)Math.Clamp(Math.Sqrt(sum / Math.Max(1, window.Length)) / short.MaxValue * 2 * 255, 0, 255);
        }
        return levels;
    }
}
