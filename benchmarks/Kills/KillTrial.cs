namespace Benchmarks.Kills;

/// <summary>
/// Ends the program by force again and again while it writes, earns, buys and claims, each fourth time twice in a row, and looks
/// at what the next start finds: at least what was confirmed, at most what was tried, so nothing is paid twice. <c>kills [SECONDS]</c>
/// On a busy machine it takes longer, until each kind of victim was looked at often enough to tell.
/// </summary>
internal static class KillTrial
{
    private const int Side = 3; // that many of each kind side by side
    private const int LeastLooks = 2;

    public static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    public static int Run(string[] words)
    {
        if (words is ["victim", var kind, var folder])
            return Victim.Run(kind, folder);
        var end = DateTime.UtcNow.AddSeconds(Words.Number(words, 0, 120));
        var lanes = (from victim in Victim.Kinds from seed in Enumerable.Range(0, Side) select new Lane(victim, seed)).ToList();
        Task.WaitAll(lanes.Select(lane => Task.Run(() => lane.Run(() => IsOver(lane.Kind)))));
        List<string> faults = [.. lanes.SelectMany(static lane => lane.Faults), .. Victim.Kinds.Where(kind => Looks(kind) < LeastLooks).Select(kind => $"{kind}: looked at {Looks(kind)} times only.")];
        foreach (var fault in faults)
            Console.WriteLine(fault);
        Console.WriteLine($"{lanes.Sum(static lane => lane.Kills)} kills, {lanes.Sum(static lane => lane.Looks)} starts looked at: {(faults.Count == 0 ? "nothing lost, nothing paid twice" : "FAILED")}");
        return faults.Count == 0 ? 0 : 1;

        int Looks(string kind) => lanes.Where(lane => lane.Kind == kind).Sum(static lane => lane.Looks);

        bool IsOver(string kind) => DateTime.UtcNow > end && (Looks(kind) >= LeastLooks || DateTime.UtcNow > end + Patience);
    }
}
