using System.Globalization;
using System.Numerics;
using Engine.Content;
using Engine.Navigation;
using Engine.Physics;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>
/// Where somebody who only stands there is safe from a boss: <c>shelters GROUP LEVEL [LEVEL …]</c>. First it looks for places whose way ends behind a corner,
/// also between things where no enemy would fit, then it sends a boss who has nothing but his fists to some of them. None should be left.
/// </summary>
internal static class Shelters
{
    private const string Boss = "BOSS_BRUTE.config";
    private const int MostTried = 40;
    private const float Patience = 25;
    private const float Apart = 2;
    private const float Step = 0.3f;
    private const float Drop = 4;
    private const float StepHeight = 0.35f;

    /// <summary>Half of the player's.</summary>
    private const float Width = 0.39f;

    private const float Waist = 1.1f;
    private const float Arm = 4.4f;
    private const float Eyes = 2.3f;

    /// <summary>So near he comes to whom he doesn't see.</summary>
    private const float Halt = 2.5f;

    private static readonly LayerMask Walls = LayerMask.Of("Default");
    private static readonly LayerMask Solids = LayerMask.Of("Default", "Barrier");
    private static readonly List<Collider> Found = [];
    private static readonly NavigationPath Way = new();

    public static int Run(string[] words)
    {
        var isAnySafe = false;
        foreach (var level in words.Skip(1).Select(Words.Number))
        {
            using var world = new FightWorld(PilotSkill.Fair, seed: 1);
            var name = world.Open(Words.Group(words[0]), level).sceneName;
            world.Enter(level);
            SecretsTrigger.all.ForEach(static lever => lever.OnSecretButtonClicked()); // many a player holds out in a hidden room
            world.Wait(5);
            if (UnitSpawnPoint.GetSpawnPointList(UnitType.ZombieBoss).Count > 0)
                isAnySafe |= Look(world, name);
        }
        return isAnySafe ? 1 : 0;
    }

    private static bool Look(FightWorld world, string name)
    {
        var boss = SpawnManager.Instance!.SpawnSleeper(Resources.Asset<AbstractUnitData>(Boss)!, default, Quaternion.Identity)!;
        while (!boss.Initialized)
            world.Wait(0.1f);
        var doors = UnitSpawnPoint.GetSpawnPointList(UnitType.ZombieBoss).ConvertAll(static point => point.GetPosition());
        var stands = Stands(FP_Controller.Instance!.Transform.Position - Vector3.UnitY * Waist).ToList();
        var hidden = stands.FindAll(stand => !doors.Exists(door => boss.agent.Place(door) && boss.agent.FindPath(stand, Way) && Steps().Any(place => IsExposed(stand, place))));
        var tried = new List<Vector3>();
        foreach (var place in hidden)
            if (tried.Count < MostTried && !tried.Exists(other => Vector3.Distance(other, place) < Apart))
                tried.Add(place);
        var safe = tried.FindAll(place => !IsReached(world, boss, doors[0], place));
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name,-28} {stands.Count,6} stands, {hidden.Count,4} hidden, {safe.Count,2} of {tried.Count,2} safe: {string.Join("; ", safe.Select(Write))}"));
        return safe.Count > 0;
    }

    private static bool IsReached(FightWorld world, Unit boss, Vector3 door, Vector3 place)
    {
        var player = PlayerHealthController.Instance!;
        player.SetHealth(100);
        player.Transform.Position = place + Vector3.UnitY * Waist;
        boss.Activate(door, Quaternion.Identity, awakenedByDefault: true);
        for (var end = Time.Now + Patience; Time.Now < end && player.HP.Health >= 100;)
        {
            SpawnManager.Instance!.EndWaveImmediately(); // he is alone
            player.SetArmor(0); // plates that lie in a hidden room would take his blows
            world.Wait(0.1f);
        }
        var isHurt = player.HP.Health < 100;
        boss.Deactivate();
        world.Wait(0.2f);
        return isHurt;
    }

    private static bool IsExposed(Vector3 stand, Vector3 boss) =>
        Vector3.Distance(boss, stand + Vector3.UnitY * Waist) < Arm && !Physics.IsBlocked(boss + Vector3.UnitY * Eyes, stand + Vector3.UnitY * Waist, Walls);

    /// <summary>Where he comes by within his arm's length, up to where he halts.</summary>
    private static IEnumerable<Vector3> Steps()
    {
        var rest = Math.Min(0, ((Way.Goal - Way.Corners[^1]) with { Y = 0 }).Length() - Halt);
        for (var i = Way.Corners.Count - 1; i > 0 && rest < Arm; i--)
        {
            var (from, to) = (Way.Corners[i], Way.Corners[i - 1]);
            var length = Vector3.Distance(from, to);
            for (var way = 0f; way < length; way += Step)
                if (rest + way >= 0)
                    yield return Vector3.Lerp(from, to, way / length);
            rest += length;
        }
    }

    private static IEnumerable<Vector3> Stands(Vector3 start)
    {
        var (seen, open) = (new HashSet<(int, int, int)>(), new Queue<Vector3>([start]));
        while (open.TryDequeue(out var place))
        {
            yield return place;
            foreach (var (x, z) in ((int, int)[])[(1, 0), (0, 1), (-1, 0), (0, -1)])
            {
                var next = place + new Vector3(x, 0, z) * Step;
                if (!Physics.Ray(next + Vector3.UnitY * Waist, -Vector3.UnitY, out var ground, Waist + Drop, Solids))
                    continue;
                next.Y = ground.Point.Y;
                if (next.Y - place.Y < StepHeight && seen.Add(((int)MathF.Round(next.X / Step), (int)MathF.Round(next.Y), (int)MathF.Round(next.Z / Step))) && IsFree(next))
                    open.Enqueue(next);
            }
        }
    }

    private static bool IsFree(Vector3 feet)
    {
        for (var height = Width + StepHeight; height < 2 * Waist - Width; height += Width)
        {
            Found.Clear();
            if (Physics.OverlapSphere(feet + Vector3.UnitY * height, Width, Found, Solids) > 0)
                return false;
        }
        return true;
    }

    /// <summary>As the level's file counts it.</summary>
    private static string Write(Vector3 place)
    {
        place -= Whereabouts.LevelsBegin;
        return string.Create(CultureInfo.InvariantCulture, $"{place.X:0.0} {place.Y:0.0} {place.Z:0.0}");
    }
}
