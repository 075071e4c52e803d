using System.Globalization;
using Engine.Input;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>The way to the first level and home of players who only read what the screen says: <c>newcomers [weak|fair|good|contrary] [TIMES] [FOLDER]</c>.
/// The contrary one does anything else first at each stage.
/// Tells when each comes how far and how often he died on the way; in a folder the last one leaves a picture every two seconds.</summary>
internal static class Newcomers
{
    private const int LongestWay = 25 * 60;
    private const float Defiance = 15;

    public const string OnTheWay = "travels";
    private const int SecondsBetweenPictures = 2;

    public static int Run(string[] words)
    {
        var isContrary = words is ["contrary", ..];
        var skill = PilotSkill.Of(isContrary ? "fair" : Words.Skill(words, 0, "fair"));
        var times = Words.Number(words, 1, 5);
        var unhurt = 0;
        for (var seed = 1; seed <= times; seed++)
            unhurt += Play(skill, seed, isContrary, seed == times ? words.ElementAtOrDefault(2) : null) == 0 ? 1 : 0;
        Console.WriteLine($"{unhurt} of {times} escaped at the first attempt");
        return 0;
    }

    /// <summary>Answers how often he had to begin again.</summary>
    private static int Play(PilotSkill skill, int seed, bool isContrary, string? pictures)
    {
        _ = typeof(GameplayManager).Assembly; // loads the assembly, or content would not find its classes
        using var host = new Host(new HostOptions { IsHeadless = pictures is null, IsOffscreen = pictures is not null, IsStepped = true, FrameRate = FrameRates.Of(seed), Seed = seed, ContentRoots = [Path.GetFullPath("content")] }) { IsDrawing = false };
        var player = new Newcomer(host.System<InputSystem>().CreateSource(), skill, seed);
        host.Scenes.Load("GameScene");
        var (last, deaths) = ("", 0);
        var line = new List<string>();
        for (var frame = 0; frame < LongestWay * host.FrameRate && !TutorialManager.isMainTutorialPart2Completed; frame++)
        {
            host.Frame();
            if (TutorialManager.Instance.OrNone() is null)
                continue;
            player.Act();
            var stage = Stage();
            if (stage != last)
            {
                deaths += stage == "wakes 1" && last != "" ? 1 : 0;
                if (pictures is not null || stage.Split(' ')[0] != last.Split(' ')[0])
                    line.Add(string.Create(CultureInfo.InvariantCulture, $"{(pictures is null ? stage.Split(' ')[0] : stage)} at {frame / (float)host.FrameRate:0} s"));
                last = stage;
                if (isContrary)
                    player.Defy(Defiance);
            }
            if (pictures is not null && frame % (SecondsBetweenPictures * host.FrameRate) == 0)
                Keep(host, Path.Combine(pictures, $"{frame / host.FrameRate:000} {stage}.png"));
        }
        Console.WriteLine($"{seed} at {host.FrameRate} frames a second: {string.Join(", ", line)}; {deaths} deaths before the escape; {(TutorialManager.isMainTutorialPart2Completed ? "arrived" : $"stuck at {last}")}");
        return deaths;
    }

    private static void Keep(Host host, string file)
    {
        using var picture = Snapshot.Take(host, () => host.Frame());
        picture.Save(file);
    }

    public static string Stage()
    {
        var tutorials = TutorialManager.Instance!;
        return tutorials.IsActiveNow<PrologueTutorial>() ? $"wakes {tutorials.GetCurrentStage<PrologueTutorial>()}"
            : tutorials.IsActiveNow<MainTutorial>() ? $"home {tutorials.GetCurrentStage<MainTutorial>()}"
            : tutorials.IsActiveNow<MainTutorialPart2>() ? $"fights {tutorials.GetCurrentStage<MainTutorialPart2>()}"
            : OnTheWay;
    }
}
