using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Benchmarks.Fights;
using Engine.Input;
using Engine.Platform;
using Engine.Platform.Launch;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Sheets;

/// <summary>
/// How much of the picture flashes more than three times a second, which can bring on a fit: no more than a quarter may. The eye stands still, since to one that turns
/// every edge flashes. <c>flashes FOLDER all</c> looks at all places, <c>flashes FOLDER Hardcore 3</c> at one;
/// behind it stand weapons that are fired or thrown there, or <c>all</c>, or <c>barrels</c> that burst, or <c>enemies</c> who attack there, all or those named. <c>flashes FOLDER --film prologue/Cannon</c> looks at a film,
/// or at whatever else an option of <c>./play</c> shows; <c>--film all</c> and <c>--window all</c> at each of them, and <c>travels 1</c> at the way into the first level and back. The pictures are those before the first breach of the rule, else some of the whole time.
/// </summary>
internal static class Flashes
{
    internal const float MostOfPicture = 0.25f;
    private const float Watching = 15;
    private const float Using = 12;
    private const int Hesitation = 3; // until he presses
    private const float Travelling = 20;
    internal const int Rate = 30; // frames a second
    internal const int Finest = 2;
    private const int Kept = 24;
    private const int Columns = 6;
    internal const int Width = 640;
    internal const int Height = 360;

    public static int Run(string[] words)
    {
        if (words[1] == "all")
            return FlashVisits.GoEverywhere(words[0]);
        var isAnyTooMuch = false;
        var shares = words[1] switch
        {
            "travels" => Travel(words[0], Words.Number(words[2])),
            "--window" => Use(words[0], words[2..]),
            ['-', ..] => Watch(words[0], words[1], words[2..]),
            _ => FlashVisits.Visit(words[0], Words.Group(words[1]), words[2..]),
        };
        foreach (var (name, share) in shares)
        {
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{share,5:0%}  {name}"));
            isAnyTooMuch |= share > MostOfPicture;
        }
        return isAnyTooMuch ? 1 : 0;
    }

    private static IEnumerable<(string Name, float Share)> Watch(string folder, string option, string[] names)
    {
        _ = typeof(GameplayManager).Assembly; // loads the assembly, or content would not find its classes
        Exhibit[] exhibits = [.. Exhibits.All, new FilmExhibit()];
        Words.CheckAll([option], exhibits.Select(static exhibit => exhibit.Option.Name));
        var exhibit = Array.Find(exhibits, exhibit => exhibit.Option.Name == option)!;
        foreach (var name in names is ["all"] && exhibit is FilmExhibit ? ListFilms() : names)
        {
            using var host = Start();
            Quality.Level = Finest;
            var opening = exhibit.Open(name);
            while (!opening.IsCompleted)
                host.Frame();
            if (!opening.Result)
                throw new WrongWord($"There is no '{name}' to look at.");
            var film = GameObject.FindFirst<CinematicCutscene>()?.Length ?? 0;
            yield return (name, Measure(host, () => host.Frame(), Math.Max(film + 1, Watching), Path.Combine(folder, $"{name.Replace('/', ' ')}.png")));
        }
    }

    private static IEnumerable<string> ListFilms() =>
        XDocument.Load("content/prefabs/managers/Films.xml").Descendants("cutsceneList").Select(static film => film.Attribute("film")!.Value["films/".Length..]);

    private static Host Start() =>
        new Host(new HostOptions { IsOffscreen = true, IsStepped = true, FrameRate = Rate, Width = Width, Height = Height, Seed = 1, ContentRoots = [Path.GetFullPath("content")] }) { IsDrawing = false };

    /// <summary>The player presses again and again what he came for: that opens cases, turns the wheel and takes what was won.</summary>
    private static IEnumerable<(string Name, float Share)> Use(string folder, string[] names)
    {
        var windows = SampleWindow.Names.Select(static name => name["UI/".Length..]).ToArray();
        if (names is not ["all"])
            Words.CheckAll(names, windows);
        using var host = Start();
        var device = host.System<InputSystem>().CreateSource();
        host.Scenes.Load("WindowStage");
        host.Frame();
        foreach (var name in names is ["all"] ? windows : names)
        {
            var frame = 0;
            using (new SampleWindow($"UI/{name}"))
                yield return (name, Measure(host, Pass, Using, Path.Combine(folder, $"{name}.png")));
            host.Frame();

            void Pass()
            {
                if (++frame % (Hesitation * Rate) == 0)
                    device.Press(Key.Enter);
                else
                    device.Release(Key.Enter);
                host.Frame();
            }
        }
    }

    /// <summary>Into a level, and home as one who has fallen.</summary>
    private static IEnumerable<(string Name, float Share)> Travel(string folder, int level)
    {
        using var world = new FightWorld(PilotSkill.Good, seed: 1, isDrawn: true, frameRate: Rate, size: (Width, Height));
        Quality.Level = Finest;
        var place = world.Open(LocationGroupType.Classic, level);
        LocationLoadManager.Instance!.LoadLevel(showExitCutscene: false, place.serialNumber, offsetTime: 2);
        yield return ("arrival", Measure(world.Host, Pass, Travelling, Path.Combine(folder, "arrival.png")));
        PlayerHealthController.Instance!.ApplyDamage(float.MaxValue, DamageType.ImmediateDeath);
        yield return ("defeat", Measure(world.Host, Pass, Travelling, Path.Combine(folder, "defeat.png")));

        void Pass() => world.Wait(1f / Rate);
    }

    /// <summary>The worst share of all frames.</summary>
    internal static float Measure(Host host, Action frame, float seconds, string file)
    {
        var meter = new FlashMeter();
        var last = new Queue<Picture>();
        var overview = new List<Picture>();
        var worst = 0f;
        for (var shown = 0; shown < seconds * Rate; shown++) // not by the game's clock, which some windows halt
        {
            var picture = Snapshot.Take(host, frame);
            last.Enqueue(picture);
            if (shown >= overview.Count * seconds * Rate / Kept)
                overview.Add(picture);
            if (last.Count > Kept && last.Dequeue() is var old && !overview.Contains(old))
                old.Dispose();
            var share = meter.Add(picture, (double)shown / Rate);
            if (share > MostOfPicture && worst <= MostOfPicture)
                Save(last, file);
            worst = Math.Max(worst, share);
        }
        if (worst <= MostOfPicture)
            Save(overview, file);
        foreach (var picture in last.Union(overview))
            picture.Dispose();
        return worst;
    }

    private static void Save(IEnumerable<Picture> pictures, string file)
    {
        using var sheet = Picture.Sheet([.. pictures], Columns);
        sheet.Save(file);
    }
}
