using Engine.Audio.Synthesis;

namespace Engine.Audio.Recipes;

/// <summary>One stroke or note of a piece of music; places and lengths in bars.</summary>
/// <param name="Pitch">Against the authored pitch of the instrument.</param>
internal readonly record struct Stroke(float Place, float Length, float Pitch, float Force);

/// <summary>Notes as written: they fill a bar evenly, "|" parts bars, "." rests, "-" holds on, "+" joins a chord,
/// "x" strikes at the authored pitch and "X" harder. Notes for fewer bars than named repeat with the bars of the piece:
/// whoever joins later still plays the chord of all others.</summary>
internal static class Pattern
{
    private const float Accent = 1.35f;

    /// <summary>The strokes over the given bars, counted from 0; null with the first text that can't be read.</summary>
    public static List<Stroke>? Read(string notes, IReadOnlyList<int> bars, out string? fault)
    {
        fault = null;
        var strokes = new List<Stroke>();
        var written = notes.Split('|', StringSplitOptions.TrimEntries);
        var isRepeated = written.Length < bars.Count;
        for (var i = 0; i < bars.Count; i++)
        {
            var symbols = written[(isRepeated ? bars[i] : i) % written.Length].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            for (var s = 0; s < symbols.Length; s++)
            {
                var place = bars[i] + (float)s / symbols.Length;
                if (symbols[s] == "-")
                    Hold(strokes, place, 1f / symbols.Length);
                else if (symbols[s] != "." && !Strike(strokes, symbols[s], place, 1f / symbols.Length))
                    fault ??= symbols[s];
            }
        }
        return fault is null ? strokes : null;
    }

    /// <summary>Bars as written, "1-8 13", counted from 0.</summary>
    public static List<int>? ReadBars(string text, int count)
    {
        var bars = new List<int>();
        foreach (var range in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var ends = range.Split('-');
            if (!int.TryParse(ends[0], out var first) || !int.TryParse(ends[^1], out var last) || first < 1 || last < first || last > count)
                return null;
            for (var bar = first; bar <= last; bar++)
                bars.Add(bar - 1);
        }
        return bars;
    }

    /// <summary>Lengthens what still sounds at this place.</summary>
    private static void Hold(List<Stroke> strokes, float place, float length)
    {
        for (var i = strokes.Count - 1; i >= 0 && MathF.Abs(strokes[i].Place + strokes[i].Length - place) < 0.001f; i--)
            strokes[i] = strokes[i] with { Length = strokes[i].Length + length };
    }

    private static bool Strike(List<Stroke> strokes, string symbol, float place, float length)
    {
        if (symbol is "x" or "X")
        {
            strokes.Add(new Stroke(place, length, 1, symbol == "X" ? Accent : 1));
            return true;
        }
        foreach (var name in symbol.Split('+'))
        {
            if (!Note.TryParse(name, out var hertz))
                return false;
            strokes.Add(new Stroke(place, length, hertz / Note.MiddleC, 1));
        }
        return true;
    }
}
