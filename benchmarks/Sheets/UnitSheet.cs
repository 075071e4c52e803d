using System.Numerics;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Sheets;

/// <summary>
/// Draws each enemy as he meets the player, a row for one, a file for a type: at rest, in mid-stride, winding up, striking: <c>units FOLDER [NAME …]</c>.
/// Cover the names: could you tell them apart after one evening?
/// </summary>
internal static class UnitSheet
{
    private const float Near = 6;

    public static int Run(string[] words)
    {
        using var yard = new AttackYard(isDrawn: true);
        yard.Run(1); // his weapon is in hand then
        AttackYard.Player.Spare();
        var kinds = yard.Host.Content.AllAssets<AbstractUnitData>().Where(static data => !data.name.StartsWith("TRIAL", StringComparison.Ordinal)).ToArray();
        Words.CheckAll(words.Skip(1), kinds.Select(static data => data.name.Split('.')[0]), isPart: true);
        foreach (var type in kinds.OrderBy(static data => data.name, StringComparer.Ordinal).GroupBy(static data => data.unitType))
        {
            var chosen = type.Where(data => words.Length < 2 || words.Skip(1).Any(word => data.name.Contains(word, StringComparison.OrdinalIgnoreCase))).ToArray();
            if (chosen.Length == 0)
                continue;
            var views = chosen.SelectMany(data => Show(yard, data)).ToArray();
            using var sheet = Picture.Sheet(views, columns: 4);
            sheet.Save(Path.Combine(words[0], $"{type.Key}.png"));
            Array.ForEach(views, static view => view.Dispose());
            Console.WriteLine($"{type.Key}: {string.Join(", ", chosen.Select(static data => data.name.Split('.')[0]))}");
        }
        return 0;
    }

    private static IEnumerable<Picture> Show(AttackYard yard, AbstractUnitData data)
    {
        var unit = yard.Build(data);
        unit.Activate(new Vector3(0, 0, Math.Max(Near, data.agent.stopDistanceFromPlayer + 2)), Turn.FromAngles(0, 180, 0), awakenedByDefault: false);
        yard.Run(1.2f);
        yield return yard.Draw();

        unit.Awaken();
        yard.Until(() => unit.agent.Velocity.Length() > 0.5f, atMost: 2);
        yard.Run(0.3f);
        yield return yard.Draw();

        var strikes = false;
        unit.animationController.onHit.Add(Strike);
        yard.Until(() => unit.unitAI._attackSkills.Exists(static attack => attack.isAttackNow), atMost: 8);
        yard.Run(0.45f);
        yield return yard.Draw();
        yard.Until(() => strikes, atMost: 1);
        yield return yard.Draw();
        unit.KillUnit();
        yard.Run(0.5f);

        void Strike() => strikes = true;
    }
}
