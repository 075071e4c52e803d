using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Engine.Content;
using Engine.Physics;
using Engine.Scenes;
using Korvath;
using UniUnit;

namespace Benchmarks.Costs;

/// <summary>
/// What attacks cost, nothing drawn: <c>attacks</c>. At most 1.6 ms a frame for 30 hunters of whom 12 fight from afar, 0.3 ms for what flies and lies about,
/// no garbage for an attack that hits nobody, and after 200 lives no more objects than after two.
/// </summary>
internal static class AttackCost
{
    private static readonly string[] Near = ["WALKER.config", "RUNNER.config", "ARMORED.config"];
    private static readonly string[] Far = ["SPITTER.config", "GUNNER.config", "TRIAL_THROWER.config", "TRIAL_WALLER.config"];
    private static readonly string[] All = [.. Far, "CHARGER.config", "BOMBER.config", "TRIAL_FANNER.config", "TRIAL_ROCKETEER.config", "TRIAL_SURGER.config", "TRIAL_RINGER.config", "TRIAL_QUAKER.config"];

    public static int Run()
    {
        In(Hunt);
        In(ThrowAbout);
        foreach (var kind in All)
            In(yard => LiveOn(yard, kind));
        return 0;
    }

    private static void In(Action<AttackYard> measure)
    {
        using var yard = new AttackYard();
        AttackYard.Player.Spare();
        measure(yard);
    }

    private static void Hunt(AttackYard yard)
    {
        for (var i = 0; i < 30; i++)
            Send(yard.Build(Resources.Asset<AbstractUnitData>(i < 12 ? Far[i % Far.Length] : Near[i % Near.Length])!), new Vector3(i % 10 * 3 - 14, 0, 10 + i / 10 * 3));
        yard.Run(8);
        Tell("30 hunters, 12 from afar", Median(yard, 1200), 1.6);
    }

    private static void ThrowAbout(AttackYard yard)
    {
        yard.Run(2);
        var bare = Median(yard, 600);
        var config = new WeaponConfig { force = 0.01f };
        var thrower = yard.Build(Resources.Asset<AbstractUnitData>("TRIAL_THROWER.config")!);
        var trail = (DamagingTrailController)Pool("ACID_TRAIL").Spawn(new Vector3(-20, 1, -20), Quaternion.Identity);
        trail.Init(1, 0.5f, 1000);
        for (var i = 0; i < 41; i++)
        {
            trail.Transform.Position += new Vector3(1.01f, 0, 0);
            yard.Host.Frame();
        }
        for (var i = 0; i < 10; i++)
        {
            var ball = (Bullet)Pool("ACID_BALL").Spawn(new Vector3(i * 2 - 10, 2, 10), Quaternion.Identity);
            ball.Init(config, thrower);
            ball.Release(new Vector3(0, 0.02f, 0), 1000);
        }
        for (var i = 0; i < 4; i++)
        {
            var wave = (WaveDamage)Pool("WALL_WAVE").Spawn(new Vector3(i * 4 - 8, 0, 15), Quaternion.Identity);
            wave.Init(1, 0.01f, DamageType.MeleeHit, 0);
            wave.Slide(1000, 40);
        }
        yard.Run(1);
        Tell("40 pieces, 10 missiles, 4 waves", Median(yard, 600) - bare, 0.3);
    }

    private static void LiveOn(AttackYard yard, string kind)
    {
        var unit = yard.Build(Resources.Asset<AbstractUnitData>(kind)!);
        var player = PlayerHealthController.Instance!;
        var objects = 0;
        for (var life = 1; life <= 200; life++)
        {
            Send(unit, new Vector3(0, 0, 3 + life % 8));
            yard.Run(0.2f + life % 12 * 0.2f);
            unit.Deactivate();
            yard.Run(0.1f);
            if (life == 40)
                objects = GameObject.FindAllWithHidden<Transform>().Count;
        }
        var grown = GameObject.FindAllWithHidden<Transform>().Count - objects;

        player.GetComponent<Mover>()!.Enabled = false; // a hit makes an impact of its own
        Send(unit, new Vector3(0, 0, 12));
        var attack = unit.unitAI._attackSkills[0].skillName;
        var (busy, idle) = (long.MaxValue, long.MaxValue);
        for (var i = 0; i < 6; i++)
        {
            yard.Run(8);
            idle = Math.Min(idle, Garbage(() => { }));
            busy = Math.Min(busy, Garbage(() => unit.unitAI.AttackForced(attack)));
        }
        Console.WriteLine($"{kind,-26} {grown,5} more objects after 200 lives {busy - idle,8} bytes for an attack");

        long Garbage(System.Action begin)
        {
            var start = GC.GetAllocatedBytesForCurrentThread();
            begin();
            for (var frame = 0; frame < 150; frame++)
                yard.Host.Frame();
            return GC.GetAllocatedBytesForCurrentThread() - start;
        }
    }

    private static PoolObjectData Pool(string name) => Resources.Asset<PoolObjectData>(name)!;

    private static void Send(Unit unit, Vector3 place) => unit.Activate(place, Turn.FromAngles(0, 180, 0), true);

    private static double Median(AttackYard yard, int frames)
    {
        var times = new double[frames];
        for (var i = 0; i < frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            yard.Host.Frame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[frames / 2];
    }

    private static void Tell(string what, double time, double limit) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{what,-34} {time:0.000} ms a frame at the median, at most {limit}"));
}
