using System.Numerics;
using Engine.Scenes;

namespace Piloting;

/// <summary>How a hand strays that means to be still, from −1 to 1. It goes by time, so it is the same at any frame rate, and comes again with its seed.</summary>
internal sealed class Tremble(int seed)
{
    private const float QuickPace = 7;
    private const float SlowPace = 0.25f;

    private readonly double _start = new Random(seed).Next(10_000);

    /// <summary>Several times a second.</summary>
    public Vector2 Quick(int hand) => At(hand, QuickPace * Time.RealNow);

    /// <summary>Within seconds.</summary>
    public Vector2 Slow(int hand, double time) => At(hand, SlowPace * time);

    private Vector2 At(int hand, double turns)
    {
        var angle = Math.Tau * turns + _start + hand;
        return new Vector2((float)(Math.Sin(angle) + Math.Sin(1.7 * angle)), (float)(Math.Sin(1.3 * angle) + Math.Cos(0.6 * angle))) / 2;
    }
}
