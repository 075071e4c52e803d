using System.Diagnostics;
using System.Globalization;
using System.Runtime;
using Benchmarks.Fights;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Costs;

/// <summary>
/// The frames above 33 ms on the way into a level, in its story and on the way home, drawn and in real time, and what took them: <c>halts GROUP LEVEL [SECONDS] [boss]</c>.
/// With <c>boss</c> it begins at the first wave that has one; <c>Roguelike</c> begins a run, with its place of this number from 0 on. Each level needs a process of its own, since most of it happens once.
/// Told are those at which the game's own thread worked for at least 20 ms, for on a busy machine there are many others; believe a cause that returns at the next try.
/// </summary>
internal static class LongFrames
{
    private const double Longest = 33;
    private const double LeastWork = 20;
    private const float AtHome = 4;

    public static int Run(string[] words)
    {
        var (group, level, seconds) = (Words.Group(words[0]), Words.Number(words[1]), Words.Number(words, 2, 60));
        Words.CheckAll(words.Skip(3), ["boss"]);
        using var world = new FightWorld(PilotSkill.Good, seed: 1, isDrawn: true, isStepped: false);
        world.Pilot.KnowsAnswers = true;
        var isRun = group == LocationGroupType.Roguelike;
        if (!isRun)
            Prepare(group, world.Open(group, level), isAtBoss: words.Length > 3);
        world.Host.IsDrawing = true;
        world.Wait(AtHome);

        var meter = world.Host.Meter = new FrameMeter();
        var (before, arrived, count) = (Moment.Now, double.PositiveInfinity, 0);
        world.Passing = () => before = Moment.Now;
        world.Passed = () =>
        {
            var frame = Moment.Now - before;
            if (frame.Time < Longest)
                return;
            count++;
            if (frame.Work >= LeastWork)
                Console.WriteLine($"{(Time.RealNow < arrived ? "on the way" : Text(Time.RealNow - arrived, "0.0 s")),-10} {frame}; {TellPhases(meter)}");
        };
        if (isRun)
            Begin(world, level);
        else
            world.Enter(level);
        arrived = Time.RealNow;
        PlayerHealthController.Instance!.Spare();
        while (Time.RealNow < arrived + seconds)
            world.Frame();
        arrived = double.PositiveInfinity;
        GoHome(world);
        Console.WriteLine("at home");
        arrived = Time.RealNow;
        world.Wait(AtHome);
        Console.WriteLine($"{group} {level}: {count} of {meter.Frames} frames above {Longest} ms; median {Text(meter.OfFrames.Median, "0.0")}, 99 % below {Text(meter.OfFrames.High, "0.0")}, the longest {Text(meter.LongestFrame, "0")}");
        return 0;
    }

    private static void Prepare(LocationGroupType group, LocationDataContainer level, bool isAtBoss)
    {
        var story = level.storyModeLocationData!;
        Armed.Arm(story.power);
        if (isAtBoss)
            PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(group, level.serialNumber, 1 + story.zombieWaves.FindIndex(static wave => wave.bossesCount + wave.bossesSpecialCount > 0));
    }

    private static void Begin(FightWorld world, int place)
    {
        RoguelikeManager.StartMode(place);
        world.Arrive();
    }

    private static void GoHome(FightWorld world)
    {
        _ = GameplayManager.Instance!.ReturnToBase(teleport: true);
        while (!LocationLoadManager.Instance!.IsGoingHome)
            world.Frame();
        world.Arrive();
    }

    private static string TellPhases(FrameMeter meter) => string.Join(", ", Enum.GetValues<FramePhase>()
        .Where(phase => meter.Last(phase) >= 2).Select(phase => $"{phase} {Text(meter.Last(phase), "0")}"));

    private static string Text(double value, string format) => value.ToString(format, CultureInfo.InvariantCulture);

    /// <summary>What the process has done so far, or within a frame. Compiling, work and garbage are those of the game's thread.</summary>
    private readonly record struct Moment(double Time, double Work, double Collecting, long Methods, double Compiling, long Bytes)
    {
        public static Moment Now => new(Stopwatch.GetTimestamp() * 1e3 / Stopwatch.Frequency, ThreadWork.Milliseconds, GC.GetTotalPauseDuration().TotalMilliseconds,
            JitInfo.GetCompiledMethodCount(currentThread: true), JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread());

        public static Moment operator -(Moment a, Moment b) =>
            new(a.Time - b.Time, a.Work - b.Work, a.Collecting - b.Collecting, a.Methods - b.Methods, a.Compiling - b.Compiling, a.Bytes - b.Bytes);

        public override string ToString() =>
            $"{Text(Time, "0"),4} ms, own work {Text(Work, "0"),3}, collections {Text(Collecting, "0"),2}, {Methods} methods compiled in {Text(Compiling, "0")}, {Bytes / 1000} kB left";
    }
}
