using System.Buffers.Binary;
using System.Runtime.CompilerServices;

namespace Engine.Audio.Synthesis;

/// <summary>Packs samples into a quarter of their size, as ADPCM does: each is predicted from the two before, with the weights that fit its piece best,
/// and half a byte tells how many steps it lies from there. This runs while one plays, so it leaves next to no garbage
/// and is compiled with all optimisations at its first call.</summary>
internal static class Packing
{
    private const int Together = 128; // samples of a piece
    private const int Head = 5;       // bytes before them: two weights and the step
    private const int PieceBytes = Head + Together / 2;

    private const int MostUp = 7; // steps; down it is one more
    private const int StepsInOctave = 4;
    private const int FinerSteps = 6; // tried below the one that reaches every sample

    private static readonly int[] Steps = [.. Enumerable.Range(0, 14 * StepsInOctave).Select(static place => (int)MathF.Round(MathF.Pow(2, (float)place / StepsInOctave)))];

    /// <summary>The bytes that so many samples take.</summary>
    public static int SizeOf(int samples, int channels) => (samples / channels + Together - 1) / Together * channels * PieceBytes;

    /// <summary>The channels lie by turns: sample by sample before, piece by piece after.</summary>
    public static byte[] Pack(ReadOnlySpan<short> samples, int channels)
    {
        var packed = new byte[SizeOf(samples.Length, channels)];
        Span<short> piece = stackalloc short[Together];
        for (var channel = 0; channel < channels; channel++)
        {
            var (heard, at) = (new Heard(), channel);
            for (var place = channel * PieceBytes; place < packed.Length; place += channels * PieceBytes)
            {
                var count = 0;
                for (; count < Together && at < samples.Length; at += channels)
                    piece[count++] = samples[at];
                PackPiece(piece[..count], ref heard, packed.AsSpan(place, PieceBytes));
            }
        }
        return packed;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Unpack(ReadOnlySpan<byte> packed, int channels, Span<short> samples)
    {
        for (var channel = 0; channel < channels; channel++)
        {
            var (heard, at) = (new Heard(), channel);
            for (var place = channel * PieceBytes; place < packed.Length; place += channels * PieceBytes)
            {
                var piece = packed.Slice(place, PieceBytes);
                var weights = Weights.Read(piece);
                var step = Steps[Math.Min((int)piece[Head - 1], Steps.Length - 1)];
                for (var i = 0; i < Together && at < samples.Length; i++, at += channels)
                    samples[at] = heard.Add(weights, (((piece[Head + i / 2] >> (i % 2 * 4) & 15) ^ 8) - 8) * step);
            }
        }
    }

    /// <summary>Tries some sizes of steps and keeps the one with the least error.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void PackPiece(ReadOnlySpan<short> piece, ref Heard heard, Span<byte> packed)
    {
        Span<byte> trial = stackalloc byte[PieceBytes];
        var weights = Weights.For(piece, heard);
        var coarsest = FindStep(piece, heard, weights);
        var (start, least) = (heard, long.MaxValue);
        for (var step = coarsest; step >= Math.Max(0, coarsest - FinerSteps); step--)
        {
            trial.Clear();
            weights.Write(trial);
            trial[Head - 1] = (byte)step;
            var (end, error) = (start, 0L);
            for (var i = 0; i < piece.Length && error < least; i++)
            {
                var code = Math.Clamp((int)MathF.Round((piece[i] - end.Foretell(weights)) / (float)Steps[step]), -MostUp - 1, MostUp);
                long miss = piece[i] - end.Add(weights, code * Steps[step]);
                error += miss * miss;
                trial[Head + i / 2] |= (byte)((code & 15) << (i % 2 * 4));
            }
            if (error >= least)
                continue;
            (heard, least) = (end, error);
            trial.CopyTo(packed);
        }
    }

    /// <summary>The finest step of which seven reach the sample that lies farthest from where it is foretold.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static int FindStep(ReadOnlySpan<short> piece, Heard heard, Weights weights)
    {
        var farthest = 0;
        foreach (var sample in piece)
        {
            var miss = sample - heard.Foretell(weights);
            farthest = Math.Max(farthest, Math.Abs(miss));
            heard.Add(weights, miss);
        }
        var step = 0;
        while (step < Steps.Length - 1 && Steps[step] * MostUp < farthest)
            step++;
        return step;
    }

    /// <summary>How much the last sample and the one before it count for the next.</summary>
    private readonly record struct Weights(short Last, short Before)
    {
        public const int Unit = 1 << 13;

        /// <summary>Those with which the squares of all misses are least.</summary>
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public static Weights For(ReadOnlySpan<short> piece, Heard heard)
        {
            double last = heard.Last, before = heard.Before;
            double lastLast = 1, lastBefore = 0, beforeBefore = 1, nextLast = 0, nextBefore = 0;
            foreach (var next in piece)
            {
                lastLast += last * last;
                lastBefore += last * before;
                beforeBefore += before * before;
                nextLast += next * last;
                nextBefore += next * before;
                (last, before) = (next, last);
            }
            var scale = Unit / (lastLast * beforeBefore - lastBefore * lastBefore);
            return new Weights(Round((nextLast * beforeBefore - nextBefore * lastBefore) * scale), Round((nextBefore * lastLast - nextLast * lastBefore) * scale));
        }

        public static Weights Read(ReadOnlySpan<byte> piece) => new(BinaryPrimitives.ReadInt16LittleEndian(piece), BinaryPrimitives.ReadInt16LittleEndian(piece[2..]));

        public void Write(Span<byte> piece)
        {
            BinaryPrimitives.WriteInt16LittleEndian(piece, Last);
            BinaryPrimitives.WriteInt16LittleEndian(piece[2..], Before);
        }

        private static short Round(double weight) => (short)Math.Clamp(Math.Round(weight), short.MinValue, short.MaxValue);
    }

    /// <summary>The last two samples as they will be heard.</summary>
    private struct Heard
    {
        public int Last { get; private set; }

        public int Before { get; private set; }

        public readonly int Foretell(Weights weights) => (int)(((long)Last * weights.Last + (long)Before * weights.Before) / Weights.Unit);

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public short Add(Weights weights, int difference)
        {
            var sample = (short)Math.Clamp(Foretell(weights) + difference, short.MinValue, short.MaxValue);
            (Last, Before) = (sample, Last);
            return sample;
        }
    }
}
