using Engine.Content;

namespace Engine.Audio.Synthesis;

/// <summary>A voice: cords that buzz and breath, through a mouth that forms vowels. For growls, pain and breathing.</summary>
internal sealed class Throat : Layer
{
    private const int Step = 64; // samples between two shapes of the mouth
    private const int Unrest = 3600; // samples between two changes of the cords' tension
    private const int Formants = 4;

    private static readonly float[] Strength = [1, 0.7f, 0.4f, 0.25f];
    private static readonly float[] Width = [90, 120, 180, 280];

    private static readonly Dictionary<char, float[]> Vowels = new()
    {
        ['a'] = [800, 1200, 2500, 3500],
        ['e'] = [500, 1800, 2500, 3400],
        ['i'] = [290, 2200, 2900, 3600],
        ['o'] = [500, 850, 2400, 3300],
        ['u'] = [310, 800, 2250, 3300],
        ['r'] = [420, 1250, 1600, 3200],
    };

    private const float Mood = 0.08f; // share by which the pitch of two cries differs

    /// <summary>The pitch of a grown man who speaks.</summary>
    public const float Speech = 110;

    private readonly Glide[] _formants = new Glide[Formants];
    private readonly Glide _pitch;
    private readonly float _breath;
    private readonly float _rough;

    /// <param name="present">Its pitch where the recipe names none.</param>
    public Throat(ContentNode node, float present) : base(node)
    {
        _pitch = node.Get("pitch", new Glide(present));
        _breath = Amount(node, "breath", 0.2f);
        _rough = Math.Min(1, Amount(node, "rough", 0));
        var size = Math.Max(0.2f, Amount(node, "size", 1));
        var vowels = (node.Text("vowels") ?? "a").Where(letter => letter != ' ').ToArray();
        foreach (var letter in vowels.Where(letter => !Vowels.ContainsKey(letter)))
            node.Report($"vowels: '{letter}' is none of {string.Join(' ', Vowels.Keys)}");
        vowels = vowels.Where(Vowels.ContainsKey).DefaultIfEmpty('a').ToArray();
        for (var i = 0; i < Formants; i++)
            _formants[i] = new Glide(vowels.Select(letter => Vowels[letter][i] / size).ToArray());
    }

    public override bool IsNoise => true;

    protected override void Generate(Span<float> samples, in Strike strike)
    {
        Buzz(samples, strike);
        Speak(samples);
    }

    private void Buzz(Span<float> samples, in Strike strike)
    {
        var dice = new Dice(strike.Seed);
        var mood = strike.Pitch * strike.Bend(ref dice, Mood);
        var phase = 0f;
        var force = 1f;
        var haste = 1f;
        var isOdd = false;
        var soft = 0f;
        var (tension, towards, pitch) = (0f, 0f, 0f);
        for (var i = 0; i < samples.Length; i++)
        {
            // The tension of living cords wavers.
            if (i % Unrest == 0)
                towards = dice.Next();
            if (i % Step == 0)
                pitch = _pitch.At((float)i / samples.Length) * mood / Samples.Rate;
            tension += (towards - tension) * 3 / Unrest;
            var advance = pitch * haste * (1 + (0.02f + 0.1f * _rough) * tension);
            phase += advance;
            if (phase >= 1)
            {
                // Rough cords close unevenly, and every second time hardly at all.
                phase--;
                isOdd = !isOdd;
                force = (isOdd ? 1 - 0.6f * _rough : 1) * (1 + 0.5f * _rough * dice.Next());
                haste = 1 + 0.12f * _rough * dice.Next();
            }
            soft += 0.25f * (Tone.Saw(phase, advance) * force * (1 + 0.6f * _rough * tension) - soft);
            samples[i] = soft * (1 - _breath) + dice.Next() * _breath * (1 - 0.5f * phase);
        }
    }

    private void Speak(Span<float> samples)
    {
        Span<Filter> mouth = stackalloc Filter[Formants];
        for (var i = 0; i < Formants; i++)
            mouth[i] = new Filter(FilterKind.Band, _formants[i].At(0) / Width[i]);
        for (var i = 0; i < samples.Length; i += Step)
        {
            for (var f = 0; f < Formants; f++)
                mouth[f].Tune(_formants[f].At((float)i / samples.Length));
            foreach (ref var sample in samples[i..Math.Min(i + Step, samples.Length)])
            {
                var spoken = 0.15f * sample;
                for (var f = 0; f < Formants; f++)
                    spoken += Strength[f] * mouth[f].Pass(sample);
                sample = spoken;
            }
        }
    }
}
