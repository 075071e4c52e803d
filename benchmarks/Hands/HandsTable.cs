using System.Text.Json;

namespace Benchmarks.Hands;

/// <summary>
/// How many milliseconds lie between a press and its effect, by keys and by gamepad, at three frame rates: <c>acts [TIMES]</c>. The rows below an act tell what becomes of it when it comes too early, and while something else is held.
/// Then somebody does some thousand acts by chance, or as many as are asked for: afterwards he should stand there as his held keys say.
/// What is late or lost has its reason beside it, or needs one.
/// </summary>
internal static class HandsTable
{
    private const string One = "one";
    private const string Pad = "gamepad";
    private const int ShownStories = 3;

    private static readonly (string Device, int Rate)[] Hands = [("keys", 25), ("keys", 60), ("keys", 144), (Pad, 25), (Pad, 60), (Pad, 144)];

    public static int Run(string[] words)
    {
        if (words is [One, var device, var rate, var acts])
        {
            Console.WriteLine($"= {JsonSerializer.Serialize(Try(device == Pad, Words.Number(rate), Words.Number(acts)))}");
            return 0;
        }
        var times = Words.Number(words, 0, 6000);
        var trials = Hands.AsParallel().AsOrdered().WithDegreeOfParallelism(Math.Max(1, Environment.ProcessorCount / 2))
            .Select(hand => JsonSerializer.Deserialize<Trial>(Processes.Play(["acts", One, hand.Device, $"{hand.Rate}", $"{times / Hands.Length}"]).Single())!).ToList();
        return TellReactions(trials) + TellFaults(trials, times) > 0 ? 1 : 0;
    }

    private static Trial Try(bool isByPad, int rate, int acts)
    {
        using var ground = new Ground(rate);
        var repertoire = new Repertoire(ground, isByPad);
        var promptness = new Promptness(ground, [.. repertoire.InFight, .. repertoire.AtHome]);
        var atHome = repertoire.AtHome.SelectMany(promptness.Try).ToList();
        ground.LeaveHome();
        return new([.. atHome, .. repertoire.InFight.SelectMany(promptness.Try)], [.. new Fumbling(ground, repertoire, isByPad).Play(acts)]);
    }

    /// <summary>Answers how many rows need a reason.</summary>
    private static int TellReactions(List<Trial> trials)
    {
        Console.WriteLine($"{"ms from press to effect",-46}{string.Concat(Hands.Select(static hand => $"{hand.Device,8}"))}\n{"at so many frames a second",-46}{string.Concat(Hands.Select(static hand => $"{hand.Rate,8}"))}");
        var acts = trials.SelectMany(static trial => trial.Reactions).Select(static reaction => reaction.Act).Distinct();
        return acts.Sum(act => Tell(act, trials.ConvertAll(trial => trial.Reactions.FindAll(reaction => reaction.Act == act))));
    }

    private static int Tell(string act, List<List<Reaction>> hands)
    {
        var rows = hands.SelectMany(static hand => hand).Select(static reaction => reaction.Circumstance).Distinct()
            .Select(name => new ReactionRow(name, hands.ConvertAll(hand => hand.Find(reaction => reaction.Circumstance == name)))).ToList();
        var (usual, heldOn) = (rows[0], rows[1]);
        Console.WriteLine(usual.Write(act, heldOn.IsPrompt ? "on press" : "on release"));
        foreach (var row in rows.Skip(2).Where(static row => !row.IsBeside || !row.IsPrompt))
            Console.WriteLine(row.Write($"  {row.Circumstance}"));
        if (rows.FindAll(static row => row is { IsBeside: true, IsPrompt: true }) is { Count: > 0 } others)
            Console.WriteLine(ReactionRow.SlowestOf(others).Write($"  {Reaction.Beside}{others.Count} others"));
        return rows.Count(static row => row.NeedsReason);
    }

    /// <summary>Answers how many there are.</summary>
    private static int TellFaults(List<Trial> trials, int times)
    {
        var faults = trials.SelectMany(static trial => trial.Faults).ToList();
        Console.WriteLine($"{faults.Count} times in {times} acts by chance he doesn't stand there as his held keys say");
        foreach (var kind in faults.GroupBy(static fault => fault.What))
            Console.WriteLine($"  {kind.Key}, {kind.Count()} times:{string.Concat(kind.Take(ShownStories).Select(static fault => $"\n    {fault.Story}"))}");
        return faults.Count;
    }

    private sealed record Trial(List<Reaction> Reactions, List<Fault> Faults);
}
