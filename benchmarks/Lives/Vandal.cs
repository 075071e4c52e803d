using System.Globalization;
using System.Numerics;
using Benchmarks.Fights;
using Engine.Input;
using Engine.Interface;
using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Lives;

/// <summary>Somebody who wants to break the game: he presses whatever is there, twice and too early, runs into everything, dies while he wins and ends the program in the middle:
/// <c>vandal [MINUTES] [TIMES] [FIRST SEED] [FOLDER]</c>. Tells each error with what he did before, and where nothing goes on.</summary>
internal sealed class Vandal : IDisposable
{
    private const int FramesPerSecond = 60;
    private const int Remembered = 14;
    private const int Riot = 60;
    private const int Pranks = 19;
    private const int LongestLesson = 420 * FramesPerSecond;
    private const int LongestLessons = 60 * 60 * FramesPerSecond;

    private static readonly bool Traces = Environment.GetEnvironmentVariable("VANDAL") is not null;

    private static readonly Key[] Keys =
    [
        Key.Escape, Key.Escape, Key.Enter, Key.Enter, Key.Enter, Key.E, Key.Q, Key.P, Key.I, Key.N, Key.H, Key.R, Key.S, Key.F, Key.C, Key.Space, Key.Tab, Key.A, Key.D,
        Key.Digit1, Key.Digit2, Key.Digit3, Key.Digit5, Key.Digit6, Key.Digit7, Key.MouseLeft, Key.MouseRight, Key.MouseMiddle,
        Key.PadA, Key.PadB, Key.PadX, Key.PadY, Key.PadMenu, Key.PadView, Key.PadLeft, Key.PadRight, Key.PadUp, Key.PadDown, Key.PadLeftShoulder, Key.PadRightShoulder, Key.PadRightStick,
    ];

    private static readonly Key[] Steps = [Key.W, Key.W, Key.A, Key.S, Key.D, Key.LeftShift];

    private readonly string _folder = Directory.CreateTempSubdirectory("vandal").FullName;
    private readonly Random _chance;
    private readonly int _seed;
    private readonly string? _pictures;
    private readonly bool _isNew;
    private readonly List<string> _done = [];
    private readonly HashSet<string> _told = [];
    private Host _host = null!;
    private InputSource _device = null!;
    private Newcomer _newcomer = null!;
    private int _frames;
    private int _entries;

    private Vandal(int seed, string? pictures)
    {
        _pictures = pictures;
        _seed = seed;
        _isNew = seed % 2 == 0;
        _chance = new Random(seed);
    }

    public static int Run(string[] words)
    {
        var minutes = words.Length > 0 ? int.Parse(words[0], CultureInfo.InvariantCulture) : 30;
        var times = words.Length > 1 ? int.Parse(words[1], CultureInfo.InvariantCulture) : 1;
        var first = words.Length > 2 ? int.Parse(words[2], CultureInfo.InvariantCulture) : 1;
        for (var seed = first; seed < first + times; seed++)
        {
            using var vandal = new Vandal(seed, words.ElementAtOrDefault(3));
            vandal.Live(minutes);
        }
        return 0;
    }

