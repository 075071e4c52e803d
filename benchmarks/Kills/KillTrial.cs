using System.Globalization;

namespace Benchmarks.Kills;

/// <summary>
/// Ends the program by force again and again while it writes, earns, buys and claims, each fourth time twice in a row, and looks
/// at what the next start finds: at least what was confirmed, at most what was tried, so nothing is paid twice. <c>kills [SECONDS]</c>
/// </summary>
internal static class KillTrial
{
    private const int Side = 3; // that many of each kind side by side

    public static int Run(string[] words)
    {
        if (words is ["victim", var kind, var folder])
            return Victim.Run(kind, folder);
        var end = DateTime.UtcNow.AddSeconds(words.Length > 0 ? int.Parse(words[0], CultureInfo.InvariantCulture) : 120);
        var lanes = (from victim in Victim.Kinds from seed in Enumerable.Range(0, Side) select new Lane(victim, seed)).ToList();
        Task.WaitAll(lanes.Select(lane => Task.Run(() => lane.Run(end))));
        foreach (var fault in lanes.SelectMany(lane => lane.Faults))
            Console.WriteLine(fault);
        var isSound = lanes.TrueForAll(lane => lane.Faults.Count == 0 && lane.Starts > 0);
        Console.WriteLine($"{lanes.Sum(lane => lane.Kills)} kills, {lanes.Sum(lane => lane.Starts)} starts looked at: {(isSound ? "nothing lost, nothing paid twice" : "FAILED")}");
        return isSound ? 0 : 1;
    }
}
