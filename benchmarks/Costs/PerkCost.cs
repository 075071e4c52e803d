using Benchmarks.Fights;
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Engine.Content;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Costs;

/// <summary>
/// What perks at work cost among thirty enemies: <c>perks [simulated]</c>. Auras, shield, healing and charge together at most 0.15 ms a frame and nothing to collect,
/// a rotary gun with chain lightning 0.5 ms, drawn 2 ms; no frame above 30 ms when an ultimate is fired.
/// </summary>
internal static class PerkCost
{
    private const int Streets = 2;

    private static readonly string[] Lasting = ["FireAura", "AcidAura", "Shield", "StandingHeal", "EnergyBall"];
    private static readonly string[] Ultimates = ["EnergyBall", "Radiation", "Beam", "BlackHole", "Decoy", "Restore"];

    public static int Run(string[] words)
    {
        var isDrawn = words is not ["simulated"];
        using var world = new FightWorld(PilotSkill.Good, seed: 1, isDrawn);
        world.Enter(Streets);
        var player = PlayerHealthController.Instance!;
        player.Spare();
        world.Host.IsDrawing = isDrawn;
        var walkers = Enumerable.Range(0, 30).Select(_ => Frames.BuildWalker(world.Host)).ToArray();

        Gather(world.Host, walkers, near: 4, isAwake: false);
        var bare = Median(world.Host, null);
        foreach (var perk in Lasting)
            Find(perk).AddBonus();
        Frames.Pass(world.Host, 120);
        Tell("auras, shield, healing and charge", bare, Median(world.Host, null));
        GameplayManager.Abilities.OnDisable();
        GameplayManager.Abilities.Clear();
        Frames.Pass(world.Host, 60);

        Gather(world.Host, walkers, near: 6, isAwake: false);
        var lightning = (ElectricalBonus)Find("ChainLightning");
        var place = walkers[7].damageable.transform.Position;
        bare = Median(world.Host, null);
        Tell("twenty chains of lightning a second", bare, Median(world.Host, frame =>
        {
            if (frame % 3 == 0)
                lightning.Activate(place, 0.01f);
        }));

        // Whoever has an ultimate has killed before.
        foreach (var walker in walkers[..10])
            walker.damageable.ApplyDamage(new DamageImpact { damageValue = 1000, damageForce = Vector3.UnitZ });
        Frames.Pass(world.Host, 300);
        foreach (var ultimate in Ultimates)
        {
            Gather(world.Host, walkers, near: 5, isAwake: true);
            var perk = (AbstractUltimateBonus)Find(ultimate);
            Frames.Measure(world.Host, ultimate, () => perk.Use(Engine.Rendering.Camera.Main!.Transform), frames: 180);
        }
        return 0;
    }

    private static AbstractBonus Find(string perk) => Resources.Asset<AbstractBonus>(perk)!;

    private static void Gather(Host host, Unit[] walkers, float near, bool isAwake)
    {
        foreach (var walker in walkers)
            walker.Deactivate();
        Frames.Pass(host, 10);
        var eye = PlayerHealthController.Instance!.Transform;
        for (var i = 0; i < walkers.Length; i++)
            walkers[i].Activate(eye.Point(new Vector3(i % 6 - 2.5f, -1.1f, near + i / 6)), eye.Rotation, true);
        Frames.Pass(host, 30);
        foreach (var walker in walkers)
            walker.unitAI.Enabled = isAwake;
    }

    /// <summary>Frames in which nobody is hit: a hit makes an impact of its own.</summary>
    private static (double Milliseconds, long Bytes) Median(Host host, Action<int>? act)
    {
        var (times, bytes) = (new double[400], new long[400]);
        for (var i = 0; i < times.Length; i++)
        {
            var (start, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            act?.Invoke(i);
            host.Frame();
            (times[i], bytes[i]) = (Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Array.Sort(times);
        Array.Sort(bytes);
        return (act is null ? times[times.Length / 2] : times.Average(), bytes[bytes.Length / 2]);
    }

    private static void Tell(string what, (double Milliseconds, long Bytes) before, (double Milliseconds, long Bytes) now) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{what,-40} {now.Milliseconds - before.Milliseconds:0.000} ms a frame, {now.Bytes - before.Bytes} bytes"));
}