    public void Dispose()
    {
        _host.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private static GameplayManager? Game => GameplayManager.Instance.OrNone();

    private void Live(int minutes)
    {
        Start();
        Learn();
        while (_frames < minutes * 60 * FramesPerSecond)
        {
            Travel();
            for (var act = 0; act < Riot; act++)
            {
                Act(_chance.Next(25));
                if (act % 10 == 9)
                    Keep();
            }
            if (!Recover())
            {
                Tell($"STUCK: {Describe()}");
                Keep();
                Restart();
            }
            else
            {
                Note("is home");
                Keep();
                if (_chance.Next(6) == 0)
                    Restart();
            }
        }
        Console.WriteLine($"# seed {_seed}: {_frames / FramesPerSecond / 60} minutes, {_told.Count} things to look at");
    }

    private void Start()
    {
        GameStatics.Watch(typeof(GameplayManager).Assembly);
        _host = new Host(new HostOptions { CommandLine = _isNew ? Engine.Platform.Launch.CommandLine.Empty : Veteran.Line, IsHeadless = _pictures is null, IsOffscreen = _pictures is not null, IsStepped = true, Seed = _seed, DataFolder = _folder, ContentRoots = [Path.GetFullPath("content")] }) { IsDrawing = false };
        _entries = 0;
        _device = _host.System<InputSystem>().CreateSource();
        _newcomer = new Newcomer(_device, PilotSkill.Good, _seed);
        AbstractDialog.OnWindowsCountChanged.Add(FindTwins);
        _host.Scenes.Load(_chance.Next(2) == 0 ? "MenuScene" : "GameScene");
        Pass(3);
        if (TutorialManager.isMainTutorialPart2Completed)
            BeginAnew();
    }

    private void BeginAnew()
    {
        if (!Recover())
            Tell($"STUCK AT START: {Describe()}");
        var data = PlayerDataManager.Data;
        (data.Money, data.Details, data.Portals) = _chance.Next(4) == 0 ? (0, 0, 0) : (data.Money + 50_000, data.Details + 60, data.Portals + 2);
        data.RoguelikeData.Tickets += 5;
        data.RoguelikeData.RCoin += 300;
    }

    /// <summary>Between his pranks he does what the first lessons ask for, until they are over.</summary>
    private void Learn()
    {
        for (var begun = _frames; !TutorialManager.isMainTutorialPart2Completed;)
        {
            if (_frames - begun > LongestLessons)
            {
                Tell($"STUCK in the first lessons: {Newcomers.Stage()}, {Describe()}");
                return;
            }
            if (_chance.Next(8) == 0)
                Restart();
            for (var act = _chance.Next(12); act > 0; act--)
                Act(_chance.Next(Pranks));
            _device.LetGo();
            for (var frame = _chance.Next(5, 60) * FramesPerSecond; frame > 0 && !TutorialManager.isMainTutorialPart2Completed; frame--)
            {
                if (Game is null)
                    LeaveMenu(frame);
                else
                    _newcomer.Act();
                Step();
            }
            Keep();
        }
        Note($"knows the way after {_frames / FramesPerSecond} s");
        Console.WriteLine($"# seed {_seed}: {_done[^1]}");
    }

    private void Restart()
    {
        Note("restart");
        _host.Dispose();
        Start();
    }

    private void Travel()
    {
        if (Game is null || !Homecoming.IsHome)
            return;
        switch (_chance.Next(5))
        {
            case 0:
                Note("starts a run");
                RoguelikeManager.StartMode(0);
                break;
            case 1 or 2:
                var group = LocationManager.Instance!.GetLocationGroupData((LocationGroupType)_chance.Next(0, 3));
                if (group?.locationsList.FindAll(static level => level is { serialNumber: > 0, canLoadScene: true }) is { Count: > 0 } levels)
                {
                    var level = levels[_chance.Next(levels.Count)];
                    Note($"enters {level.name}");
                    LocationManager.Instance.currentLocationGroupType = group.locationGroupType;
                    level.isOpened = true;
                    LocationLoadManager.Instance!.LoadLevel(showExitCutscene: _chance.Next(2) == 0, level.serialNumber, offsetTime: 0);
                }
                break;
            case 3:
                Note("opens the daily portal");
                UIManager.GameModeWindow();
                break;
        }
    }

    /// <param name="kind">Up to <see cref="Pranks"/> it is something that any player can do at any moment.</param>
    private void Act(int kind)
    {
        switch (kind)
        {
            case < 9:
                PressControl();
                break;
            case < 14:
                Tap(Keys[_chance.Next(Keys.Length)]);
                break;
            case < 16:
                var (one, other) = (Keys[_chance.Next(Keys.Length)], Keys[_chance.Next(Keys.Length)]);
                Note($"{one} with {other}");
                _device.Press(one);
                _device.Press(other);
                Pass(0.05f);
                _device.Release(one);
                _device.Release(other);
                break;
            case 16:
                var step = Steps[_chance.Next(Steps.Length)];
                Note($"holds {step}");
                _device.Press(step);
                Pass(1.5f * _chance.NextSingle());
                _device.Release(step);
                break;
            case 19:
                StandSomewhere();
                break;
            case 20:
                if (PlayerHealthController.Instance.OrNone() is { } player)
                {
                    Note("nearly dies");
                    player.RemoveHealth((int)player.HP.Health - _chance.Next(0, 3));
                }
                break;
            case 21:
                Note("kills all");
                SpawnManager.Instance.OrNone()?.KillAll();
                if (_chance.Next(3) == 0)
                    PlayerHealthController.Instance.OrNone()?.RemoveHealth(1000);
                break;
            case 17:
                Note("looks away");
                _device.TurnAway();
                break;
            case 22 or 23:
                Note("plays");
                for (var frame = _chance.Next(5 * FramesPerSecond); frame > 0 && Game is not null; frame--)
                {
                    _newcomer.Pilot.Act();
                    Step();
                }
                if (Game is not null)
                    _newcomer.Pilot.Rest();
                break;
            case 24:
                var hours = _chance.Next(-30, 60);
                Note($"moves the clock by {hours} h");
                Device.UtcNow = Device.UtcNow.AddHours(hours);
                break;
            case 18:
                var at = new Vector2(_chance.NextSingle() * 1280, _chance.NextSingle() * 720);
                Note("a finger");
                _device.Touch(1, at);
                Pass(0.1f);
                _device.MoveFinger(1, at + new Vector2(_chance.Next(-200, 200), _chance.Next(-200, 200)));
                Pass(0.1f);
                _device.Lift(1);
                break;
        }
        Pass(_chance.Next(3) switch { 0 => 0, 1 => 0.1f, _ => 0.7f * _chance.NextSingle() });
    }

    private void PressControl()
    {
        var controls = GameObject.FindAll<Control>().OfType<Control>().Where(static control => control.IsUsable && control.Transform is RectTransform rect && IsReached(rect)).ToList();
        if (controls.Count == 0)
            return;
        var control = controls[_chance.Next(controls.Count)];
        var times = _chance.Next(3) == 0 ? 3 : 1;
        Note($"presses {PathOf(control.Transform)}{(times > 1 ? " thrice" : "")}");
        var pointer = Pointer.Create();
        for (var time = 0; time < times && control.Exists(); time++)
        {
            pointer.Press((RectTransform)control.Transform);
            if (_chance.Next(2) == 0)
                Step();
            pointer.Release();
            if (_chance.Next(2) == 0)
                Step();
        }
    }

    private static bool IsReached(RectTransform rect) => Pointer.Find(rect) is { } found && rect.IsAboveOrSame(found.Transform);

    private static string PathOf(Transform transform) => transform.Parent is { } parent ? $"{(parent.Parent is { } above ? above.Name + "/" : "")}{parent.Name}/{transform.Name}" : transform.Name;

    /// <summary>Before something that waits for a player.</summary>
    private void StandSomewhere()
    {
        if (FP_Controller.Instance.OrNone() is not { } player || LocationLoadManager.Instance!.IsBusy)
            return;
        var goals = GameObject.FindAll<AbstractZoneTrigger>().Concat(GameObject.FindAll<AbstractLoot>()).Concat(GameObject.FindAll<PlankPlace>())
            .Where(goal => Vector3.Distance(goal.Transform.Position, player.Transform.Position) < 200).ToList();
        if (goals.Count == 0)
            return;
        var goal = goals[_chance.Next(goals.Count)];
        Note($"stands at {goal.GetType().Name} {goal.Name}");
        player.Transform.Position = goal.Transform.Position with { Y = goal.Transform.Position.Y + 1.1f };
    }

    private void Tap(Key key)
    {
        Note($"{key}");
        for (var time = _chance.Next(3) == 0 ? 2 : 1; time > 0; time--)
        {
            _device.Press(key);
            Step();
            _device.Release(key);
            Step();
        }
    }

    /// <summary>What a patient player can do to stand in the hub again, free to go.</summary>
    private bool Recover()
    {
        _device.LetGo();
        var peace = 0;
        var led = 0;
        for (var frame = 0; frame < 100 * FramesPerSecond; frame++)
        {
            if (Game is null)
            {
                LeaveMenu(frame);
                Step();
                continue;
            }
            if (led < LongestLesson && _newcomer.Follow(Newcomer.IsLed))
            {
                (peace, frame) = (0, frame - 1);
                led++;
                Step();
                continue;
            }
            var isFree = CharacterKeys.AreHeard && !LocationLoadManager.Instance!.IsBusy;
            if (Homecoming.IsHome && isFree)
            {
                if (++peace > 90)
                    return true;
            }
            else
            {
                peace = 0;
                if (frame % 60 == 0 && UIManager.Topmost is { } window)
                    _device.Press(window is SelectionBonusWindow ? Key.Digit1 : frame / 60 % 4 == 3 ? Key.Enter : Key.Escape);
                else if (frame % 60 == 5)
                    _device.LetGo();
                if (isFree && frame % 600 == 300)
                    _ = Game.ReturnToBase(teleport: false);
            }
            Step();
        }
        return false;
    }

    private void LeaveMenu(int frame)
    {
        if (frame % 60 == 0)
            _device.Press(UIManager.Topmost is null or PersonalDataUsageDialog ? Key.Enter : Key.Escape);
        else if (frame % 60 == 55)
            _device.LetGo();
    }

    private void Pass(float seconds)
    {
        for (var frame = 0; frame < seconds * FramesPerSecond; frame++)
            Step();
    }

    private void Step()
    {
        _host.Frame();
        _frames++;
        var entries = Log.Entries;
        for (; _entries < entries.Length; _entries++)
            if (entries[_entries] is { Level: not LogLevel.Info } entry && !entry.Text.StartsWith("The system opens no"))
                Tell($"{entry.Level}: {entry.Text} [{entry.Source}]");
        if (Game is not null && PlayerDataManager.Data is { } data && (data.Money < 0 || data.Details < 0 || data.Portals < 0 || data.RoguelikeData.Tickets < 0 || data.RoguelikeData.RCoin < 0))
            Tell("A purse is below zero.");
        if (FP_Controller.Instance.OrNone() is { } player && player.Transform.Position.Y < -40)
            Tell($"The player falls.\n   {Describe()}");
    }

    private void Keep()
    {
        if (_pictures is null)
            return;
        using var picture = Snapshot.Take(_host, Step);
        var name = new string([.. _done[^1].Select(static letter => char.IsLetterOrDigit(letter) ? letter : '_').Take(40)]);
        picture.Save(Path.Combine(_pictures, $"{_seed}_{_frames / FramesPerSecond:00000}_{name}.png"));
    }

    private void FindTwins()
    {
        if (AbstractDialog.all.Where(static window => !window.IsDoomed).GroupBy(static window => window.windowTag).FirstOrDefault(static twins => twins.Count() > 1) is { } found)
            Tell($"{found.Key} is open twice.{(Traces ? "\n" + Environment.StackTrace : "")}");
    }

    private void Note(string what)
    {
        _done.Add(what);
        if (Traces)
            Console.WriteLine($"{_frames / 60f:0.00} {what}");
        if (_done.Count > Remembered)
            _done.RemoveAt(0);
    }

    private void Tell(string what)
    {
        if (_told.Add(what.Split('\n')[0]))
            Console.WriteLine($"## {_seed} at {_frames / FramesPerSecond} s: {what}\n   after: {string.Join("; ", _done)}");
    }

    private static string Describe() => Game is null || FP_Controller.Instance.OrNone() is null
        ? $"no game, windows: {string.Join(' ', AbstractDialog.all.Select(static window => window.GetType().Name))}" : $"{Standstill.Describe()}, {(PlayerHealthController.Instance!.isDead ? "dead" : "alive")}, control {FP_Controller.Instance!.canControl}";
}
