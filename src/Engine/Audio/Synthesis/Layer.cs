using Engine.Content;

namespace Engine.Audio.Synthesis;

/// <summary>How a layer is struck: alone, as a note of music, or as part of a loop that has no end.</summary>
/// <param name="Seed">Chance of this strike.</param>
/// <param name="Pitch">1 as authored.</param>
/// <param name="Seconds">Length for layers that have none of their own.</param>
/// <param name="IsEndless">The last sample must lead on to the first.</param>
/// <param name="Take">From the second on it turns out a little differently, as it does when a hand strikes again.</param>
internal readonly record struct Strike(uint Seed, float Pitch = 1, float Seconds = 0, bool IsEndless = false, int Take = 0)
{
    /// <summary>A factor around 1, by which chance changes what is authored.</summary>
    public float Bend(ref Dice dice, float most) => Take > 0 && !IsEndless ? 1 + most * dice.Next() : 1;
}

/// <summary>One ingredient of a sound: it makes its samples, then is filtered, shaped and driven.</summary>
internal abstract class Layer
{
    private const float Brightness = 0.12f; // share by which filters move between two takes
    private const float Force = 0.15f;
    private const float Click = 0.002f; // an end that comes faster than this is heard as one

    private readonly float _rise;
    private readonly float _fall;
    private readonly float _drive;
    private readonly float _sharp;
    private readonly float _volume;
    private readonly IReadOnlyList<PassBand> _passes;

    protected Layer(ContentNode node, float length = 0)
    {
        At = Amount(node, "at", 0);
        Length = Amount(node, "length", length);
        Echo = Amount(node, "echo", 0);
        Side = Math.Clamp(node.Get("side", 0f), -1, 1);
        _volume = Amount(node, "volume", 1);
        _rise = Amount(node, "rise", 0);
        _fall = Amount(node, "fall", 0);
        _drive = Amount(node, "drive", 0);
        _sharp = Amount(node, "sharp", 0);
        _passes = PassBand.ReadAll(node);
    }

    /// <summary>Seconds from the start of the sound.</summary>
    public float At { get; }

    /// <summary>In seconds; 0 takes the length of the note.</summary>
    public float Length { get; }

    /// <summary>How much of it the room throws back.</summary>
    public float Echo { get; }

    /// <summary>-1 left to 1 right, for what is heard without a place.</summary>
    public float Side { get; }

    public float End => At + Length;

    /// <summary>It neither rises nor falls, so it fills a loop from end to end.</summary>
    public bool IsSteady => _rise == 0 && _fall == 0;

    /// <summary>Chance decides its samples, so that two ears can hear two of it.</summary>
    public virtual bool IsNoise => false;

    /// <summary>Two takes of it differ.</summary>
    public virtual bool HasChance => IsNoise;

    /// <summary>Samples of one strike. A note sounds on while the next one rises.</summary>
    public int CountFor(in Strike strike) => Samples.In(Length > 0 ? Length : Math.Max(strike.Seconds + _rise, _fall));

    /// <summary>Fills the span, which has the length that <see cref="CountFor"/> tells.</summary>
    public void Render(Span<float> samples, in Strike strike)
    {
        Generate(samples, strike);
        var dice = new Dice(strike.Seed + 1);
        var brightness = strike.Bend(ref dice, Brightness);
        foreach (var pass in _passes)
            pass.Apply(samples, _sharp, brightness, strike.IsEndless);
        Shape(samples, strike.IsEndless, _volume * strike.Bend(ref dice, Force));
    }

    protected abstract void Generate(Span<float> samples, in Strike strike);

    /// <summary>A number that can't be negative.</summary>
    protected static float Amount(ContentNode node, string attribute, float present)
    {
        var amount = node.Get(attribute, present);
        if (amount >= 0)
            return amount;
        node.Report($"{attribute}: {amount} is below 0");
        return present;
    }

    /// <summary>One of the names of an enumeration, in small letters.</summary>
    protected static T Choice<T>(ContentNode node, string attribute, T present) where T : struct, Enum
    {
        if (node.Text(attribute) is not { } text)
            return present;
        if (Enum.TryParse<T>(text, ignoreCase: true, out var choice) && char.IsLetter(text[0]))
            return choice;
        node.Report($"{attribute}: '{text}' is none of {string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant()}");
        return present;
    }

    private void Shape(Span<float> samples, bool isEndless, float volume)
    {
        var rise = Samples.In(_rise);
        var fall = isEndless ? 0 : Math.Min(samples.Length, Samples.In(Math.Max(_fall, Click)));
        var gain = 1 + _drive * 9;
        var level = volume / (_drive > 0 ? MathF.Tanh(gain) : 1);
        for (var i = 0; i < samples.Length; i++)
        {
            var sample = samples[i];
            if (i < rise)
                sample *= (float)i / rise;
            if (samples.Length - i is var left && left < fall)
                sample *= Cube((float)left / fall);
            samples[i] = level * (_drive > 0 ? Drive.Press(sample * gain) : sample);
        }
    }

    private static float Cube(float value) => value * value * value;
}
