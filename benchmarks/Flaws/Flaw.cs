using System.Globalization;
using System.Numerics;

namespace Benchmarks.Flaws;

/// <summary>Something that a player notices and that nobody meant.</summary>
/// <param name="Worth">How many thousandths of his picture are wrong, each as much as it stands out: 1 is a hand's breadth of white on black across the room.</param>
/// <param name="What">What is wrong, and with which things.</param>
/// <param name="Eye">From where he sees it.</param>
/// <param name="Goal">Where it is.</param>
internal sealed record Flaw(float Worth, string What, Vector3 Eye, Vector3 Goal)
{
    /// <summary>Metres between two places that are told as one.</summary>
    private const float Apart = 2;

    public bool IsSame(Flaw other) => What == other.What && Vector3.Distance(Goal, other.Goal) < Apart;

    /// <summary>Eye and goal as the options of the program read them.</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{Worth,7:0.0}  {What}   --from \"{Write(Eye)}\" --towards \"{Write(Goal)}\"");

    private static string Write(Vector3 place) => string.Create(CultureInfo.InvariantCulture, $"{place.X:0.00} {place.Y:0.00} {place.Z:0.00}");
}
