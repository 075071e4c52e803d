using System.Globalization;
using Engine.Input;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>The way to the first level of players who only read what the screen says: <c>newcomers [weak|fair|good] [TIMES] [FOLDER]</c>.
/// Tells when each comes how far and how often he died on the way; in a folder the first one leaves pictures of all stages.</summary>
internal static class Newcomers
{
    private const int FramesPerSecond = 60;
    private const int LongestWay = 9 * 60 * FramesPerSecond;
    private const int Settled = FramesPerSecond * 3 / 2;

    public static int Run(string[] words)
    {
        var skill = words.ElementAtOrDefault(0) switch { "weak" => PilotSkill.Weak, "good" => PilotSkill.Good, _ => PilotSkill.Fair };
        var times = words.Length > 1 ? int.Parse(words[1], CultureInfo.InvariantCulture) : 5;
        var unhurt = 0;
        for (var seed = 1; seed <= times; seed++)
            unhurt += Play(skill, seed, seed == 1 ? words.ElementAtOrDefault(2) : null) == 0 ? 1 : 0;
        Console.WriteLine($"{unhurt} of {times} escaped at the first attempt");
        return 0;
    }

    /// <summary>Answers how often he had to begin again.</summary>
    private static int Play(PilotSkill skill, int seed, string? pictures)
    {
        _ = typeof(GameplayManager).Assembly; // its classes must be known
        using var host = new Host(new HostOptions { IsHeadless = pictures is null, IsOffscreen = pictures is not null, IsStepped = true, Seed = seed, ContentRoots = [Path.GetFullPath("content")] }) { IsDrawing = false };
        var player = new Newcomer(host.System<InputSystem>().CreateSource(), skill, seed);
        host.Scenes.Load("GameScene");
        var (last, since, deaths) = ("", 0, 0);
        var line = new List<string>();
        for (var frame = 0; frame < LongestWay && !TutorialManager.isMainTutorialCompleted; frame++)
        {
            host.Frame();
            if (TutorialManager.Instance.OrNone() is null)
                continue;
            player.Act();
            var stage = Stage();
            if (stage != last)
            {
                deaths += stage == "wakes 1" && last != "" ? 1 : 0;
                if (stage.Split(' ')[0] != last.Split(' ')[0])
                    line.Add(string.Create(CultureInfo.InvariantCulture, $"{stage.Split(' ')[0]} {frame / (float)FramesPerSecond:0} s"));
                (last, since) = (stage, frame);
            }
            if (pictures is not null && frame - since == Settled)
                Keep(host, Path.Combine(pictures, $"{frame / FramesPerSecond:000} {stage}.png"));
        }
        Console.WriteLine($"{seed}: {string.Join(", ", line)}; {deaths} deaths before the escape; {(TutorialManager.isMainTutorialCompleted ? "arrived" : $"stuck at {last}")}");
        return deaths;
    }

    private static void Keep(Host host, string file)
    {
        using var picture = Snapshot.Take(host, () => host.Frame());
        picture.Save(file);
    }

    private static string Stage()
    {
        var tutorials = TutorialManager.Instance!;
        return tutorials.IsActiveNow<PrologueTutorial>() ? $"wakes {tutorials.GetCurrentStage<PrologueTutorial>()}"
            : tutorials.IsActiveNow<MainTutorial>() ? $"home {tutorials.GetCurrentStage<MainTutorial>()}"
            : "on his way";
    }
}
