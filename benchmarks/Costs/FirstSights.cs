using System.Globalization;
using System.Numerics;
using Engine.Content;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Costs;

/// <summary>
/// What a frame takes longer when the first of a kind steps into view, drawn: <c>sights [NAME]</c>. At most 5 ms.
/// Beside it the same at his second coming: what both have in common is his picture, or the machine.
/// </summary>
internal static class FirstSights
{
    private const int Frames = 40;

    public static int Run(string[] words)
    {
        using var yard = new AttackYard(isDrawn: true);
        Words.CheckAll(words, yard.Host.Content.AllAssets<AbstractUnitData>().Select(static data => data.name), isPart: true);
        AttackYard.Player.Spare();
        yard.Host.IsDrawing = true;
        yard.Run(2);
        FirstCalls.Prepare(typeof(Unit).Assembly).Wait(); // as on the way into a level
        Show(yard, yard.Host.Content.AllAssets<AbstractUnitData>().Single(static data => data.name == "WALKER.config")); // somebody must be the first of all
        Console.WriteLine("kind              first, in frame   second, in frame   (ms more than the frames before)");
        foreach (var data in yard.Host.Content.AllAssets<AbstractUnitData>().OrderBy(static data => data.name, StringComparer.Ordinal))
            if (!data.name.StartsWith("TRIAL", StringComparison.Ordinal) && (words is [] || data.name.Contains(words[0], StringComparison.OrdinalIgnoreCase)))
                Console.WriteLine($"{data.name.Split('.')[0],-16}{Show(yard, data)}");
        return 0;
    }

    private static string Show(AttackYard yard, AbstractUnitData data)
    {
        Resources.Prepare([UnitSkinList.PathOf(data.skin.name)]).Wait(); // as each level does
        var unit = yard.Build(data);
        yard.Run(1);
        var text = Appear(yard, unit) + Appear(yard, unit);
        Component.Destroy(unit.GameObject);
        return text;
    }

    private static string Appear(AttackYard yard, Unit unit)
    {
        var usual = Measure(yard).Median;
        unit.Activate(new Vector3(0, 0, 9), Turn.FromAngles(0, 180, 0), awakenedByDefault: true);
        var (_, longest, frame) = Measure(yard);
        unit.Deactivate();
        yard.Run(0.5f);
        return string.Create(CultureInfo.InvariantCulture, $"{longest - usual,8:0.0} ({frame,2})     ");
    }

    private static (double Median, double Longest, int Frame) Measure(AttackYard yard)
    {
        var times = new double[Frames];
        for (var i = 0; i < Frames; i++)
        {
            var start = ThreadWork.Milliseconds;
            yard.Host.Frame();
            times[i] = ThreadWork.Milliseconds - start;
        }
        var longest = times.Max();
        return (times.Order().ElementAt(Frames / 2), longest, Array.IndexOf(times, longest));
    }
}
