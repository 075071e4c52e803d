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
/// <c>fight GROUP [FIRST] [LAST] [SECONDS]</c> has a row for each of a group's levels, drawn.
/// <c>fight [LEVEL] arriving</c> tells what new content costs that arrives meanwhile.
/// With the name of what a level of the day does to the player's senses, 21 ms.
/// Two versions compare only where as many enemies fell: the least change in how somebody moves makes another fight of it, which may cost a tenth more or less.
/// </summary>
internal static class FightCost
{
    private const int Streets = 2;
    private const int Middle = 1;
    private const int Gathering = 45 * 60; // a countdown, then one a second
    private const int WarmUp = 10 * 60;
    private const int BriefWarmUp = 6 * 60;
    private const int Told = 10;

    public static int Run(string[] words)
    {
        if (words.Length > 0 && Enum.TryParse<LocationGroupType>(words[0], out var group) && !char.IsAsciiDigit(words[0][0]))
            return Compare(group, [.. words.Skip(1).Select(Words.Number)]);
        var level = Words.Number(words, 0, Streets);
        if (words is [_, "arriving", ..])
            return ArrivalCost.Run(level);
        var seconds = Words.Number(words, 2, 60);
        var quality = Words.Number(words, 3, Middle);
        var senses = words.Length > 4 ? words[4] : null;
        if (words is not [_, "simulated", ..])
            Measure(level, seconds, quality, isDrawn: true, senses);
        if (words is not [_, "drawn", ..])
            Measure(level, seconds, quality, isDrawn: false, senses);
        return 0;
    }

    private static int Compare(LocationGroupType group, int[] numbers)
    {
        int Number(int word, int usual) => numbers.ElementAtOrDefault(word) is > 0 and var number ? number : usual;
        Console.WriteLine("place               median    99 %  longest   all threads   triangles  shadows   heaviest in view");
        for (var level = Number(0, 1); level <= Number(1, int.MaxValue); level++)
        {
            using var world = new FightWorld(PilotSkill.Good, seed: 1, isDrawn: true);
            if (LocationManager.Instance!.GetLocationContainer(group, level) is null)
                break;
            world.Open(group, level);
            Fight(world, level, BriefWarmUp, Number(2, 5), Middle, null, out var meter, out var work);
            var pictures = world.Host.System<PictureSystem>();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{LocationManager.Instance!.GetLocationContainer(level)!.name,-18} {meter.OfFrames.Median,7:0.0} {meter.OfFrames.High,7:0.0} {meter.LongestFrame,8:0.0} {work.TotalMilliseconds / meter.Frames,13:0} {pictures.Triangles,11} {pictures.ShadowTriangles,8}   {Guest.TellHeaviest(Told)}"));
        }
        return 0;
    }

    private static void Measure(int level, int seconds, int quality, bool isDrawn, string? senses)
    {
        using var world = new FightWorld(PilotSkill.Good, seed: 1, isDrawn);
        var fallen = Fight(world, level, WarmUp, seconds, quality, senses, out var meter, out var work);
        Console.WriteLine($"\nlevel {level} {(isDrawn ? $"drawn at {Quality.Current.Name}" : "simulated")}, {fallen} enemies fell");
        Measurement.Tell(meter, work);
    }

    private static int Fight(FightWorld world, int level, int warmUp, int seconds, int quality, string? senses, out FrameMeter meter, out TimeSpan work)
    {
        var crowd = new Crowd(level);
        world.Enter(level);
        Quality.Level = quality;
        if (senses is not null)
            Change(senses);
        PlayerHealthController.Instance!.Spare();
        Play(world, crowd, Gathering);
        world.Host.IsDrawing = !world.Host.Options.IsHeadless;
        Play(world, crowd, warmUp);
        world.Host.Meter = meter = new FrameMeter();
        work = Environment.CpuUsage.TotalTime;
        Play(world, crowd, seconds * 60);
        work = Environment.CpuUsage.TotalTime - work;
        world.Host.Meter = null;
        return crowd.Fallen;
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
