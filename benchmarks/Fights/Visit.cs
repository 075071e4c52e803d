using System.Globalization;

namespace Benchmarks.Fights;

/// <summary>What became of one attempt at a level.</summary>
/// <param name="LongestQuiet">Seconds of a wave without an enemy in sight or near.</param>
/// <param name="Fight">The share of time in which an enemy was alive.</param>
internal sealed record Visit(int Level, bool IsWon, float Minutes, float HealthLost, float LongestQuiet, float Fight, int Money)
{
    public static Visit Read(string line)
    {
        var words = line.Split(' ');
        float Number(int index) => float.Parse(words[index], CultureInfo.InvariantCulture);
        return new Visit((int)Number(0), words[1] == "won", Number(2), Number(3), Number(4), Number(5), (int)Number(6));
    }

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{Level} {(IsWon ? "won" : "lost")} {Minutes:0.00} {HealthLost:0} {LongestQuiet:0.0} {Fight:0.000} {Money}");
}
