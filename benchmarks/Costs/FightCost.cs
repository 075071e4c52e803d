using Benchmarks.Fights;
using System.Globalization;
using Engine.Content;
using Engine.Platform;
using Engine.Platform.Launch;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Costs;

/// <summary>
/// What a frame costs while the pilot fights thirty enemies who never grow fewer, with a picture and without one:
/// <c>fight [LEVEL] [drawn|simulated] [SECONDS] [QUALITY] [SENSES]</c>. At most 16 ms drawn, 30 ms for 99 of 100 frames; 3 ms simulated.
/// <c>fight [LEVEL] arriving</c> tells what new content costs that arrives meanwhile.
/// With the name of what a level of the day does to the player's senses, 21 ms.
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
        if (words is [_, "arriving", ..])
            return ArrivalCost.Run(level);
        var seconds = words.Length > 2 ? int.Parse(words[2], CultureInfo.InvariantCulture) : 60;
        var quality = words.Length > 3 ? int.Parse(words[3], CultureInfo.InvariantCulture) : Middle;
        var senses = words.Length > 4 ? words[4] : null;
        if (words is not [_, "simulated", ..])
            Measure(level, seconds, quality, isDrawn: true, senses);
        if (words is not [_, "drawn", ..])
            Measure(level, seconds, quality, isDrawn: false, senses);
        return 0;
    }

    private static void Measure(int level, int seconds, int quality, bool isDrawn, string? senses)
    {
        using var world = new FightWorld(PilotSkill.Good, seed: 1, isDrawn);
        var crowd = new Crowd(level);
        world.Enter(level);
        Quality.Level = quality;
        if (senses is not null)
            Change(senses);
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

    private static void Change(string senses)
    {
        var daily = DailyMissionManager.Instance!;
        daily.StartMission(0);
        daily.currentDailyMission.zombieVisualModifierData = null;
        daily.currentDailyMission.playerVisualModifierData = Resources.Asset<PlayerVisualModifierData>(senses);
        daily.ApplyDailyVisualModifiers();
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
