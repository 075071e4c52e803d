namespace Engine.Audio.Mixing;

/// <summary>Turns the sum down before it gets too loud, a moment ahead, and up again slowly.</summary>
internal sealed class Limiter
{
    private const int Ahead = 64;         // frames by which the sum is held back
    private const float Loudest = 0.95f;
    private const float Headroom = 0.8f;  // for shots, hits and cries at once: else all would duck under each other through a whole fight
    private const float Recovery = 0.02f; // share of the way back in each step

    private readonly float[] _held = new float[Ahead * 2];
    private int _at;
    private float _gain = 1;

    /// <param name="ears">Samples on the scale of 16 bits; afterwards from -1 to 1.</param>
    public void Apply(Span<float> ears)
    {
        for (var i = 0; i < ears.Length; i += Ahead * 2)
            Step(ears[i..Math.Min(i + Ahead * 2, ears.Length)]);
    }

    private void Step(Span<float> ears)
    {
        var peak = 0f;
        foreach (ref var sample in ears)
        {
            sample *= Headroom / short.MaxValue;
            peak = Math.Max(peak, MathF.Abs(sample));
        }
        foreach (var sample in _held)
            peak = Math.Max(peak, MathF.Abs(sample));

        var wanted = Math.Min(1, Loudest / Math.Max(peak, 1e-6f));
        var next = wanted < _gain ? wanted : _gain + (wanted - _gain) * Recovery;
        var change = (next - _gain) / (ears.Length / 2);
        for (var i = 0; i < ears.Length; i++)
        {
            (ears[i], _held[_at]) = (Math.Clamp(_held[_at] * (_gain + change * (i / 2)), -1, 1), ears[i]);
            _at = (_at + 1) % _held.Length;
        }
        _gain = next;
    }
}
