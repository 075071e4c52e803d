using Engine.Platform;
using Engine.Rendering;
using Korvath;

namespace Benchmarks.Sheets;

/// <summary>
/// Every window with its samples in the languages asked for, or in all ten: <c>windows FOLDER [1024x768] [LANGUAGE …]</c>. Read them as somebody who knows
/// no English: what is clumsy, what is named twice, what would he not understand?
/// </summary>
internal static class WindowSheet
{
    private const int Columns = 3;
    private const int OnePage = 9;
    private const int Settled = 60; // frames

    public static int Run(string[] words)
    {
        _ = typeof(GameplayManager).Assembly; // loads the assembly, or content would not find its classes
        var (width, height) = words.ElementAtOrDefault(1)?.Split('x') is [var wide, var high] ? (Words.Number(wide), Words.Number(high)) : (1920, 1080);
        var languages = words.Skip(1).Where(static word => !word.Contains('x')).ToArray();
        Words.CheckAll(languages, Languages.All);
        using var host = new Host(new HostOptions { IsOffscreen = true, IsStepped = true, Width = width, Height = height, Seed = 1, ContentRoots = [Path.GetFullPath("content")] }) { IsDrawing = false };
        host.Scenes.Load("WindowStage");
        host.Frame();
        foreach (var language in languages.Length > 0 ? languages : Languages.All)
        {
            Languages.Choose(language);
            foreach (var (number, page) in SampleWindow.Names.Append("ui/main_menu").SelectMany(name => Show(host, name)).Chunk(OnePage).Index())
                Save(Path.Combine(words[0], $"{language} {number + 1}.png"), page);
        }
        return 0;
    }

    private static void Save(string file, Picture[] views)
    {
        using var sheet = Picture.Sheet(views, Columns);
        sheet.Save(file);
        Array.ForEach(views, static view => view.Dispose());
        Console.WriteLine(file);
    }

    private static IEnumerable<Picture> Show(Host host, string name)
    {
        using (var window = new SampleWindow(name))
        {
            yield return Look(host);
            if (window.Sample?.ShowOtherSample() == true)
                yield return Look(host);
        }
        host.Frame();
    }

    private static Picture Look(Host host)
    {
        for (var frame = 0; frame < Settled; frame++)
            host.Frame();
        return Snapshot.Take(host, () => host.Frame());
    }
}
