using Benchmarks.Fights;
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Engine.Content;
using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Costs;

/// <summary>
/// What blasts cost: <c>blasts [simulated]</c>. One among thirty enemies takes at most 0.3 ms; drawn in the streets, an explosion before the eye adds at most
/// 3 ms to a frame, and no frame is longer than 30 ms when a rocket kills twenty or ten barrels go up in a row.
/// </summary>
internal static class BlastCost
{
    private const int Streets = 2;

    private static readonly Vector3 Ahead = new(0, 0, 1);

    public static int Run(string[] words)
    {
        Reckon();
        var isDrawn = words is not ["simulated"];
        using var world = new FightWorld(PilotSkill.Good, seed: 1, isDrawn);
        world.Enter(Streets);
        var player = PlayerHealthController.Instance!;
        player.Spare();
        world.Host.IsDrawing = isDrawn;
        Frames.Pass(world.Host, 120);
        var eye = player.Transform;
        Frames.Measure(world.Host, "nothing", static () => { });
        foreach (var round in (string[])["the first time", "again"])
        {
            Frames.Measure(world.Host, $"an explosion at 4 m, {round}", () => Put("weapons/explosives/Round", eye.Point(Ahead * 4)).GetComponent<GrenadeScript>()!.Explosion());
            Frames.Measure(world.Host, $"ten barrels in a row, {round}", () =>
            {
                for (var barrel = 0; barrel < 10; barrel++)
                    Put("props/explosive_barrel", eye.Point(new Vector3(barrel % 2 - 0.5f, -1.1f, 5 + barrel * 2))).GetComponent<ExplosiveProp>()!.SetOff();
            });
            var walkers = Enumerable.Range(0, 20).Select(_ => Frames.BuildWalker(world.Host)).ToArray();
            for (var i = 0; i < walkers.Length; i++)
                walkers[i].Activate(eye.Point(new Vector3(i % 5 - 2, -1.1f, 8 + i / 5)), eye.Rotation, true);
            Frames.Pass(world.Host, 30);
            Frames.Measure(world.Host, $"a rocket kills {walkers.Length}, {round}", () =>
            {
                var rocket = Put("weapons/explosives/Rocket", eye.Point(new Vector3(0, -0.4f, 9))).GetComponent<ProjectileScript>()!;
                (rocket.damage, rocket.radius, rocket.power) = (1000, 6, 5000);
                rocket.Transform.Forward = -Vector3.UnitY;
            });
            Console.WriteLine($"{walkers.Count(static walker => !walker.damageable.IsAlive)} of them have fallen");
        }
        return 0;
    }

    /// <summary>Nothing drawn, nobody dies.</summary>
    private static void Reckon()
    {
        using var yard = new Arsenal.WeaponYard();
        var centre = PlayerHealthController.Instance!.Transform.Position + new Vector3(0, 0, 12);
        for (var i = 0; i < 30; i++)
            Stand(centre + new Vector3(i % 6 - 2.5f, 0, i / 6 - 2));
        yard.Run(0.2f);
        var source = new GameObject("source").Copy(centre, Quaternion.Identity);
        var blast = new GrenadeBlast(source) { Radius = 6, Force = 5000, Damage = 70 };
        var times = new double[400];
        long bytes = 0;
        for (var i = 0; i < times.Length; i++)
        {
            var (start, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            blast.Burst();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(times);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"a blast among 30 enemies: {times[times.Length / 2]:0.000} ms, {bytes} bytes"));
    }

    private static GameObject Put(string prefab, Vector3 place) => Resources.Prefab(prefab)!.Copy(place, Quaternion.Identity);

    private static void Stand(Vector3 place)
    {
        var enemy = new GameObject("enemy").Copy(place, Quaternion.Identity);
        enemy.AddComponent<Damageable>();
        foreach (var tag in (string[])["Enemy", "EnemyHead"])
        {
            var part = new GameObject(tag) { Tag = tag, Layer = GameLayers.IgnoreBullet };
            part.Transform.SetParent(enemy.Transform, keepWorld: false);
            part.AddComponent<BoxCollider>().Size = new Vector3(0.5f);
        }
    }
}
