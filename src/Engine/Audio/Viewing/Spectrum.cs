using Engine.Audio.Synthesis;

namespace Engine.Audio.Viewing;

/// <summary>Which frequencies sound at a moment.</summary>
internal static class Spectrum
{
    private const int Size = 4096;

    private static readonly Complex[] Turns = Enumerable.Range(0, Size / 2).Select(i => Complex.FromPolarCoordinates(1, -Math.Tau * i / Size)).ToArray();

    /// <summary>Decibels below full volume for bands of equal width to the ear, from the lowest up.</summary>
    public static float[] Around(RenderedSound sound, int place, int bands, float lowest, float highest)
    {
        var wave = new Complex[Size];
        for (var i = 0; i < Size; i++)
        {
            var at = place - Size / 2 + i;
            var window = 0.5 - 0.5 * Math.Cos(Math.Tau * i / Size);
            wave[i] = at >= 0 && at < sound.Count ? sound.Samples[at * sound.Channels] / (double)short.MaxValue * window : 0;
        }
        Transform(wave);

        var levels = new float[bands];
        for (var band = 0; band < bands; band++)
        {
            var from = Bin(lowest * Math.Pow(highest / lowest, (double)band / bands));
            var to = Math.Max(from + 1, Bin(lowest * Math.Pow(highest / lowest, (band + 1.0) / bands)));
            var loudest = 0.0;
            for (var bin = from; bin < to && bin < Size / 2; bin++)
                loudest = Math.Max(loudest, wave[bin].Magnitude);
            levels[band] = (float)(20 * Math.Log10(loudest * 4 / Size + 1e-9));
        }
        return levels;

        static int Bin(double hertz) => (int)(hertz * Size / Samples.Rate);
    }

    private static void Transform(Complex[] wave)
    {
        for (int i = 1, j = 0; i < Size; i++)
        {
            var bit = Size >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            if (i < j)
                (wave[i], wave[j]) = (wave[j], wave[i]);
        }
        for (var length = 2; length <= Size; length *= 2)
            for (var start = 0; start < Size; start += length)
                for (var i = 0; i < length / 2; i++)
                {
                    var (even, odd) = (wave[start + i], wave[start + i + length / 2] * Turns[i * (Size / length)]);
                    wave[start + i] = even + odd;
                    wave[start + i + length / 2] = even - odd;
                }
    }
}
