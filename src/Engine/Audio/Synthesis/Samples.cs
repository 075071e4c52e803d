namespace Engine.Audio.Synthesis;

/// <summary>The measure of all sound in memory.</summary>
internal static class Samples
{
    /// <summary>Samples a second.</summary>
    public const int Rate = 48000;

    public static int In(float seconds) => (int)MathF.Round(seconds * Rate);
}
