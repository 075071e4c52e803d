namespace Engine.Audio.Synthesis;

/// <summary>What an amplifier does that is turned up too far.</summary>
internal static class Drive
{
    private const float Full = 4.9f; // from here on the curve is as good as flat

    /// <summary>The hyperbolic tangent, near enough for any ear and several times as fast.</summary>
    public static float Press(float sample)
    {
        var x = Math.Clamp(sample, -Full, Full);
        var square = x * x;
        return x * (135135 + square * (17325 + square * (378 + square))) / (135135 + square * (62370 + square * (3150 + square * 28)));
    }
}
