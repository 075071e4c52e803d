using Engine.Content;

namespace Engine.Audio.Synthesis;

/// <summary>Hiss, or with grains a crackle: so many a second.</summary>
internal sealed class Noise(ContentNode node) : Layer(node)
{
    private readonly float _grains = Amount(node, "grains", 0);

    public override bool IsNoise => true;

    protected override void Generate(Span<float> samples, in Strike strike)
    {
        var dice = new Dice(strike.Seed);
        if (_grains == 0)
        {
            foreach (ref var sample in samples)
                sample = dice.Next();
            return;
        }

        var odds = _grains / Samples.Rate;
        var grain = 0f;
        foreach (ref var sample in samples)
        {
            if (MathF.Abs(dice.Next()) < odds)
                grain = dice.Next() * 2;
            sample = grain * MathF.Abs(dice.Next());
            grain *= 0.97f;
        }
    }
}
