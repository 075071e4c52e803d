using Engine.Audio.Synthesis;

namespace Engine.Audio.Recipes;

/// <summary>Bars of music: instruments and what they play. Those of a loop go round without a gap, others ring out.</summary>
/// <param name="first">The bar that is heard first, counted from 0.</param>
internal sealed class Score(string fingerprint, IReadOnlyList<Part> parts, int bars, float barSeconds, int first, RecipeShape shape) : Take(fingerprint)
{
    public override float Length { get; } = bars * barSeconds + (shape.IsLoop ? 0 : shape.Ring);

    public override RenderedSound Render()
    {
        using var board = new Board(Length, isWide: true, shape.IsLoop);
        var played = new Dictionary<(Layer, float Pitch, float Length), float[]>();
        foreach (var part in parts)
            foreach (var stroke in part.Strokes)
                foreach (var layer in part.Instrument)
                    board.Add(Play(layer, stroke, played), (stroke.Place - first) * barSeconds + layer.At, layer.Side, layer.Echo, part.Volume * stroke.Force);
        board.AddRoom(shape.Room);
        if (!shape.IsLoop)
            board.RingOut();
        board.Master();
        return board.Finish(shape.Loudness, shape.Drive);
    }

    /// <summary>A note that was played before sounds the same again.</summary>
    private float[] Play(Layer layer, in Stroke stroke, Dictionary<(Layer, float, float), float[]> played)
    {
        var key = (layer, stroke.Pitch, MathF.Round(stroke.Length, 4));
        if (played.TryGetValue(key, out var samples))
            return samples;
        var strike = new Strike((uint)played.Count + 1, stroke.Pitch, stroke.Length * barSeconds);
        samples = new float[layer.CountFor(strike)];
        layer.Render(samples, strike);
        return played[key] = samples;
    }
}

/// <summary>What one instrument plays.</summary>
internal sealed record Part(IReadOnlyList<Layer> Instrument, List<Stroke> Strokes, float Volume);
