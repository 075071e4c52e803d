using Engine.Audio.Synthesis;
using Engine.Content;

namespace Engine.Audio.Recipes;

/// <summary>A piece of music: instruments and what they play. It goes round without a gap.</summary>
internal sealed class Score : Take
{
    private readonly List<Part> _parts = [];
    private readonly float _barSeconds;
    private readonly int _first;
    private readonly RecipeShape _shape;

    public Score(string fingerprint, ContentNode node, RecipeReader reader, RecipeShape shape) : base(fingerprint)
    {
        _shape = shape;
        var bars = Math.Clamp(node.Get("bars", 8), 1, 256);
        _barSeconds = Math.Clamp(node.Get("meter", 4), 1, 16) * 60 / Math.Clamp(node.Get("beat", 120f), 20, 400);
        Length = bars * _barSeconds;
        _first = Math.Clamp(node.Get("first", 1), 1, bars) - 1;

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
    }

    public override float Length { get; }

    public override RenderedSound Render()
    {
        using var board = new Board(Length, isWide: true, isLoop: true);
        var played = new Dictionary<(Layer, float Pitch, float Length), float[]>();
        foreach (var part in _parts)
            foreach (var stroke in part.Strokes)
                foreach (var layer in part.Instrument)
                    board.Add(Play(layer, stroke, played), (stroke.Place - _first) * _barSeconds + layer.At, layer.Side, layer.Echo, part.Volume * stroke.Force);
        board.AddRoom(_shape.Room);
        return board.Finish(_shape.Loudness, _shape.Drive);
    }

    /// <summary>A note that was played before sounds the same again.</summary>
    private float[] Play(Layer layer, in Stroke stroke, Dictionary<(Layer, float, float), float[]> played)
    {
        var key = (layer, stroke.Pitch, MathF.Round(stroke.Length, 4));
        if (played.TryGetValue(key, out var samples))
            return samples;
        var strike = new Strike((uint)played.Count + 1, stroke.Pitch, stroke.Length * _barSeconds);
        samples = new float[layer.CountFor(strike)];
        layer.Render(samples, strike);
        return played[key] = samples;
    }

    private void ReadPart(ContentNode node, Dictionary<string, IReadOnlyList<Layer>> instruments, int barCount)
    {
        var name = node.Text("what") ?? "";
        var volume = node.Get("volume", 1f);
        var bars = Pattern.ReadBars(node.Text("bars") ?? $"1-{barCount}", barCount);
        string? unreadable = null;
        var strokes = bars is null ? null : Pattern.Read(node.Text("notes") ?? "", bars, out unreadable);
        node.ReportUnused();
        if (!instruments.TryGetValue(name, out var instrument))
            node.Report($"what: there is no instrument '{name}' above");
        else if (bars is null)
            node.Report($"bars: write them as in 1-4 9, up to {barCount}");
        else if (strokes is null)
            node.Report($"notes: '{unreadable}' is no note");
        else
            _parts.Add(new Part(instrument, strokes, volume));
    }

    private sealed record Part(IReadOnlyList<Layer> Instrument, List<Stroke> Strokes, float Volume);
}
