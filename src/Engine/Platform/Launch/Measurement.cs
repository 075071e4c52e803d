using System.Diagnostics;
using System.Globalization;
using Engine.Scenes;

namespace Engine.Platform.Launch;

/// <summary>Tells what the frames of some seconds cost.</summary>
internal static class Measurement
{
    private const float WarmUp = 1;

    public static async Task Run(Host host, float seconds)
    {
        await Pass(WarmUp);
        host.Meter = new FrameMeter();
        await Pass(seconds);
        Tell(host.Meter);
        host.Meter = null;
    }

    /// <summary>Seconds of the wall clock: the stepped one runs as fast as the machine can.</summary>
    private static async Task Pass(float seconds)
    {
        var begun = Stopwatch.StartNew();
        while (begun.Elapsed.TotalSeconds < seconds)
            await Wait.Frame;
    }

    private static void Tell(FrameMeter meter)
    {
        Console.WriteLine($"{meter.Frames} frames     median      99 %");
        foreach (var phase in Enum.GetValues<FramePhase>())
            Tell(phase.ToString(), meter.Of(phase), "ms");
        Tell("whole frame", meter.OfFrames, "ms");
        Tell("draw calls", meter.OfDrawCalls, "");
        if (Host.Current.FindSystem<Rendering.PictureSystem>() is { } pictures)
            Console.WriteLine($"triangles   {pictures.Triangles,9} in the last frame, shadows included");
        Tell("allocated", meter.OfBytes, "bytes");
    }

    private static void Tell(string name, (double Median, double High) cost, string unit)
    {
        var format = unit == "ms" ? "0.000" : "0";
        string Text(double value) => value.ToString(format, CultureInfo.InvariantCulture).PadLeft(9);
        Console.WriteLine($"{name,-12}{Text(cost.Median)} {Text(cost.High)} {unit}");
    }
}
