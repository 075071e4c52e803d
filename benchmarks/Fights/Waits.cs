using System.Globalization;
using System.Numerics;
using Benchmarks.Costs;
using Engine.Content;
using Engine.Navigation;
using Engine.Physics;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>
/// How long somebody waits for the next enemy of a run's wave who stands somewhere, and who walks about: <c>waits WAVE LEVEL [LEVEL …]</c>, as in <c>waits Stroll 3 4</c>.
/// Whoever comes up to him falls at once.
/// </summary>
internal static class Waits
{
    private const int Times = 8;
    private const float Longest = 90;
    private const float Near = 12;
    private const float Shot = 6;
    private const float Pace = 6;

    private static readonly LayerMask Walls = LayerMask.Of("Default");
    private static readonly NavigationPath Way = new();

    public static int Run(string[] words)
    {
        Words.CheckAll(words.Take(1), Directory.GetFiles("content/data/Roguelike/Waves/Runs").Select(static file => Path.GetFileName(file).Split('.')[0]));
        foreach (var level in words.Skip(1).Select(Words.Number))
        {
            using var world = new FightWorld(PilotSkill.Fair, seed: 1, frameRate: 30);
            var name = world.Open(LocationGroupType.Roguelike, level).sceneName;
            world.Enter(level);
            PlayerHealthController.Instance!.Spare();
            world.Wait(1);
            SpawnManager.Instance!.EndWaveImmediately();
            var stands = PlaceTable.Stands(FP_Controller.Instance!.Transform.Position).ToArray();
            foreach (var walks in (bool[])[false, true])
            {
                var chance = new Random(level);
                var waits = new List<(float Seconds, string Where)>();
                for (var time = 0; time < Times; time++)
                {
                    var all = new List<(float Seconds, string Where)>();
                    Play(world, Resources.Asset<RoguelikeModeLocationData>($"{words[0]}.wave")!, stands, walks, chance, all);
                    waits.Add(all.Max());
                }
                waits.Sort();
                var worst = waits[^1];
                Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name,-28} {(walks ? "walks " : "stands")} the longest wait of a wave: {waits[waits.Count / 2].Seconds,4:0.0} s as a rule, at most {worst.Seconds,4:0.0} s: {worst.Where}"));
            }
        }
        return 0;
    }

    private static void Play(FightWorld world, RoguelikeModeLocationData wave, Vector3[] stands, bool walks, Random chance, List<(float Seconds, string Where)> waits)
    {
        var player = FP_Controller.Instance!.Transform;
        var spawner = SpawnManager.Instance!;
        player.Position = stands[chance.Next(stands.Length)] + Vector3.UnitY * 1.1f;
        world.Wait(0.2f);
        spawner.StartWave(wave, wave.GetWaveData(0));
        var (last, start, from) = (Time.Now, Time.Now, player.Position);
        var (goal, corner) = (player.Position, 0);
        Way.Clear();
        while (spawner.UnitsCount > 0 && Time.Now - start < Longest)
        {
            world.Wait(0.1f);
            if (walks)
                Walk(player, stands, chance, ref corner);
            var eye = Camera.Main!.Transform.Position;
            var seen = false;
            foreach (var unit in spawner.waveActive.GetUniList().ToArray())
            {
                var way = Vector3.Distance(unit.Transform.Position, player.Position);
                if (way > Near || Physics.IsBlocked(eye, unit.Transform.Position + Vector3.UnitY * 1.2f, Walls))
                    continue;
                seen = true;
                if (way < Shot)
                    unit.healthController.Kill(new DamageImpact());
            }
            if (!seen)
                continue;
            if (Time.Now - last > 0.15)
                waits.Add(((float)(Time.Now - last), Tell(from, player.Position)));
            (last, from) = (Time.Now, player.Position);
        }
        if (spawner.UnitsCount > 0)
            waits.Add(((float)(Time.Now - last), Tell(from, player.Position) + " NEVER: " + string.Join(", ", spawner.waveActive.GetUniList().Take(4).Select(static unit => $"{unit.unitData.name} {Write(unit.Transform.Position)} {unit.unitState.aiState}"))));
        spawner.EndWaveImmediately();
    }

    private static void Walk(Transform player, Vector3[] stands, Random chance, ref int corner)
    {
        for (var left = Pace * 0.1f; left > 0;)
        {
            if (corner >= Way.Corners.Count)
            {
                Navigation.FindPath(player.Position, stands[chance.Next(stands.Length)], Way);
                corner = 1;
                if (Way.Corners.Count < 2)
                    return;
            }
            var to = Way.Corners[corner] + Vector3.UnitY * 1.1f;
            var way = Vector3.Distance(player.Position, to);
            player.Position = way <= left ? to : Vector3.Lerp(player.Position, to, left / way);
            left -= way;
            if (left >= 0)
                corner++;
        }
    }

    private static string Tell(Vector3 from, Vector3 to) => $"from {Write(from)} to {Write(to)}";

    private static string Write(Vector3 place)
    {
        place -= Whereabouts.LevelsBegin;
        return string.Create(CultureInfo.InvariantCulture, $"{place.X:0} {place.Y:0} {place.Z:0}");
    }
}
