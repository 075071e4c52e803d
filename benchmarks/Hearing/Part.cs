namespace Benchmarks.Hearing;

/// <summary>One sound of a fight from its start to its end, apart from the others.</summary>
internal sealed class Part(string name, int firstFrame)
{
    private const int Window = 6;          // frames: a tenth of a second
    private const int LongestMoment = 120; // what lasts longer is judged by its typical moment, not by its loudest

    private readonly Ear[] _ears = [new(), new()];
    private readonly List<double[]> _power = [];

    public string Name => name;

    /// <summary>Adds what sounds in a frame to it and to the sum of all.</summary>
    public void Hear(int frame, ReadOnlySpan<float> ears, double[] all)
    {
        while (_power.Count <= frame - firstFrame)
            _power.Add(new double[Ear.Bands]);
        var power = new double[Ear.Bands];
        for (var side = 0; side < _ears.Length; side++)
            _ears[side].Add(ears, side, power);
        for (var band = 0; band < Ear.Bands; band++)
        {
            _power[^1][band] += power[band];
            all[band] += power[band];
        }
    }

    /// <summary>How it stands against all else while it is loudest.</summary>
    public Standing Judge(List<double[]> all)
    {
        var moments = Enumerable.Range(0, Math.Max(1, _power.Count - Window + 1)).OrderByDescending(frame => Sum(_power, frame, 0)).ToList();
        var moment = moments[_power.Count > LongestMoment ? moments.Count / 2 : 0];
        var own = Sum(_power, moment, 0);
        var (clearest, octave) = (double.MinValue, 0.0);
        for (var band = 1; band < Ear.Bands; band++)
        {
            var part = Sum(_power, moment, band);
            // An octave in which it hardly sounds doesn't make it heard.
            if (part > own / 30 && Against(band) > clearest)
                (clearest, octave) = (Against(band), Ear.Centre(band));
        }
        return new Standing(Decibels(own / (Window * 800)) - 0.7, Against(0), clearest, octave);

        double Against(int band)
        {
            var part = Sum(_power, moment, band);
            return Decibels(part / Math.Max(Sum(all, firstFrame + moment, band) - part, 1e-9));
        }
    }

    private static double Sum(List<double[]> power, int from, int band)
    {
        var sum = 0.0;
        for (var frame = from; frame < Math.Min(from + Window, power.Count); frame++)
            sum += power[frame][band];
        return sum;
    }

    private static double Decibels(double power) => 10 * Math.Log10(power + 1e-12);
}

/// <param name="Level">Its own loudness.</param>
/// <param name="Rest">How far it lies above all else that sounds then.</param>
/// <param name="Clearest">The same in the octave in which it stands out most.</param>
internal readonly record struct Standing(double Level, double Rest, double Clearest, double Octave);
