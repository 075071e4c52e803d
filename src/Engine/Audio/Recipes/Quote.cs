using Engine.Audio.Synthesis;
using Engine.Content;

namespace Engine.Audio.Recipes;

/// <summary>Another recipe as a part of this one: a reload is clicks. Without "take" chance chooses, never the same twice in a row.</summary>
internal sealed class Quote : Layer
{
    private readonly SoundStore _store;
    private readonly IReadOnlyList<Take> _takes;
    private readonly int _first;
    private readonly float _pitch;

    /// <param name="before">How often the same recipe was quoted before.</param>
    public Quote(ContentNode node, Recipe quoted, int before, SoundStore store) : base(node, quoted.Length / Math.Max(0.1f, node.Get("pitch", 1f)))
    {
        _pitch = Math.Max(0.1f, node.Get("pitch", 1f));
        _takes = node.TryGet("take", out int take) ? [quoted.Takes[Math.Clamp(take - 1, 0, quoted.Takes.Count - 1)]] : quoted.Takes;
        (_first, _store) = (before, store);
    }

    public override bool HasChance => _takes.Count > 1;

    protected override void Generate(Span<float> samples, in Strike strike)
    {
        var quoted = _store.Bring(_takes[(_first + strike.Take) % _takes.Count]);
        var pitch = _pitch * strike.Pitch;
        for (var i = 0; i < samples.Length; i++)
        {
            var place = i * pitch;
            var at = (int)place;
            samples[i] = at + 1 < quoted.Count ? float.Lerp(Sample(at), Sample(at + 1), place - at) : 0;
        }

        float Sample(int at) => quoted.Samples[at * quoted.Channels] / (float)short.MaxValue;
    }
}
