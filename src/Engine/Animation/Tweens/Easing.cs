namespace Engine.Animation;

/// <summary>Turns elapsed time into progress; both run from 0 to 1, back and elastic curves leave that range on the way.</summary>
public static class Easing
{
    private const float BackSwing = 1.70158f;

    public static float Apply(EasingType type, float t) => type switch
    {
        EasingType.easeInQuad => Power(t, 2),
        EasingType.easeOutQuad => Out(t, 2),
        EasingType.easeInOutQuad => InOut(t, 2),
        EasingType.easeInCubic => Power(t, 3),
        EasingType.easeOutCubic => Out(t, 3),
        EasingType.easeInOutCubic => InOut(t, 3),
        EasingType.easeInQuart => Power(t, 4),
        EasingType.easeOutQuart => Out(t, 4),
        EasingType.easeInOutQuart => InOut(t, 4),
        EasingType.easeInQuint => Power(t, 5),
        EasingType.easeOutQuint => Out(t, 5),
        EasingType.easeInOutQuint => InOut(t, 5),
        EasingType.easeInSine => 1 - MathF.Cos(t * MathF.PI / 2),
        EasingType.easeOutSine => MathF.Sin(t * MathF.PI / 2),
        EasingType.easeInOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        EasingType.easeInExpo => InExpo(t),
        EasingType.easeOutExpo => 1 - InExpo(1 - t),
        EasingType.easeInOutExpo => Mirrored(t, InExpo),
        EasingType.easeInCirc => InCirc(t),
        EasingType.easeOutCirc => 1 - InCirc(1 - t),
        EasingType.easeInOutCirc => Mirrored(t, InCirc),
        EasingType.easeInBounce => InBounce(t),
        EasingType.easeOutBounce => 1 - InBounce(1 - t),
        EasingType.easeInOutBounce => Mirrored(t, InBounce),
        EasingType.easeInBack => InBack(t),
        EasingType.easeOutBack => 1 - InBack(1 - t),
        EasingType.easeInOutBack => Mirrored(t, InBack),
        EasingType.easeInElastic => InElastic(t),
        EasingType.easeOutElastic => 1 - InElastic(1 - t),
        EasingType.easeInOutElastic => Mirrored(t, InElastic),
        _ => t,
    };

    private static float Power(float t, int power)
    {
        var result = t;
        for (var i = 1; i < power; i++)
            result *= t;
        return result;
    }

    private static float Out(float t, int power) => 1 - Power(1 - t, power);

    private static float InOut(float t, int power) => t < 0.5f ? Power(2 * t, power) / 2 : 1 - Power(2 - 2 * t, power) / 2;

    /// <summary>The first half eases in, the second half is its mirror image.</summary>
    private static float Mirrored(float t, Func<float, float> easeIn) => t < 0.5f ? easeIn(2 * t) / 2 : 1 - easeIn(2 - 2 * t) / 2;

    private static float InExpo(float t) => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1));

    private static float InCirc(float t) => 1 - MathF.Sqrt(1 - t * t);

    private static float InBack(float t) => t * t * ((BackSwing + 1) * t - BackSwing);

    private static float InElastic(float t)
    {
        if (t is <= 0 or >= 1)
            return t;
        return -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * 2 * MathF.PI / 0.3f);
    }

    private static float InBounce(float t)
    {
        t = 1 - t;
        const float Height = 7.5625f, Width = 2.75f;
        var fall = t switch
        {
            < 1 / Width => Height * t * t,
            < 2 / Width => Height * (t -= 1.5f / Width) * t + 0.75f,
            < 2.5f / Width => Height * (t -= 2.25f / Width) * t + 0.9375f,
            _ => Height * (t -= 2.625f / Width) * t + 0.984375f,
        };
        return 1 - fall;
    }
}
