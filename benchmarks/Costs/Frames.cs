using System.Diagnostics;
using System.Globalization;
using Engine.Content;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Costs;

/// <summary>How long the frames after an event take.</summary>
internal static class Frames
{
    /// <summary>The longest frames with their number: what is slow only now and then is the machine.</summary>
    public static void Measure(Host host, string what, Action begin, int frames = 90)
    {
        var times = new (double Milliseconds, int Frame)[frames];
        begin();
        for (var i = 0; i < times.Length; i++)
        {
            var start = Stopwatch.GetTimestamp();
            host.Frame();
            times[i] = (Stopwatch.GetElapsedTime(start).TotalMilliseconds, i);
        }
        Array.Sort(times);
        var longest = string.Join(", ", times[^4..].Reverse().Select(static time => string.Create(CultureInfo.InvariantCulture, $"{time.Milliseconds:0.0} ({time.Frame})")));
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{what,-40} median {times[times.Length / 2].Milliseconds,5:0.0} ms, the longest {longest}"));
        Pass(host, 300);
    }

    public static void Pass(Host host, int frames)
    {
        for (; frames > 0; frames--)
            host.Frame();
    }

    public static Unit BuildWalker(Host host)
    {
        var unit = Resources.Prefab("units/Unit")!.Copy().GetComponent<Unit>()!;
        unit.Init(Resources.Asset<AbstractUnitData>("WALKER.config"), false);
        while (!unit.Initialized)
            host.Frame();
        return unit;
    }
}
