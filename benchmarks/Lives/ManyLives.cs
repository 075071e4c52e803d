using System.Globalization;
using System.Text.Json;
using Piloting;

namespace Benchmarks.Lives;

/// <summary>
/// Whole lives of players who begin with an empty folder: <c>lives [weak|fair|good] [HOURS] [TIMES] [PROCESSES]</c>. Tells when something new came, how his
/// weapons stood against each level, what an hour of each way to play paid, what came to nobody, and where he was stuck. A single life is told line by line.
/// </summary>
internal static class ManyLives
{
    private const string One = "one";

    /// <summary>Minutes. In the first two hours nobody waits longer for something new, or is told two things at once.</summary>
    private const float LongestQuiet = 10;
    private const float ShortestPause = 1;
    private const float FirstHours = 120;

    private const int MostOffers = 3;
    private const float FirstHour = 60;

    /// <summary>Percent of all lives.</summary>
    private const float HardlyAny = 20;

    /// <summary>What he goes and asks about. He may well do so twice in a minute.</summary>
    private const string Asked = "Question_Mark";

    public static int Run(string[] words)
    {
        if (words is [One, var name, var time, .. var seeds])
        {
            foreach (var seed in seeds)
            {
                using var life = new Life(PilotSkill.Of(name), Words.Number(seed));
                Console.WriteLine("= " + JsonSerializer.Serialize(life.Live(60 * Words.Time(time))));
            }
            return 0;
        }
        var skill = Words.Skill(words, 0, "fair");
        var hours = words.ElementAtOrDefault(1) ?? "2";
        var times = Words.Number(words, 2, 1);
        var lives = Processes.Play(["lives", One, skill, hours], times, Words.Number(words, 3, Math.Min(2, times)), static line => JsonSerializer.Deserialize<Diary>(line)!);
        TellNews(lives);
        TellLevels(lives);
        TellWays(lives);
        TellHours(lives);
        TellMissed(lives);
        foreach (var life in lives)
            Console.WriteLine(life.StuckAt is { } place ? $"Stuck: {place}" : "Never stuck.");
        return 0;
    }

    private static void TellNews(List<Diary> lives)
    {
        Console.WriteLine("\nminute  seen by");
        foreach (var news in lives.SelectMany(static life => life.Lines).GroupBy(static line => line.What).Where(news => news.Count() * 3 >= lives.Count).OrderBy(static news => Middle(news, static line => line.Minute)))
            Tell($"{Middle(news, static line => line.Minute),6:0.0} {news.Count() * 100 / lives.Count,5} %  {(news.First().Speaks ? "! " : "  ")}{news.Key}");
        foreach (var life in lives)
        {
            var lines = life.Lines.FindAll(static line => line.Minute < FirstHours);
            foreach (var (before, after) in lines.Zip(lines.Skip(1)))
                if (after.Minute - before.Minute > LongestQuiet)
                    Tell($"Nothing new for {after.Minute - before.Minute:0} min after \"{before.What}\" at {before.Minute:0}.");
            var offers = lines.Count(static line => line.Minute < FirstHour && line.What.StartsWith(Diary.Offer, StringComparison.Ordinal));
            if (offers > MostOffers)
                Tell($"{offers} offers opened in the first hour.");
            var hints = lines.FindAll(static line => line.Speaks);
            foreach (var (before, after) in hints.Zip(hints.Skip(1)))
                if (after.Minute - before.Minute < ShortestPause && !after.What.Contains(Asked))
                    Tell($"\"{after.What}\" came {(after.Minute - before.Minute) * 60:0} s after \"{before.What}\" at {before.Minute:0}.");
        }
    }

    /// <summary>The middle of all lives.</summary>
    private static void TellHours(List<Diary> lives)
    {
        Console.WriteLine("\nhour  lives  levels won  earned  weapons  car  cannon  record of runs  power  heap MB  process MB");
        for (var hour = 0; lives.FindAll(life => life.Hours.Count > hour).ConvertAll(life => life.Hours[hour]) is { Count: > 0 } now; hour++)
            Tell($"{hour + 1,4} {now.Count,6} {Middle(now, static life => life.Wins),11} {Middle(now, static life => life.Earned),7} {Middle(now, static life => life.Weapons),8} {Middle(now, static life => life.CarParts),4} {Middle(now, static life => life.CannonParts),7} {Middle(now, static life => life.RunRecord),15} {Middle(now, static life => life.Power),6:0} {Middle(now, static life => life.Heap),8} {Middle(now, static life => life.Process),11}");
    }

    private static void TellLevels(List<Diary> lives)
    {
        Console.WriteLine("\nlevel                  tried  won  gave up  attempts  at minute  power ÷ level's  money left  bought before");
        foreach (var level in lives.SelectMany(static life => life.Levels).GroupBy(static entry => entry.Level).OrderBy(static level => level.Average(static entry => entry.Minute)))
            Tell($"{level.Key,-22} {level.Count(),5} {level.Count(static entry => entry.WonAt > 0),4} {level.Count(static entry => entry.HasGivenUp),8} {level.Average(static entry => entry.Attempts),9:0.0} {Middle(level, static entry => entry.Minute),10:0} {Middle(level, static entry => entry.Power),16:0.00} {Middle(level, static entry => entry.Money),11:0} {Middle(level, static entry => entry.Purchases),14:0}");
    }

    private static void TellWays(List<Diary> lives)
    {
        // What the clock allows only now and then pays little, however quick it is.
        var hours = lives.Sum(static life => life.Ways.Sum(static way => way.Minutes)) / 60;
        Console.WriteLine("\nway             times  minutes  money an hour of it  money an hour of life");
        foreach (var way in lives.SelectMany(static life => life.Ways).GroupBy(static way => way.Name))
            Tell($"{way.Key,-14} {way.Count(),6} {way.Sum(static spent => spent.Minutes),8:0} {way.Sum(static spent => spent.Money) * 60 / way.Sum(static spent => spent.Minutes),20:0} {way.Sum(static spent => spent.Money) / hours,22:0}");
    }

    /// <summary>What came to none of them, or to hardly any.</summary>
    private static void TellMissed(List<Diary> lives)
    {
        Console.WriteLine("\ncame to  what a player should meet");
        foreach (var rare in lives.SelectMany(static life => life.Features).GroupBy(static feature => (feature.Kind, feature.Name))
            .Select(static feature => (feature.Key, Share: feature.Average(static life => life.IsMet ? 100f : 0))).Where(static feature => feature.Share < HardlyAny)
            .GroupBy(static feature => (feature.Share, feature.Key.Kind), static feature => feature.Key.Name).OrderBy(static rare => rare.Key.Share))
            Tell($"{rare.Key.Share,5:0} %  {rare.Key.Kind}: {string.Join(", ", rare)}");
    }

    private static float Middle<T>(IEnumerable<T> all, Func<T, float> value) => all.Select(value).Order().ElementAt(all.Count() / 2);

    private static void Tell(FormattableString line) => Console.WriteLine(line.ToString(CultureInfo.InvariantCulture));
}
