using System.Globalization;
using System.Numerics;
using Engine.Content;
using Engine.Input;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>
/// A fair player with his first pistol, in a walled yard, against three of a kind or one boss: <c>duels [KIND or all] [TIMES]</c>. Tells what he loses and how long he needs,
/// and what he loses who knows no answer to their attacks: at least twice as much, or the answer isn't worth learning.
/// Who fights with his hands begins 5 m behind the player's back, since the dead come out of holes and round corners; his two companions stand beside him.
/// Who fires from afar begins ahead, where he likes best to stand. A boss is heard long before, and comes from 9 m away.
/// </summary>
internal static class Duels
{
    private const float MostSeconds = 120;
    private const float Low = 50;
    private const float BossDistance = 9;
    private const float HoleDistance = 5;
    private const float Spread = 40;

    /// <summary>So far from the middle he begins against who fires: the yard is just long enough for mortars.</summary>
    private const float Edge = 8;

    private static readonly Dictionary<string, (string Loss, string Seconds)> Goals = new()
    {
        ["common"] = ("5–20", "6–15"),
        ["special"] = ("15–35", "10–25"),
        ["boss"] = ("80–140", "60–100"),
    };

    public static int Run(string[] words)
    {
        var times = Words.Number(words, 1, 30);
        Words.CheckAll(words.Take(1), FindKinds().Append("all"), isPart: true);
        Console.WriteLine("kind                    health lost  goal     seconds  goal     without answers");
        foreach (var kind in FindKinds())
            if (words is [] or ["all", ..] || kind.Contains(words[0], StringComparison.OrdinalIgnoreCase))
                Tell(kind, times);
        return 0;
    }

    /// <summary>All but those who only come with another.</summary>
    internal static IEnumerable<string> FindKinds() =>
        Directory.EnumerateFiles(Path.Combine("content", "data", "Units"), "*.config.xml", SearchOption.AllDirectories)
            .Select(static file => Path.GetFileNameWithoutExtension(file)).Where(static kind => !kind.StartsWith("HATCHLING", StringComparison.Ordinal)).Order();

    private static void Tell(string kind, int times)
    {
        var (group, learnt) = Fight(kind, times, knowsAnswers: true);
        var (_, unlearnt) = Fight(kind, times, knowsAnswers: false);
        var (loss, seconds) = Goals[group];
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{kind.Split('.')[0],-15} {group,-8}{learnt.Average(static duel => duel.Lost),11:0}  {loss,-7}{learnt.Average(static duel => duel.Seconds),9:0.0}  {seconds,-8}{unlearnt.Average(static duel => duel.Lost),8:0} in {unlearnt.Average(static duel => duel.Seconds):0.0} s"));
    }

    private static (string Group, List<(float Lost, float Seconds)> Duels) Fight(string kind, int times, bool knowsAnswers)
    {
        using var yard = new AttackYard(prepare: static () => Resources.Asset<ItemsDataList>("ItemsDataList")!.startItems.RemoveAll(static item => item is WeaponItemData { category: not WeaponItemCategory.Basic }), scene: "duel-yard");
        var host = yard.Host;
        var data = Resources.Asset<AbstractUnitData>(kind)!;
        var isBoss = data.unitType == UnitType.ZombieBoss;
        var units = Enumerable.Range(0, isBoss ? 1 : 3).Select(_ => yard.Build(data)).ToList();
        var device = host.System<InputSystem>().CreateSource();
        var duels = new List<(float, float)>();
        for (var seed = 1; seed <= times; seed++)
            duels.Add(Fight(() => host.Frame(1f / FrameRates.Of(seed)), new Pilot(device, PilotSkill.Fair, seed) { KnowsAnswers = knowsAnswers }, units, isBoss ? BossDistance : data.agent.stopDistanceFromPlayer));
        return (isBoss ? "boss" : data.isSpecial ? "special" : "common", duels);
    }

    /// <summary>He is healed unseen before he dies, so that all can be compared.</summary>
    private static (float Lost, float Seconds) Fight(Action frame, Pilot pilot, List<Unit> units, float distance)
    {
        var player = AttackYard.Player;
        player.SetHealth(100);
        Begin(player.Transform, units, distance);
        var (lost, health, start) = (0f, 100f, Time.Now);
        do
        {
            pilot.Act();
            frame();
            lost += Math.Max(0, health - player.HP.Health);
            if (player.HP.Health < Low)
                player.SetHealth(100);
            health = player.HP.Health;
        }
        while (units.Exists(static unit => unit.unitState.active && unit.Alive) && Time.Now - start < MostSeconds);
        var seconds = (float)(Time.Now - start);
        pilot.Rest();
        for (var end = Time.Now + 5; Time.Now < end;)
            frame(); // what still flies or burns is of this duel
        foreach (var unit in units)
            unit.Deactivate();
        frame();
        return (lost, seconds);
    }

    private static void Begin(Transform player, List<Unit> units, float distance)
    {
        var view = Camera.Main!.Transform.Forward;
        var isAmbush = distance < HoleDistance;
        var middle = isAmbush ? MathF.Atan2(-view.X, -view.Z) * Turn.ToDegrees : 0;
        var place = new Vector3(0, 0, distance > BossDistance ? -Edge : 0);
        player.Position = place + Vector3.UnitY * 1.1f;
        for (var i = 0; i < units.Count; i++)
        {
            var bearing = Turn.About(Vector3.UnitY, middle + (i - (units.Count - 1) / 2f) * Spread);
            units[i].Activate(place + Vector3.Transform(Vector3.UnitZ * (isAmbush ? HoleDistance : distance), bearing), bearing * Turn.FromAngles(0, 180, 0), true);
        }
    }
}
