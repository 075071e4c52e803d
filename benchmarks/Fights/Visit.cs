using System.Globalization;

namespace Benchmarks.Fights;

/// <summary>What became of one attempt at a level.</summary>
internal sealed record Visit(int Level, bool IsWon, float Minutes, float HealthLost, float LongestQuiet, int Money)
{
    public static Visit Read(string line)
    {
        var words = line.Split(' ');
        float Number(int index) => float.Parse(words[index], CultureInfo.InvariantCulture);
        return new Visit((int)Number(0), words[1] == "won", Number(2), Number(3), Number(4), (int)Number(5));
    }

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{Level} {(IsWon ? "won" : "lost")} {Minutes:0.00} {HealthLost:0} {LongestQuiet:0.0} {Money}");
}
