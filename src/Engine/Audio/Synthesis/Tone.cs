using Engine.Content;

namespace Engine.Audio.Synthesis;

internal enum Wave
{
    Sine,
    Triangle,
    Saw,
    Square,
}

/// <summary>A pitched wave; with partials it rings like metal, wood or glass.</summary>
internal sealed class Tone : Layer
{
    private const int Step = 32; // samples between two pitches
    private const float Colour = 0.4f; // by which partials are struck stronger or weaker each time

    private readonly Wave _wave;
    private readonly Glide _pitch;
    private readonly float[] _partials;
    private readonly float _spread;
    private readonly float _wobbleRate;
    private readonly float _wobbleDepth;

    public Tone(ContentNode node) : base(node)
    {
        _wave = Choice(node, "wave", Wave.Sine);
        _pitch = node.Get("pitch", new Glide(Note.MiddleC));
        _partials = node.Get("partials", new[] { 1f });
        _spread = Amount(node, "spread", 0);
        var wobble = node.Get("wobble", Vector2.Zero);
        (_wobbleRate, _wobbleDepth) = (wobble.X, wobble.Y);
    }

    protected override void Generate(Span<float> samples, in Strike strike)
    {
        samples.Clear();
        var dice = new Dice(strike.Seed);
        for (var i = 0; i < _partials.Length; i++)
        {
            // Higher partials are weaker and die sooner, but for what never ends.
            var level = 1f / (i + 1) * (i > 0 ? strike.Bend(ref dice, Colour) : 1);
            var decay = strike.IsEndless ? 0 : i * 3f;
            if (_spread == 0)
            {
                Add(samples, strike, _partials[i], 0, level, decay);
                continue;
            }
            foreach (var detune in (ReadOnlySpan<float>)[1 - _spread, 1, 1 + _spread])
                Add(samples, strike, _partials[i] * detune, MathF.Abs(dice.Next()), level * 0.5f, decay);
        }
    }

    private void Add(Span<float> samples, in Strike strike, float ratio, double phase, float level, float decay)
    {
        ratio *= strike.Pitch;
        if (strike.IsEndless)
            ratio *= WholeTurns(samples.Length, ratio);
        for (var i = 0; i < samples.Length; i += Step)
        {
            var share = (float)i / samples.Length;
            var advance = PitchAt(share, (float)i / Samples.Rate) * ratio / Samples.Rate;
            if (advance > 0.45f)
                return;
            var loudness = decay > 0 ? level * MathF.Exp(-decay * share) : level;
            var step = samples[i..Math.Min(i + Step, samples.Length)];
            if (_wave == Wave.Sine)
                AddSine(step, (float)phase, advance, loudness);
            else
                AddWave(step, (float)phase, advance, loudness);
            phase = (phase + (double)advance * step.Length) % 1;
        }
    }

    /// <summary>Adds a sine wave by turning a vector, which is quicker than a sine for each sample.</summary>
    private static void AddSine(Span<float> samples, float phase, float advance, float loudness)
    {
        var (sine, cosine) = MathF.SinCos(phase * MathF.Tau);
        var (turn, keep) = MathF.SinCos(advance * MathF.Tau);
        foreach (ref var sample in samples)
        {
            sample += loudness * sine;
            (sine, cosine) = (sine * keep + cosine * turn, cosine * keep - sine * turn);
        }
    }

    private void AddWave(Span<float> samples, float phase, float advance, float loudness)
    {
        foreach (ref var sample in samples)
        {
            sample += loudness * Shape(phase, advance);
            phase += advance;
            if (phase >= 1)
                phase--;
        }
    }

    private float PitchAt(float share, float seconds) =>
        _pitch.At(share) * (_wobbleDepth == 0 ? 1 : 1 + _wobbleDepth * MathF.Sin(seconds * _wobbleRate * MathF.Tau));

    /// <summary>The least change of pitch with which the wave ends where it began.</summary>
    private float WholeTurns(int count, float ratio)
    {
        var turns = 0.0;
        for (var i = 0; i < count; i += Step)
            turns += PitchAt((float)i / count, (float)i / Samples.Rate) * ratio / Samples.Rate * Math.Min(Step, count - i);
        return (float)(Math.Max(1, Math.Round(turns)) / turns);
    }

    private float Shape(float phase, float advance) => _wave switch
    {
        Wave.Triangle => 1 - 4 * MathF.Abs((phase < 0.75f ? phase : phase - 1) - 0.25f),
        Wave.Saw => Saw(phase, advance),
        _ => (Saw(phase, advance) - Saw(phase < 0.5f ? phase + 0.5f : phase - 0.5f, advance)) * 0.8f,
    };

    /// <summary>A sawtooth wave whose jump is rounded off against aliasing.</summary>
    internal static float Saw(float phase, float advance)
    {
        var saw = 2 * phase - 1;
        if (phase < advance)
        {
            var near = phase / advance - 1;
            return saw + near * near;
        }
        if (phase > 1 - advance)
        {
            var near = (phase - 1) / advance + 1;
            return saw - near * near;
        }
        return saw;
    }
}
