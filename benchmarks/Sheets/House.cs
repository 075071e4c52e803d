using Benchmarks.Costs;
using Benchmarks.Fights;
using System.Numerics;
using Engine.Content;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Sheets;

/// <summary>
/// Walks a guest through the hub: <c>house FOLDER [new|evening|Modern|Military|Fantasy …]</c> leaves a sheet of what he sees on arriving
/// and from each corner, and tells how many triangles each view has, shadows included.
/// </summary>
internal static class House
{
    private const int MostTriangles = 20_000;
    private const int Settled = 12; // frames in which cards and shadows are painted that then rest
    private const int Told = 20;

    /// <summary>How far its player may be.</summary>
    internal static readonly string[] States = ["new", "evening", "Modern", "Military", "Fantasy"];

    private static readonly (string Name, Vector3 From, Vector3 Towards)[] Views =
    [
        ("arrival", new(0, 1.7f, 15.6f), new(0, 1.7f, 0)),
        ("shops", new(2, 1.7f, 8.5f), new(-7, 1.3f, 2)),
        ("machines", new(-2, 1.7f, 9.5f), new(8, 1.3f, 3.5f)),
        ("home", new(-2, 1.7f, 10), new(-9, 1.1f, 15.5f)),
        ("gifts", new(1, 1.7f, 9), new(9.5f, 1.1f, 14)),
        ("back", new(0, 1.7f, -16.5f), new(0, 1.5f, 0)),
        ("bank", new(1.5f, 1.7f, -5.5f), new(-9, 1.3f, -7.5f)),
        ("range", new(-1.5f, 1.7f, -5.5f), new(9, 1.3f, -7.5f)),
        ("runs", new(-1, 1.7f, -10), new(-12.6f, 1.4f, -13.5f)),
    ];

    public static int Run(string[] words)
    {
        var isTooRich = false;
        Words.CheckAll(words.Skip(1), States);
        foreach (var state in words.Length > 1 ? words[1..] : States)
            isTooRich |= Draw(state, words[0]);
        return isTooRich ? 1 : 0;
    }

    private static bool Draw(string state, string folder)
    {
        using var world = Open(state);
        var pictures = new List<Picture>();
        var most = 0;
        var heaviest = "";
        Guest? guest = null;
        foreach (var (name, from, towards) in Views)
        {
            if (name != Views[0].Name)
                (guest ??= new Guest(world.Host)).Look(from, towards);
            pictures.Add(Snapshot.Take(world.Host, () => world.Host.Frame()));
            var triangles = Enumerable.Range(0, Settled).Min(_ => CountTriangles(world.Host));
            Console.WriteLine($"{state,-10}{name,-10}{triangles,8} triangles");
            if (triangles > most)
                (most, heaviest) = (triangles, $"{name}: {Guest.TellHeaviest(Told)}");
        }
        Console.WriteLine($"Most at {heaviest}");
        using var sheet = Picture.Sheet(pictures, columns: 3);
        sheet.Save(Path.Combine(folder, $"house {state}.png"));
        pictures[0].Save(Path.Combine(folder, $"arrival {state}.png"));
        pictures.ForEach(static picture => picture.Dispose());
        return most > MostTriangles;
    }

    /// <summary>The player stands there, and nothing asks him anything.</summary>
    internal static FightWorld Open(string state, (int Width, int Height)? size = null)
    {
        var world = new FightWorld(PilotSkill.Good, seed: 1, isDrawn: true, size: size);
        Furnish(state);
        PlayerDataManager.Save();
        world.Host.Scenes.Load("GameScene");
        world.Wait(seconds: 4);
        foreach (var window in AbstractDialog.all.ToArray())
            UIManager.CloseWindow(window.windowTag);
        world.Wait(seconds: 1);
        return world;
    }

    private static int CountTriangles(Host host)
    {
        Snapshot.Take(host, () => host.Frame()).Dispose();
        return host.System<PictureSystem>().Triangles;
    }

    /// <summary>What the player has built and bought by then.</summary>
    private static void Furnish(string state)
    {
        if (state == "new")
            return;
        var hasAll = Enum.TryParse<ZoneStyleCategoryType>(state, out var style);
        PlayerDataManager.Data.Tutorial.CannonTutorialCompleted = true;
        Build(CarBuildManager.Instance!, hasAll ? int.MaxValue : 4);
        Build(CannonBuildManager.Instance!, hasAll ? int.MaxValue : 0);
        foreach (var name in new[] { "ArsenalUpgrade", "WorkshopUpgrade" })
            Raise(Resources.Asset<ShopUpgradeData>(name)!, hasAll ? int.MaxValue : 1);
        if (!hasAll)
            return;
        foreach (var zone in Host.Current.Content.AllAssets<ZoneBaseUpgradeData>())
        {
            zone.BuyUpgrade(style);
            zone.InstallUpgrade(style);
        }
    }

    private static void Build(AbstractBuildManager build, int parts)
    {
        for (var part = 0; part < parts && build.nextDetail is not null; part++)
        {
            build.UnlockNextPart();
            build.ShowPart();
        }
    }

    private static void Raise(ShopUpgradeData shop, int levels)
    {
        for (var level = 0; level < levels && shop.nextLevelData is not null; level++)
        {
            shop.UnlockNextLevel();
            shop.ShowNextLevel();
        }
    }
}
