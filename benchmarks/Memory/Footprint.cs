using System.Globalization;
using Engine.Platform;
using Engine.Scenes;
using Silk.NET.OpenGL;

namespace Benchmarks.Memory;

/// <summary>What the program holds at a moment.</summary>
/// <param name="Managed">Objects, in megabytes.</param>
/// <param name="Rest">All else that the process has taken, in megabytes: the software driver keeps pictures and buffers there, too.</param>
/// <param name="Objects">In scenes, hidden ones as well.</param>
internal sealed record Footprint(double Managed, double Rest, int Textures, int Buffers, int Objects)
{
    public const string Heading = "managed MB  rest MB  textures  buffers  objects";

    private const double Megabyte = 1 << 20;

    /// <summary>The highest number of a texture or buffer that is looked for. The graphics driver gives free numbers again, so they stay small.</summary>
    private const uint LastName = 50_000;

    public static Footprint Take(Host host)
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        var managed = GC.GetTotalMemory(forceFullCollection: true);
        var gl = host.System<Window>().Gl;
        var (textures, buffers) = (0, 0);
        for (var name = 1u; name < LastName; name++)
        {
            textures += gl.IsTexture(name) ? 1 : 0;
            buffers += gl.IsBuffer(name) ? 1 : 0;
        }
        return new Footprint(managed / Megabyte, (Environment.WorkingSet - GC.GetGCMemoryInfo().TotalCommittedBytes) / Megabyte, textures, buffers, host.Scenes.FindAllWithHidden<Transform>().Count);
    }

    /// <summary>By how much each number has grown at least from one of them to the next: what is filled once and what comes and goes isn't growth.</summary>
    public static Footprint Growth(IReadOnlyList<Footprint> all, float times)
    {
        return new Footprint(Least(static one => one.Managed), Least(static one => one.Rest),
            (int)Least(static one => one.Textures), (int)Least(static one => one.Buffers), (int)Least(static one => one.Objects));

        double Least(Func<Footprint, double> number) => Math.Max(0, all.Zip(all.Skip(1), (before, after) => number(after) - number(before)).Min()) * times;
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Managed,10:0.0} {Rest,8:0} {Textures,9} {Buffers,8} {Objects,8}");
}
