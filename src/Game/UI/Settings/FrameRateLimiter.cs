namespace Korvath;

/// <summary>Spare: the frame rate is set by <see cref="CustomQualityManager"/>. Holds the game to a low frame rate, to see how it plays on a slow machine.</summary>
public class FrameRateLimiter : Component
{
    private const float Lowest = 4;
    private const float Unlimited = 60;

    public float MaxFrames = 9999;

    protected override void OnUpdate()
    {
        MaxFrames = Math.Max(Lowest, MaxFrames);
        if (MaxFrames >= Unlimited)
            return;
        var rest = (int)(1000 / MaxFrames - 1000 * Time.Delta);
        if (rest >= 1)
            Thread.Sleep(rest);
    }
}
