using Engine.Input;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Sheets;

/// <summary>How everything introduces itself to somebody who only reads the screen: <c>lessons FOLDER [LANGUAGE] [NAME …]</c>
/// leaves a picture of each hint.</summary>
internal static class Lessons
{
    private const int FramesPerSecond = 60;
    private const int LongestStep = 160 * FramesPerSecond; // as in LessonTests
    private const int Settled = FramesPerSecond * 3 / 4;

    public static int Run(string[] words)
    {
        var language = words.ElementAtOrDefault(1) ?? "en";
        Words.CheckAll([language], Languages.All);
        Words.CheckAll(words.Skip(2), Lesson.All.Select(static lesson => lesson.Name));
        foreach (var lesson in Lesson.All)
            if (words.Length < 3 || words[2..].Contains(lesson.Name))
                Walk(lesson, words[0], language);
        return 0;
    }

    private static void Walk(Lesson lesson, string folder, string language)
    {
        _ = typeof(GameplayManager).Assembly; // loads the assembly, or content would not find its classes
        using var host = new Host(new HostOptions
        {
            CommandLine = Veteran.Line,
            IsOffscreen = true,
            IsStepped = true,
            Seed = 1,
            ContentRoots = [Path.GetFullPath("content")],
        }) { IsDrawing = false };
        host.Scenes.Load("GameScene");
        Await(host, static () => GameplayManager.IsPlayerOnBase() && CharacterKeys.AreHeard);
        Languages.Choose(language);
        GameplayManager.Instance!.StartRoutine(lesson.Begin());
        var player = new Newcomer(host.System<InputSystem>().CreateSource(), PilotSkill.Fair) { SkipsFilms = true, IsCurious = true, Surprise = 5 };
        var number = 0;
        foreach (var step in lesson.Seen.Split(' '))
        {
            if (!Await(host, () => Lesson.IsShown(step), player.Act))
            {
                Console.WriteLine($"{lesson}: never saw {step}");
                using var end = Snapshot.Take(host, () => host.Frame());
                end.Save(Path.Combine(folder, $"{lesson} stuck.png"));
                return;
            }
            player.Pilot.Rest();
            for (var frame = 0; frame < Settled; frame++)
                host.Frame();
            using var picture = Snapshot.Take(host, () => host.Frame());
            picture.Save(Path.Combine(folder, $"{lesson} {++number} {language}.png"));
        }
        Await(host, static () => TutorialManager.Instance!.IsAnyTutorialNow == false, player.Act);
        foreach (var window in AbstractDialog.all.ToArray())
            UIManager.CloseWindow(window.windowTag);
        host.Frame();
    }

    private static bool Await(Host host, Func<bool> test, Action? act = null)
    {
        for (var frame = 0; frame < LongestStep; frame++)
        {
            if (test())
                return true;
            act?.Invoke();
            host.Frame();
        }
        return false;
    }
}
