using System.Globalization;
using Engine.Content;
using Engine.Platform;
using Engine.Platform.Launch;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>
/// What a frame costs while the pilot fights thirty enemies who never grow fewer, with a picture and without one:
/// <c>fight [LEVEL] [drawn|simulated] [SECONDS] [QUALITY]</c>. At most 18 ms drawn, 30 ms for 99 of 100 frames; 3 ms simulated.
/// </summary>
internal static class FightCost
{
    private const int Streets = 2;
    private const int Middle = 1;
    private const int Gathering = 45 * 60; // a countdown, then one a second
    private const int WarmUp = 10 * 60;

    public static int Run(string[] words)
    {
        var level = words.Length > 0 ? int.Parse(words[0], CultureInfo.InvariantCulture) : Streets;
        var seconds = words.Length > 2 ? int.Parse(words[2], CultureInfo.InvariantCulture) : 60;
        var quality = words.Length > 3 ? int.Parse(words[3], CultureInfo.InvariantCulture) : Middle;
        if (words is not [_, "simulated", ..])
            Measure(level, seconds, quality, isDrawn: true);
        if (words is not [_, "drawn", ..])
            Measure(level, seconds, quality, isDrawn: false);
        return 0;
    }

    private static void Measure(int level, int seconds, int quality, bool isDrawn)
    {
        using var world = new FightWorld(PilotSkill.Good, seed: 1, isDrawn);
        var crowd = new Crowd(level);
        world.Enter(level);
        Quality.Level = quality;
        PlayerHealthController.Instance!.GetComponent<Damageable>()!.OnDamageRequest.RemoveAll(); // he must live through it
        Play(world, crowd, Gathering);
        world.Host.IsDrawing = isDrawn;
        Play(world, crowd, WarmUp);
        var meter = world.Host.Meter = new FrameMeter();
        var work = Environment.CpuUsage.TotalTime;
        Play(world, crowd, seconds * 60);
        work = Environment.CpuUsage.TotalTime - work;
        world.Host.Meter = null;
        Console.WriteLine($"\nlevel {level} {(isDrawn ? $"drawn at {Quality.Current.Name}" : "simulated")}, {crowd.Fallen} enemies fell");
        Measurement.Tell(meter, work);
    }

    private static void Play(FightWorld world, Crowd crowd, int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            crowd.Refill();
            world.Frame();
        }
    }
}
