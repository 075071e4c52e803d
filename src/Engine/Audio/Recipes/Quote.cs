using Engine.Audio.Synthesis;
using Engine.Content;

namespace Engine.Audio.Recipes;

/// <summary>Another recipe as a part of this one: a reload is clicks.</summary>
internal sealed class Quote : Layer
{
    private readonly Take _quoted;
    private readonly float _pitch;

    public Quote(ContentNode node, Recipe quoted) : base(node, quoted.Length / Math.Max(0.1f, node.Get("pitch", 1f)))
    {
        _pitch = Math.Max(0.1f, node.Get("pitch", 1f));
        _quoted = quoted.Takes[Math.Clamp(node.Get("take", 1) - 1, 0, quoted.Takes.Count - 1)];
    }

    protected override void Generate(Span<float> samples, in Strike strike)
    {
        var quoted = _quoted.Rendered ?? _quoted.Render();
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
