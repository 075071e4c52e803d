using System.Globalization;
using Benchmarks.Fights;
using Engine.Rendering;
using Korvath;
using Piloting;

namespace Benchmarks.Memory;

/// <summary>
/// What grows in memory, drawn at each quality: <c>rounds [TIMES] [QUALITY …]</c> stands at home for some minutes, then plays in every level and a run and opens all windows, each once more than asked.
/// Tells by how much the program grew at least from one time to the next, and the fields that hold it. The second time may still read what the first one didn't need, so fewer than three say little.
/// </summary>
internal sealed class Rounds : IDisposable
{
    private const int UsualTimes = 3;
    private const int MinutesAtHome = 3;

    /// <summary>In a level, in seconds.</summary>
    private const float Stay = 2;

    /// <summary>Seconds until the graphics card lets go of what nobody draws any more.</summary>
    private const int Settling = 150;

    /// <summary>Each of so many frames is drawn, for that takes longest.</summary>
    private const int DrawnOf = 5;

    private const long LeastBytes = 20_000;

    private readonly FightWorld _world = new(PilotSkill.Good, seed: 1, isDrawn: true, frameRate: 25, size: (640, 360));

    private int _visits;

    private Rounds()
    {
        var frame = 0;
        _world.Passed = () => _world.Host.IsDrawing = frame++ % DrawnOf == 0;
    }

    public static int Run(string[] words)
    {
        var times = Math.Max(1, Words.Number(words, 0, UsualTimes));
        var qualities = Quality.Levels.Select(static quality => quality.Name).ToArray();
        Words.CheckAll(words.Skip(1), qualities);
        using var rounds = new Rounds();
        foreach (var (level, name) in qualities.Index())
            if (words.Length < 2 || words.Contains(name))
            {
                Quality.Level = level;
                Console.WriteLine($"{name,-30}{Footprint.Heading}");
                rounds.Watch("at home", "an hour", times, rounds.StayAtHome, static () => 60f / MinutesAtHome);
                rounds.Watch("everywhere", "a hundred visits", times, rounds.VisitAll, () => 100f / rounds._visits);
            }
        return 0;
    }

    public void Dispose() => _world.Dispose();

    private void Watch(string where, string span, int times, Action act, Func<float> scale)
    {
        var sizes = new List<Footprint>();
        var holdings = new Holdings();
        for (; times >= 0; times--)
        {
            act();
            Pass(Settling, length: 1);
            holdings.Read();
            sizes.Add(Footprint.Take(_world.Host));
            Console.WriteLine($"{$"{where} {sizes.Count}",-30}{sizes[^1]}");
        }
        Console.WriteLine($"{$"more in {span}",-30}{Footprint.Growth(sizes, scale())}");
        foreach (var (way, more) in holdings.FindGrowth(LeastBytes).OrderByDescending(static part => part.More.Bytes))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{more.Bytes * scale() / (1 << 20),40:0.0}  {more.Count * scale():0} more in {way}"));
    }

    private void StayAtHome() => Pass(MinutesAtHome * 600, length: 0.1f);

    private void Pass(int frames, float length)
    {
        for (; frames > 0; frames--)
        {
            _world.Host.Frame(length);
            _world.Passed!();
        }
    }

    private void VisitAll()
    {
        _visits = 0;
        foreach (var group in LocationManager.Instance!.locationGroupList)
            if (group.locationGroupType is not (LocationGroupType.Base or LocationGroupType.Roguelike))
                foreach (var level in group.locationsList)
                    if (level is { serialNumber: > 0, canLoadScene: true })
                    {
                        _world.Group = group.locationGroupType;
                        _world.Enter(level.serialNumber);
                        Fight();
                    }
        _world.Group = LocationGroupType.Classic;
        RoguelikeManager.StartMode(0);
        Fight();
        foreach (var name in SampleWindow.Names)
        {
            using (new SampleWindow(name))
                _world.Wait(0.5f);
            _world.Wait();
        }
    }

    private void Fight()
    {
        _visits++;
        _world.Arrive();
        for (var frame = 0; frame < Stay * _world.Second; frame++)
            _world.Frame();
        _world.Pilot.Rest();
        _ = GameplayManager.Instance!.ReturnToBase(teleport: false);
        _world.ComeHome();
    }
}
