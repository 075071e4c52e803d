using System.Buffers;
using Engine.Audio.Synthesis;

namespace Engine.Audio.Recipes;

/// <summary>A take made of layers that lie over each other.</summary>
internal sealed class Blend : Take
{
    private readonly IReadOnlyList<Layer> _layers;
    private readonly RecipeShape _shape;
    private readonly int _number;

    public Blend(string fingerprint, IReadOnlyList<Layer> layers, RecipeShape shape, int number, bool isRepeated) : base(fingerprint)
    {
        (_layers, _shape, _number, IsRepeated) = (layers, shape, number, isRepeated);
        var end = layers.Select(layer => layer.End).DefaultIfEmpty().Max();
        if (!shape.IsLoop && layers.Any(layer => layer.Echo > 0))
            end += shape.Ring;
        Length = shape.Length > 0 ? shape.Length : end;
    }

    public override float Length { get; }

    public override bool IsRepeated { get; }

    public override RenderedSound Render()
    {
        using var board = new Board(Length, _shape.IsWide, _shape.IsLoop);
        for (var i = 0; i < _layers.Count; i++)
        {
            var layer = _layers[i];
            var strike = new Strike((uint)(_number * 31 + i + 1), IsEndless: _shape.IsLoop && layer.IsSteady && layer.End >= Length, Take: _number);
            if (_shape.IsWide && layer.IsNoise)
            {
                // Each ear hears a hiss of its own, and the sound stands around the head.
                Lay(board, layer, strike, -1);
                Lay(board, layer, strike with { Seed = strike.Seed + 7919 }, 1);
            }
            else
            {
                Lay(board, layer, strike, layer.Side);
            }
        }
        board.AddRoom(_shape.Room);
        return board.Finish(_shape.Loudness, _shape.Drive);
    }

    private static void Lay(Board board, Layer layer, in Strike strike, float side)
    {
        var count = layer.CountFor(strike);
        var rented = ArrayPool<float>.Shared.Rent(count);
        var samples = rented.AsSpan(0, count);
        layer.Render(samples, strike);
        board.Add(samples, layer.At, side, layer.Echo);
        ArrayPool<float>.Shared.Return(rented);
    }
}

/// <summary>What all takes of a recipe share.</summary>
/// <param name="Length">In seconds; 0 for as long as the layers last.</param>
/// <param name="Room">Seconds for which the room answers.</param>
/// <param name="Loudness">In decibels; none leaves it as the layers add up.</param>
/// <param name="Drive">How far the whole is pressed together, 0 to 1.</param>
/// <param name="IsWide">For both ears, without a place in the world.</param>
internal readonly record struct RecipeShape(float Length, float Room, float? Loudness, float Drive, bool IsLoop, bool IsWide)
{
    private const float HeardShare = 0.7f; // what comes later is too faint

    /// <summary>Seconds for which the room is heard after the last sound.</summary>
    public float Ring => Room * HeardShare;
}
