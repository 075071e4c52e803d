using System.Collections.Concurrent;
using System.Text.Json;
using Benchmarks.Costs;

namespace Benchmarks.Flaws;

/// <summary>
/// What everybody notices who walks through a place, and no still picture and no check of its files tells: <c>flaws FOLDER [Hub|GROUP] [STATE|LEVEL …]</c> names each with its picture in the folder, eye and goal, the worst first.
/// Then it asks once more with all that secrets, waves and runs open there, which no option of the program shows.
/// </summary>
internal static class Inspection
{
    private const string One = "one";

    /// <summary>Less than this nobody notices who plays.</summary>
    private const float Least = 1;

    /// <summary>Each question about each place has a process of its own, and some are done sooner than others.</summary>
    private static readonly int PlacesAtOnce = Math.Max(1, Environment.ProcessorCount * 3 / 8);

    private static readonly JsonSerializerOptions WithFields = new() { IncludeFields = true }; // a vector has nothing else

    private static readonly Question[] Questions =
    [
        new("air", 640, 360, DeadAir.Find),
        new("hole", 640, 360, Holes.Find),
        new("step", 640, 360, Steps.Find),
        new("flicker", 640, 360, Flicker.Find),
    ];

    public static int Run(string[] words)
    {
        if (words is [var folder, One, var question, var place])
        {
            Ask(Array.Find(Questions, known => known.Name == question)!, place, folder);
            return 0;
        }
        var places = Scenery.Names(words[1..]).ToArray();
        var count = 0;
        var threads = Math.Max(1, Environment.ProcessorCount / (places.Length * Questions.Length));
        Parallel.ForEach(Partitioner.Create(places, EnumerablePartitionerOptions.NoBuffering), new ParallelOptions { MaxDegreeOfParallelism = PlacesAtOnce }, name =>
        {
            var flaws = Questions.AsParallel().WithDegreeOfParallelism(Questions.Length)
                .SelectMany(asked => Hear(["flaws", words[0], One, asked.Name, name], threads))
                .Select(static line => JsonSerializer.Deserialize<Flaw>(line, WithFields)!).OrderByDescending(static flaw => flaw.Worth).ToList();
            lock (Questions)
            {
                Console.WriteLine($"{name}: {flaws.Count}");
                flaws.ForEach(static flaw => Console.WriteLine(flaw));
                count += flaws.Count;
            }
        });
        return count > 0 ? 1 : 0;
    }

    private static List<string> Hear(string[] words, int threads)
    {
        try
        {
            return [.. Processes.Play(words, threads)];
        }
        catch (InvalidOperationException)
        {
            return [.. Processes.Play(words, threads)]; // Linux' software driver frees what it still uses, once in many thousand pictures of a busy machine
        }
    }

    private static void Ask(Question question, string place, string folder)
    {
        using var scenery = Scenery.Enter(place, question.Width, question.Height);
        var told = new List<Flaw>();
        Tell("");
        if (scenery.Open())
            Tell(" (opened)");

        void Tell(string when)
        {
            foreach (var flaw in question.Find(scenery).Where(static flaw => flaw.Worth >= Least).OrderByDescending(static flaw => flaw.Worth).ToList())
            {
                if (told.Exists(flaw.IsSame))
                    continue;
                told.Add(flaw);
                var name = $"{question.Name} {told.Count}";
                scenery.Guest.Eye.FieldOfView = Guest.ViewOfPlayer;
                using var picture = scenery.Draw(flaw.Eye, flaw.Goal);
                picture.Save(Path.Combine(folder, $"{place} {name}.png"));
                Console.WriteLine($"= {JsonSerializer.Serialize(flaw with { What = $"{name}: {flaw.What}{when}" }, WithFields)}");
            }
        }
    }

    /// <param name="Find">Looks at a place as it stands there.</param>
    private sealed record Question(string Name, int Width, int Height, Func<Scenery, IEnumerable<Flaw>> Find);
}
