/*
 * Measures a running game and prints the result as a table. Run lets the game warm up, hangs a
 * fresh meter on the host for the given seconds and passes it to Tell together with the processor
 * time used meanwhile. Tell prints median and high cost of each phase, then draw calls, memory and
 * the work of all threads.
 */
using System.Diagnostics;
using System.Globalization;
using Engine.Scenes;

namespace Engine.Platform.Launch;

/// <summary>Tells what the frames of some seconds cost.</summary>
public static class Measurement
{
    /// <summary>
    /// Seconds that pass unmetered, so that the costs of starting up don't distort the figures.
    /// </summary>
    private const float WarmUp = 1;

    /// <summary>Writes what a meter has noted.</summary>
    /// <param name="work">What all threads did meanwhile.</param>
    public static void Tell(FrameMeter meter, TimeSpan work)
    {
        Console.WriteLine($"{meter.Frames,-7} frames  median      99 %");
        foreach (var phase in Enum.GetValues<FramePhase>())
            Tell(phase.ToString(), meter.Of(phase), "ms");
        Console.WriteLine("of these");
        foreach (var part in Enum.GetValues<FrameWork>())
            Tell($"  {part}", meter.Of(part), "ms");
        Tell("whole frame", meter.OfFrames, "ms", $"one of twenty below {Text(meter.QuickFrame, "0.0")}, the longest {Text(meter.LongestFrame, "0.0")}");
        Tell("draw calls", meter.OfDrawCalls, "");
        if (Host.Current.FindSystem<Rendering.PictureSystem>() is { } pictures)
            Console.WriteLine($"triangles   {pictures.Triangles,9} in the last frame, {pictures.ShadowTriangles} of them for shadows");
        Tell("allocated", meter.OfBytes, "bytes", $"nothing in {Text(meter.ShareWithoutBytes * 100, "0")} % of frames");
        // Processor time leaves out waiting for other programs: 3000 ms over 600 frames make 5.000
        // ms, however long the frames took.
        Console.WriteLine($"all threads {Text(work.TotalMilliseconds / meter.Frames, "0.000"),9} ms of work a frame: compare this on a busy machine");
    }

    internal static async Task Run(Host host, float seconds)
    {
        await Pass(WarmUp);
        host.Meter = new FrameMeter();
        // Counts the whole process since its start, so only the difference to a later reading
        // belongs to the measured time.
        var work = Environment.CpuUsage.TotalTime;
        await Pass(seconds);
        Tell(host.Meter, Environment.CpuUsage.TotalTime - work);
        host.Meter = null;
    }

    /// <summary>Seconds of the wall clock: the stepped one runs as fast as the machine can.</summary>
    private static async Task Pass(float seconds)
    {
        var begun = Stopwatch.StartNew();
        // The clock is looked at between frames, so a pass lasts up to one frame longer than
        // asked.
        while (begun.Elapsed.TotalSeconds < seconds)
            await Wait.Frame;
    }

    private static void Tell(string name, (double Median, double High) cost, string unit, string more = "")
    {
        // Times need their thousandths, while counts and bytes are printed whole.
        var format = unit == "ms" ? "0.000" : "0";
        Console.WriteLine($"{name,-12}{Text(cost.Median, format),9} {Text(cost.High, format),9} {unit}{(more == "" ? "" : $"; {more}")}");
    }

    private static string Text(double value, string format) => value.ToString(format, CultureInfo.InvariantCulture);
}
