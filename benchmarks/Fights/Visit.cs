using System.Text.Json;

namespace Benchmarks.Fights;

/// <summary>What became of one attempt at a level.</summary>
/// <param name="Waves">So many he won.</param>
/// <param name="LongestQuiet">Seconds of a wave without an enemy in sight or near.</param>
/// <param name="Fight">The share of time in which an enemy was alive.</param>
/// <param name="Spot">Where he stood most.</param>
/// <param name="Hole">What gave most of a wave.</param>
/// <param name="Standing">How many enemies stood there in the mean of its waves.</param>
/// <param name="InView">How many of them he saw.</param>
/// <param name="Crowded">The share of its waves in which he saw four or more.</param>
/// <param name="Most">So many stood there at once.</param>
/// <param name="LastAlone">Seconds for which the last of a wave was alone, in the mean.</param>
/// <param name="LongestSearch">So many seconds at most the only one left wasn't in view.</param>
/// <param name="Hidden">Who that was, and where it began.</param>
/// <param name="StuckAt">He stood there until his time was over.</param>
internal sealed record Visit(int Level, bool IsWon, int Waves, float Minutes, float HealthLost, float LongestQuiet, float Fight, int Money, Whereabouts.Haunt Spot, Whereabouts.Haunt Hole,
    float Standing, float InView, float Crowded, int Most, float LastAlone, float LongestSearch, string Hidden, int FrameRate, string? StuckAt = null)
{
    public static Visit Read(string line) => JsonSerializer.Deserialize<Visit>(line)!;

    public override string ToString() => JsonSerializer.Serialize(this);
}
