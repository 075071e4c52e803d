using Engine.Audio.Synthesis;
using Engine.Content;

namespace Engine.Audio.Recipes;

/// <summary>A piece of music as written: what goes round, the passages with which it may begin, and how it ends.</summary>
internal sealed class Piece
{
    private const string Last = "end";

    private readonly List<Part> _round = [];
    private readonly List<Part> _last = [];
    private readonly float _beatSeconds;
    private readonly float[] _beginnings;
    private int _begun;

    /// <param name="fingerprintOf">By number: 0 is the music, 1 its ending.</param>
    public Piece(ContentNode node, RecipeReader reader, RecipeShape shape, Func<int, string> fingerprintOf)
    {
        var bars = Math.Clamp(node.Get("bars", 8), 1, 256);
        _beatSeconds = 60 / Math.Clamp(node.Get("beat", 120f), 20, 400);
        var barSeconds = Math.Clamp(node.Get("meter", 4), 1, 16) * _beatSeconds;
        var firsts = ReadFirsts(node, bars);
        _beginnings = [.. firsts.Select(bar => (bar - firsts[0] + bars) % bars * barSeconds)];

        var instruments = new Dictionary<string, IReadOnlyList<Layer>>();
        foreach (var child in node.Children)
        {
            if (child.Name == "instrument")
                instruments[child.Text("name") ?? ""] = reader.ReadInstrument(child);
            else if (child.Name == "play")
                ReadPart(child, instruments, bars);
            else
                child.Report($"music is made of instrument and play, not of {child.Name}");
        }
        Round = new Score(fingerprintOf(0), _round, bars, barSeconds, firsts[0], shape);
        if (_last.Count > 0)
            Ending = new Score(fingerprintOf(1), _last, 1, barSeconds, 0, shape with { IsLoop = false });
    }

    public Score Round { get; }

    /// <summary>Ends the music on a beat; without one it only fades.</summary>
    public Score? Ending { get; }

    /// <summary>Seconds at which the music starts: another passage each time.</summary>
    public double NextBeginning() => _beginnings[_begun++ % _beginnings.Length];

    public double BeatAfter(double place) => Math.Ceiling(place / _beatSeconds) * _beatSeconds;

    private static List<int> ReadFirsts(ContentNode node, int bars)
    {
        if (Pattern.ReadBars(node.Text("first") ?? "1", bars) is { Count: > 0 } firsts)
            return firsts;
        node.Report($"first: name bars from 1 to {bars}");
        return [0];
    }

    private void ReadPart(ContentNode node, Dictionary<string, IReadOnlyList<Layer>> instruments, int barCount)
    {
        var name = node.Text("what") ?? "";
        var volume = node.Get("volume", 1f);
        var written = node.Text("bars") ?? $"1-{barCount}";
        var bars = written == Last ? [0] : Pattern.ReadBars(written, barCount);
        string? unreadable = null;
        var strokes = bars is null ? null : Pattern.Read(node.Text("notes") ?? "", bars, out unreadable);
        node.ReportUnused();
        if (!instruments.TryGetValue(name, out var instrument))
            node.Report($"what: there is no instrument '{name}' above");
        else if (bars is null)
            node.Report($"bars: write them as in 1-4 9, up to {barCount}, or as end");
        else if (strokes is null)
            node.Report($"notes: '{unreadable}' is no note");
        else
            (written == Last ? _last : _round).Add(new Part(instrument, strokes, volume));
    }
}
