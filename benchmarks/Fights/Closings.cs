using System.Globalization;
using Engine.Input;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>A newcomer who ends the program once at each stage of his first lessons: <c>closings</c>.
/// Tells where the next start finds him, and with what.</summary>
internal static class Closings
{
    private const int Pistol = 7;
    private const int LongestWay = 15 * 60;

    public static int Run()
    {
        _ = typeof(GameplayManager).Assembly; // loads the assembly, or content would not find its classes
        var folder = Directory.CreateTempSubdirectory("closings").FullName;
        var closedAt = new HashSet<string> { "nowhere" };
        Console.WriteLine("closed at     goes on at    money  gears  pistol  body  health");
        while (PlayUntilNew(folder, closedAt) is { } stage)
            Console.Write($"{stage,-14}");
        Directory.Delete(folder, recursive: true);
        return 0;
    }

    /// <summary>The stage at which he leaves, or nothing once all is behind him.</summary>
    private static string? PlayUntilNew(string folder, HashSet<string> closedAt)
    {
        using var host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, FrameRate = FrameRates.Of(closedAt.Count), Seed = closedAt.Count, DataFolder = folder, ContentRoots = [Path.GetFullPath("content")] });
        var player = new Newcomer(host.System<InputSystem>().CreateSource(), PilotSkill.Good, closedAt.Count) { SkipsFilms = true };
        host.Scenes.Load("GameScene");
        var begunAt = 0;
        for (var frame = 0; frame < LongestWay * host.FrameRate; frame++)
        {
            host.Frame();
            if (TutorialManager.Instance.OrNone() is null || Newcomers.Stage() is not { } stage)
                continue;
            if (begunAt == 0 && stage != Newcomers.OnTheWay)
                begunAt = frame;
            if (closedAt.Count > 1 && begunAt > 0 && frame == begunAt + 1)
                Tell(stage);
            if (TutorialManager.isMainTutorialPart2Completed)
                return null;
            player.Act();
            if (begunAt > 0 && frame > begunAt + 2 && stage != Newcomers.OnTheWay && closedAt.Add(stage))
                return stage;
        }
        Console.WriteLine($"He is stuck at {Newcomers.Stage()}.");
        return null;
    }

    private static void Tell(string stage)
    {
        var save = PlayerDataManager.Data;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{stage,-12} {save.Money,6} {save.Details,6} {save.Items.IsItemPurchased(Pistol),7} {save.ProgressCar.IsBuildDetailShown(0),5} {save.Health,7}"));
    }
}
