namespace Engine.Audio.Synthesis;

/// <summary>The walls that throw a sound back: eight paths of different length that feed each other.</summary>
internal sealed class Room
{
    private static readonly int[] Paths = [1051, 1277, 1499, 1783, 2063, 2381, 2683, 3001];

    private readonly float[][] _air = Array.ConvertAll(Paths, length => new float[length]);
    private readonly float[] _loss;
    private readonly float[] _dull = new float[Paths.Length];
    private readonly int[] _at = new int[Paths.Length];

    /// <param name="seconds">Until nothing is heard any more.</param>
    public Room(float seconds) => _loss = Array.ConvertAll(Paths, length => MathF.Pow(0.001f, length / (seconds * Samples.Rate)));

    /// <summary>Adds what comes back to both ears.</summary>
    public void Answer(ReadOnlySpan<float> said, Span<float> left, Span<float> right)
    {
        Span<float> back = stackalloc float[Paths.Length];
        for (var i = 0; i < said.Length; i++)
        {
            var sum = 0f;
            for (var p = 0; p < Paths.Length; p++)
            {
                _dull[p] += 0.45f * (_air[p][_at[p]] - _dull[p]);
                sum += back[p] = _dull[p] * _loss[p];
            }
            left[i] += 0.35f * (back[0] + back[2] - back[4] + back[6]);
            right[i] += 0.35f * (back[1] - back[3] + back[5] + back[7]);

            sum *= 2f / Paths.Length;
            for (var p = 0; p < Paths.Length; p++)
            {
                _air[p][_at[p]] = said[i] + back[p] - sum;
                if (++_at[p] == Paths[p])
                    _at[p] = 0;
            }
        }
    }
}
