using System.Globalization;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>
/// Plays many first evenings without a picture and tells how the first attempt at each level went:
/// <c>balance [LAST LEVEL] [SKILL] [TIMES] [PROCESSES]</c>. With a group's name first, see <see cref="Armed"/>.
/// </summary>
internal static class Balance
{
    private const string One = "one";

    /// <summary>Seconds for which one looks for the last enemy of a wave without asking where he is.</summary>
    private const float Patience = 10;

    internal const string Head = "level pilot      won  minutes  health lost  longest quiet  % fight      money  stood there  most  in view  % four  last alone  one spot          one hole          lost in waves, at frames a second";

    public static int Run(string[] words)
    {
        if (words is [One, var place, var name, .. var seeds])
        {
            foreach (var seed in seeds)
                foreach (var visit in Evening.Play(Words.Number(place), PilotSkill.Of(name), Words.Number(seed)))
                    Console.WriteLine($"= {visit}");
            return 0;
        }
        if (words is ["run", ..])
            return Road.Run(words[1..]);
        if (words is [var first, ..] && !first.All(char.IsDigit))
            return Armed.Run(Words.Group(first), words[1..]);
        var lastLevel = Words.Number(words, 0, 3);
        string[] skills = words.Length > 1 ? [Words.Skill(words, 1, "fair")] : ["weak", "fair", "good"];
        var times = Words.Number(words, 2, 30);
        var processes = Words.Number(words, 3, Math.Max(1, Environment.ProcessorCount / 2));
        Console.WriteLine(Head);
        foreach (var skill in skills)
            foreach (var level in Processes.Play(["balance", One, $"{lastLevel}", skill], times, processes, Visit.Read).GroupBy(static visit => visit.Level).OrderBy(static level => level.Key))
                Tell(level.Key, skill, [.. level]);
        return 0;
    }

    /// <summary>Of the attempts that were won, since the others broke off: the quarter below and above the middle, as a single odd one says little.</summary>
    internal static void Tell(int level, string skill, List<Visit> visits)
    {
        var won = visits.FindAll(static visit => visit.IsWon);
        string Span(Func<Visit, float> value, string format)
        {
            if (won.Count == 0)
                return "";
            var sorted = won.Select(value).Order().ToList();
            string At(float share) => sorted[(int)(share * (sorted.Count - 1))].ToString(format, CultureInfo.InvariantCulture);
            return $"{At(0.25f)}–{At(0.75f)}";
        }
        Console.WriteLine($"{level,5} {skill,-5} {won.Count,3} of {visits.Count,2}"
            + $" {Span(static visit => visit.Minutes, "0.0"),8} {Span(static visit => visit.HealthLost, "0"),12}"
            + $" {Span(static visit => visit.LongestQuiet, "0.0"),14} {Span(static visit => visit.Fight * 100, "0"),8} {Span(static visit => visit.Money, "0"),10}"
            + string.Create(CultureInfo.InvariantCulture, $" {visits.Average(static visit => visit.Standing),12:0.0} {visits.Max(static visit => visit.Most),5} {visits.Average(static visit => visit.InView),8:0.0} {visits.Average(static visit => visit.Crowded) * 100,7:0} {visits.Average(static visit => visit.LastAlone),11:0.0}")
            + $"  {Typical(visits, static visit => visit.Spot),-16}  {Typical(visits, static visit => visit.Hole),-16}"
            + $"  {string.Join(", ", visits.Where(static visit => !visit.IsWon).OrderBy(static visit => visit.Waves).Select(static visit => $"{visit.Waves + 1} at {visit.FrameRate}"))}");
        foreach (var visit in visits.Where(static visit => visit.LongestSearch > Patience))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"            he searched {visit.LongestSearch:0} s for {visit.Hidden}"));
    }

    private static string Typical(List<Visit> visits, Func<Visit, Whereabouts.Haunt> value)
    {
        var middle = visits.Select(value).OrderBy(static haunt => haunt.Share).ElementAt(visits.Count / 2);
        return FormattableString.Invariant($"{middle.Share * 100:0} % at {middle.X:0} {middle.Y:0} {middle.Z:0}");
    }
}
