using System.Globalization;
using Benchmarks.Fights;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Costs;

/// <summary>
/// How many frames a second a player sees while the pilot fights thirty enemies in a window: <c>pace 1920x1080 [LEVEL] [QUALITY …]</c>.
/// The loop is that of the program, so frames wait for screen and clock as they do there.
/// </summary>
internal static class FightPace
{
    private const int Streets = 2;
    private const float Gathering = 45;
    private const float Rough = 1f / 25; // the frames before the measurement: nobody watches yet, so they may be long

    public static int Run(string[] words)
    {
        var size = Array.ConvertAll(words[0].Split('x'), Words.Number);
        var level = Words.Number(words, 1, Streets);
        var qualities = words.Length > 2 ? Array.ConvertAll(words[2..], Words.Number) : [1, 2];
        if (size.Length != 2)
            throw new WrongWord($"'{words[0]}' is no size, such as 1920x1080.");
        using var world = new FightWorld(PilotSkill.Good, seed: 1, isDrawn: true, isStepped: false, size: (size[0], size[1]), isOnScreen: true);
        var crowd = new Crowd(level);
        world.Enter(level);
        PlayerHealthController.Instance!.Spare();
        for (var passed = 0f; passed < Gathering; passed += Rough)
        {
            crowd.Refill();
            world.Pilot.Act();
            world.Host.Frame(Rough);
        }
        world.Host.IsDrawing = true;
        var keeper = new GameObject("pace");
        keeper.AddComponent<PaceKeeper>();
        keeper.Copy().GetComponent<PaceKeeper>()!.Begin(world, crowd, qualities);
        new MainLoop(world.Host).Run();
        return 0;
    }

    private sealed class PaceKeeper : Component
    {
        private const float WarmUp = 6;
        private const float Measured = 8;

        private readonly List<float> _frames = [];
        private readonly List<int> _rows = [];
        private FightWorld _world = null!;
        private Crowd _crowd = null!;
        private Queue<int> _qualities = null!;
        private float _passed;

        public void Begin(FightWorld world, Crowd crowd, int[] qualities)
        {
            (_world, _crowd, _qualities) = (world, crowd, new Queue<int>(qualities));
            Quality.Level = _qualities.Peek();
        }

        protected override void OnUpdate()
        {
            _crowd.Refill();
            _world.Pilot.Act();
            _passed += Time.RealDelta;
            if (_passed < WarmUp)
                return;
            _frames.Add(Time.RealDelta);
            _rows.Add(_world.Host.System<PictureSystem>().Rows);
            if (_passed > WarmUp + Measured)
                Tell();
        }

        private void Tell()
        {
            var changes = Enumerable.Range(1, _rows.Count - 1).Count(i => _rows[i] != _rows[i - 1]);
            _frames.Sort();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{Screen.Width}x{Screen.Height} {Quality.Current.Name,-4} {_frames.Count / _frames.Sum(),5:0.0} a second, 99 of 100 within {_frames[_frames.Count * 99 / 100] * 1000,5:0.0} ms; {_rows.Average(),5:0} rows, changed {changes} times"));
            _frames.Clear();
            _rows.Clear();
            _passed = 0;
            _qualities.Dequeue();
            if (_qualities.TryPeek(out var next))
                Quality.Level = next;
            else
                _world.Host.Quit();
        }
    }
}
