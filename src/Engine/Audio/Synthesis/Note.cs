namespace Engine.Audio.Synthesis;

/// <summary>Names of notes: "A4" sounds with 440 hertz.</summary>
internal static class Note
{
    /// <summary>The pitch at which instruments are authored.</summary>
    public const float MiddleC = 261.6256f;

    private const string Letters = "C D EF G A B"; // a letter's place is its distance from C in half tones

    public static bool TryParse(ReadOnlySpan<char> name, out float hertz)
    {
        hertz = 0;
        if (name.Length < 2 || name[0] is ' ' || Letters.IndexOf(name[0]) is var halfTone && halfTone < 0)
            return false;
        var accidental = name[1] switch { '#' => 1, 'b' => -1, _ => 0 };
        if (!int.TryParse(name[(accidental == 0 ? 1 : 2)..], out var octave) || octave is < 0 or > 9)
            return false;
        hertz = 440 * MathF.Pow(2, (halfTone + accidental - 9) / 12f + octave - 4);
        return true;
    }
}
