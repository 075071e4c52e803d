using System.Globalization;
using System.Numerics;
using Engine.Content;
using Engine.Input;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>
/// A fair player with his first pistol, in a walled yard, against three of a kind who come from all sides, or one boss: <c>duels [KIND or all] [TIMES]</c>. Tells what he loses and how long he needs,
/// and what he loses who knows no answer to their attacks: at least twice as much, or the answer isn't worth learning.
/// </summary>
internal static class Duels
{
    private const float MostSeconds = 120;
    private const float Low = 50;
    private const float FirstDistance = 9;
    private const float Gap = 2;
    private const float Spread = 120;

    private static readonly Dictionary<string, (string Loss, string Seconds)> Goals = new()
    {
        ["common"] = ("5–20", "6–15"),
        ["special"] = ("15–35", "10–25"),
        ["boss"] = ("80–140", "60–100"),
    };

    public static int Run(string[] words)
    {
        var times = words.Length > 1 ? int.Parse(words[1], CultureInfo.InvariantCulture) : 30;
        Console.WriteLine("kind                    health lost  goal     seconds  goal     without answers");
        foreach (var kind in FindKinds())
            if (words is [] or ["all", ..] || kind.Contains(words[0], StringComparison.OrdinalIgnoreCase))
                Tell(kind, times);
        return 0;
    }

    /// <summary>All but those who only come with another.</summary>
    private static IEnumerable<string> FindKinds() =>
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
            duels.Add(Fight(host, new Pilot(device, PilotSkill.Fair, seed) { KnowsAnswers = knowsAnswers }, units));
        return (isBoss ? "boss" : data.isSpecial ? "special" : "common", duels);
    }

    /// <summary>He is healed unseen before he dies, so that all can be compared.</summary>
    private static (float Lost, float Seconds) Fight(Host host, Pilot pilot, List<Unit> units)
    {
        var player = AttackYard.Player;
        player.Transform.Position = new Vector3(0, 1.1f, 0);
        player.SetHealth(100);
        for (var i = 0; i < units.Count; i++)
        {
            var bearing = Turn.About(Vector3.UnitY, (i - (units.Count - 1) / 2f) * Spread);
            units[i].Activate(Vector3.Transform(Vector3.UnitZ * Math.Max(FirstDistance, NearestBlow(units[i]) + Gap), bearing), bearing * Turn.FromAngles(0, 180, 0), true);
        }
        var (lost, health, start) = (0f, 100f, Time.Now);
        do
        {
            pilot.Act();
            host.Frame();
            lost += Math.Max(0, health - player.HP.Health);
            if (player.HP.Health < Low)
                player.SetHealth(100);
            health = player.HP.Health;
        }
        while (units.Exists(static unit => unit.unitState.active && unit.Alive) && Time.Now - start < MostSeconds);
        var seconds = (float)(Time.Now - start);
        pilot.Rest();
        for (var frame = 0; frame < 300; frame++)
            host.Frame(); // what still flies or burns is of this duel
        foreach (var unit in units)
            unit.Deactivate();
        host.Frame();
        return (lost, seconds);
    }

    /// <summary>Who only fires from afar would begin helpless.</summary>
    private static float NearestBlow(Unit unit) =>
        unit.unitAI._attackSkills.Select(attack => unit.equipmentController.GetEquipment(attack.equipmentName) is UniUnit.Weapon weapon ? weapon.weaponConfig.minDistance : 0).DefaultIfEmpty().Min();
}
