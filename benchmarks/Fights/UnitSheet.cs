using System.Numerics;
using Engine.Content;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Fights;

/// <summary>
/// Draws each enemy as he meets the player, a row for one, a file for a type: at rest, in mid-stride, winding up, striking: <c>units FOLDER [NAME …]</c>.
/// Cover the names: could you tell them apart after one evening?
/// </summary>
internal static class UnitSheet
{
    private const float Near = 6;

    public static int Run(string[] words)
    {
        _ = typeof(Unit).Assembly; // its classes must be known
        using var host = new Host(new HostOptions { IsOffscreen = true, IsStepped = true, Seed = 1, ContentRoots = [Path.GetFullPath("content"), Path.GetFullPath("tests")] }) { IsDrawing = false };
        var load = host.Scenes.Load("attack-yard");
        while (!load.IsDone)
            host.Frame();
        Run(host, 2);
        PlayerHealthController.Instance!.GetComponent<Damageable>()!.OnDamageRequest.RemoveAll(); // he must live through it
        var kinds = host.Content.AllAssets<AbstractUnitData>().Where(static data => !data.name.StartsWith("TRIAL", StringComparison.Ordinal));
        foreach (var type in kinds.OrderBy(static data => data.name, StringComparer.Ordinal).GroupBy(static data => data.unitType))
        {
            var chosen = type.Where(data => words.Length < 2 || words.Skip(1).Any(data.name.Contains)).ToArray();
            if (chosen.Length == 0)
                continue;
            var views = chosen.SelectMany(data => Show(host, data)).ToArray();
            using var sheet = Picture.Sheet(views, columns: 4);
            sheet.Save(Path.Combine(words[0], $"{type.Key}.png"));
            Array.ForEach(views, static view => view.Dispose());
            Console.WriteLine($"{type.Key}: {string.Join(", ", chosen.Select(static data => data.name.Split('.')[0]))}");
        }
        return 0;
    }

    private static IEnumerable<Picture> Show(Host host, AbstractUnitData data)
    {
        var unit = Resources.Prefab("units/Unit")!.Copy().GetComponent<Unit>()!;
        unit.Init(data, fastSpawn: true);
        Until(host, () => unit.Initialized, atMost: 2);
        unit.Activate(new Vector3(0, 0, Math.Max(Near, data.agent.stopDistanceFromPlayer + 2)), Turn.FromAngles(0, 180, 0), awakenedByDefault: false);
        Run(host, 1.2f);
        yield return Draw(host);

        unit.Awaken();
        Until(host, () => unit.agent.Velocity.Length() > 0.5f, atMost: 2);
        Run(host, 0.3f);
        yield return Draw(host);

        var strikes = false;
        unit.animationController.onHit.Add(Strike);
        Until(host, () => unit.unitAI._attackSkills.Exists(static attack => attack.isAttackNow), atMost: 8);
        Run(host, 0.45f);
        yield return Draw(host);
        Until(host, () => strikes, atMost: 1);
        yield return Draw(host);
        unit.KillUnit();
        Run(host, 0.5f);

        void Strike() => strikes = true;
    }

    private static Picture Draw(Host host)
    {
        var taken = TakePicture();
        host.IsDrawing = true;
        while (!taken.IsCompleted)
            host.Frame();
        host.IsDrawing = false;
        return taken.Result;
    }

    private static async Task<Picture> TakePicture()
    {
        await Wait.EndOfFrame;
        return Picture.OfScreen();
    }

    private static void Run(Host host, float seconds) => Until(host, static () => false, seconds);

    private static void Until(Host host, Func<bool> test, float atMost)
    {
        for (var frames = atMost * 60; frames > 0 && !test(); frames--)
            host.Frame();
    }
}
