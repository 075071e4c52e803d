using Engine.Platform;
using Korvath;
using Tests.Tournaments;

namespace Benchmarks.Contests;

/// <summary>How contests end, by what was drawn for the player. <c>contests [TIMES]</c></summary>
internal static class ContestTable
{
    public static int Run(string[] words)
    {
        var times = Words.Number(words, 0, 1000);
        _ = typeof(Tournament).Assembly;
        using var host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, Seed = 1, ContentRoots = [Path.GetFullPath("content")] });
        PlayerDataManager.Data.Tutorial.RoguelikeRacesTutorialCompleted = true;
        foreach (var runs in (ReadOnlySpan<int>)[1, 2, 5, 12])
            foreach (var kind in Enumerable.Range(0, times).Select(_ => ContestTrial.PlayTournament(runs)).GroupBy(static contest => contest.PlaceType).OrderBy(static kind => kind.Key))
                Console.WriteLine($"tournament, {runs,2} runs, {kind.Key,-4}: {kind.Count(),4} times, in the band {Share(kind, static contest => contest.Place.IsInRange(contest.GetPlayerPlace()))}, "
                    + $"place {kind.Average(static contest => contest.GetPlayerPlace()) + 1:0.0}, the best rival has {kind.Where(static contest => contest.GetPlayerPlace() == 0).Select(BestRival).DefaultIfEmpty().Average():0.00} of a winner's score");
        foreach (var kind in Enumerable.Range(0, times).Select(static _ => ContestTrial.PlayRace()).GroupBy(static trial => trial.Drawn, static trial => trial.Race).OrderBy(static kind => kind.Key))
            Console.WriteLine($"race, {kind.Key,-4}: {kind.Count(),4} times, won {Share(kind, static race => race.GetPlayerPlace() == 0)}, "
                + $"rivals then at {kind.Where(static race => race.GetPlayerPlace() == 0).Select(static race => race.GetPlayersList().Skip(1).Average(static bot => bot.Score)).DefaultIfEmpty().Average():0.0} of {kind.First().NeedCountLocation}");
        return 0;

        static double BestRival(Tournament contest) => contest.GetPlayersList().Skip(1).Max(static bot => bot.Score) / (double)Math.Max(1, contest.PlayerScore);

        static string Share<T>(IEnumerable<T> all, Func<T, bool> test) => $"{all.Average(one => test(one) ? 100 : 0):0.0} %";
    }
}
