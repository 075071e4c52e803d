using System.Globalization;
using Benchmarks.Fights;
using Engine.Input;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Lives;

/// <summary>Somebody who wants to break the game: he presses whatever is there, twice and too early, runs into everything, dies while he wins and ends the program in the middle:
/// <c>vandal [MINUTES] [TIMES] [FIRST SEED] [FOLDER]</c>. Tells each error with what he did before, and where nothing goes on. Who has an even seed begins with the first lessons.
/// The variable VANDAL lets him tell all that he does; the same seed does the same again.</summary>
internal sealed class Vandal : IDisposable
{
    private const int FramesPerSecond = 60;
    private const int Remembered = 14;
    private const int Riot = 60;
    private const int LongestLesson = 420 * FramesPerSecond;
    private const int LongestLessons = 60 * 60 * FramesPerSecond;

    private static readonly bool Traces = Environment.GetEnvironmentVariable("VANDAL") is not null;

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
    private Pranks _pranks = null!;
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
                _pranks.PlayAny();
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
        _host = new Host(new HostOptions
        {
            CommandLine = _isNew ? Engine.Platform.Launch.CommandLine.Empty : Veteran.Line,
            IsHeadless = _pictures is null,
            IsOffscreen = _pictures is not null,
            IsStepped = true,
            Seed = _seed,
            DataFolder = _folder,
            ContentRoots = [Path.GetFullPath("content")],
        })
        {
            IsDrawing = false,
        };
        _entries = 0;
        _device = _host.System<InputSystem>().CreateSource();
        _newcomer = new Newcomer(_device, PilotSkill.Good, _seed);
        _pranks = new Pranks(_chance, _device, _newcomer, Step, Note);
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
                _pranks.PlayFair();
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
        if (Game is not null && PlayerDataManager.Data is { } data && Math.Min(Math.Min(data.Money, data.Details), Math.Min(data.Portals, Math.Min(data.RoguelikeData.Tickets, data.RoguelikeData.RCoin))) < 0)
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
        ? $"no game, windows: {string.Join(' ', AbstractDialog.all.Select(static window => window.windowTag))}"
        : $"{Standstill.Describe()}, {(PlayerHealthController.Instance!.isDead ? "dead" : "alive")}, control {FP_Controller.Instance!.canControl}, hint \"{TutorialWindow.Instance.OrNone()?.messageText.Content}\"";
}
