namespace Benchmarks;

/// <summary>Players have slow machines and fast screens, so each seed plays at a rate of its own, and always at the same.
/// The variable FRAMES gives all of them one: two of its tables with the same seeds show what a rate changes.</summary>
internal static class FrameRates
{
    private static readonly int[] All = [60, 25, 144, 30, 240];

    private static string? Chosen => Environment.GetEnvironmentVariable("FRAMES");

    /// <summary>Frames a second.</summary>
    public static int Of(int seed) => Chosen is { Length: > 0 } word ? Math.Max(1, Words.Number(word)) : All[seed % All.Length];
}
