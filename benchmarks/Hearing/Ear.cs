namespace Benchmarks.Hearing;

/// <summary>What arrives of a sound at one ear: as a whole, weighted as people hear it, and in octaves around 63 to 8000 hertz.</summary>
internal sealed class Ear
{
    public const int Bands = 9;
    private const int Rate = 48000;

    // The weighting by which broadcasters measure loudness: a head that throws treble back, and a weak ear for the deep.
    private readonly Biquad[] _weighting =
    [
        new(1.53512486, -2.69169619, 1.19839281, -1.69065929, 0.73248077),
        new(1, -2, 1, -1.99004745, 0.99007225),
    ];

    private readonly Biquad[] _octaves = [.. Enumerable.Range(0, Bands - 1).Select(static band => Octave(Centre(band + 1)))];

    public static double Centre(int band) => 62.5 * Math.Pow(2, band - 1);

    /// <summary>Adds the power to each band; the first is the whole.</summary>
    /// <param name="side">0 for the left one, 1 for the right one.</param>
    public void Add(ReadOnlySpan<float> ears, int side, Span<double> power)
    {
        for (var i = side; i < ears.Length; i += 2)
        {
            var sample = ears[i] / short.MaxValue + 1e-15;
            var heard = _weighting[1].Pass(_weighting[0].Pass(sample));
            power[0] += heard * heard;
            for (var band = 1; band < Bands; band++)
            {
                var part = _octaves[band - 1].Pass(sample);
                power[band] += part * part;
            }
        }
    }

    /// <summary>The typical loudness of a stretch, by its seconds.</summary>
    public static double Loudness(IReadOnlyList<float> samples, float from, float to)
    {
        Ear[] ears = [new(), new()];
        var seconds = new List<double>();
        var second = new float[Rate * 2];
        for (var at = (int)(from * Rate) * 2; at + second.Length <= Math.Min(samples.Count, (int)(to * Rate) * 2); at += second.Length)
        {
            for (var i = 0; i < second.Length; i++)
                second[i] = samples[at + i] * short.MaxValue;
            var power = new double[Bands];
            ears[0].Add(second, 0, power);
            ears[1].Add(second, 1, power);
            seconds.Add(10 * Math.Log10(power[0] / Rate + 1e-12) - 0.7);
        }
        return seconds.Order().ElementAtOrDefault(seconds.Count / 2);
    }

    private static Biquad Octave(double hertz)
    {
        var turn = Math.Tau * hertz / Rate;
        var width = Math.Sin(turn) / (2 * Math.Sqrt(2));
        return new Biquad(width / (1 + width), 0, -width / (1 + width), -2 * Math.Cos(turn) / (1 + width), (1 - width) / (1 + width));
    }

    private sealed class Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        private double _first;
        private double _second;

        public double Pass(double sample)
        {
            var passed = b0 * sample + _first;
            _first = b1 * sample - a1 * passed + _second;
            _second = b2 * sample - a2 * passed;
            return passed;
        }
    }
}
