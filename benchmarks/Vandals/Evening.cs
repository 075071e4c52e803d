using System.Numerics;
using Engine.Input;
using Engine.Platform;
using Engine.Scenes;
using Engine.Storage;
using Korvath;
using Piloting;

namespace Benchmarks.Vandals;

/// <summary>The program as one player starts, plays and ends it again and again. His progress, and the date, go on from one start to the next.</summary>
internal sealed class Evening : IDisposable
{
    private static readonly string[] Experience = [Veteran.Option.Name];

    /// <summary>Most days all works; on some the store is paid and doesn't deliver, or no film comes.</summary>
    private static readonly string[][] Stores = [[], [], [], [OutsideServices.StoreOption.Name, "breaks"], [OutsideServices.StoreOption.Name, "refuses"]];

    private static readonly string[][] Films = [[], [], [], [OutsideServices.VideoOption.Name, "none"], [OutsideServices.VideoOption.Name, "fails"]];

    private readonly string _folder = Directory.CreateTempSubdirectory("vandal").FullName;
    private readonly int _seed;
    private readonly bool _isNewPlayer;
    private readonly bool _isDrawn;
    private readonly Random _chance;
    private readonly Findings _findings;
    private Host _host = null!;
    private DateTime _date = new(2027, 5, 3, 12, 0, 0, DateTimeKind.Utc);
    private int _frames;

    public Evening(int seed, bool isNewPlayer, bool isDrawn, Random chance, Findings findings)
    {
        (_seed, _isNewPlayer, _isDrawn, _chance, _findings) = (seed, isNewPlayer, isDrawn, chance, findings);
        Start();
    }

    /// <summary>Looks on after each frame.</summary>
    public event Action? Passed;

    /// <summary>In frames.</summary>
    public static int Second => Host.Current.FrameRate;

    public static GameplayManager? Game => GameplayManager.Instance.OrNone();

    /// <summary>He stands in the hub, and nothing holds him.</summary>
    public static bool IsFree => Homecoming.IsHome && IsAwake;

    /// <summary>He has arrived somewhere and can go where he likes. Behind the loading picture he is on his way to the menu, where he has no body.</summary>
    public static bool IsAwake => Game is not null && CharacterKeys.AreHeard && !LocationLoadManager.Instance!.IsBusy && !AbstractCutsceneController.isCutsceneNow
        && LoadingBarView.Instance.OrNone() is not { isShowingNow: true };

    /// <summary>In his hands.</summary>
    public HeldDevice Device { get; private set; } = null!;

    /// <summary>All that lie within reach: what he does with another one besides, and what takes his own from him.</summary>
    public InputSource Devices { get; private set; } = null!;

    public Newcomer Player { get; private set; } = null!;

    public int Starts { get; private set; }

    /// <summary>Since this start of the program. What is offered for a while may be over, and goes at the next one.</summary>
    public bool HasMovedClock { get; private set; }

    public void Dispose()
    {
        _host.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    public void Step()
    {
        Device.Tremble();
        _host.Frame(NextFrame());
        _findings.Seconds = ++_frames / (float)Second;
        Passed?.Invoke();
    }

    public void Pass(float seconds)
    {
        for (var frame = 0; frame < seconds * Second; frame++)
            Step();
    }

    /// <summary>True if it came true in time.</summary>
    public bool PassUntil(Func<bool> isReached, float seconds)
    {
        for (var frame = 0; frame < seconds * Second && !isReached(); frame++)
            Step();
        return isReached();
    }

    public void Press(Key key, float pause = 0.5f)
    {
        Device.Press(key);
        Pass(0.1f);
        Device.Release(key);
        Pass(pause);
    }

    /// <summary>In a quarter of a second, as far as his device can.</summary>
    public void Turn(float degrees)
    {
        for (var way = 0f; way < 1; way += 4f / Second)
        {
            Device.Turn(new Vector2(degrees * 4 / Second, 0));
            Step();
        }
    }

    /// <param name="hoursAway">So long nobody plays.</param>
    public void Restart(int hoursAway = 0)
    {
        _findings.Note(hoursAway > 0 ? $"ends the program for {hoursAway} h" : "ends the program");
        _date = Engine.Platform.Device.UtcNow.AddHours(hoursAway);
        _host.Dispose();
        Start();
    }

    /// <summary>As when the machine loses its power: nothing is saved any more. The disk has had its time by then, which the stepped clock doesn't give it.</summary>
    public void Kill()
    {
        _findings.Note("kills the program");
        var written = Preferences.Write();
        PassUntil(() => written.IsCompleted, seconds: 60);
        _date = Engine.Platform.Device.UtcNow;
        var left = Directory.GetFiles(_folder, "preferences.json*").ToDictionary(static file => file, File.ReadAllBytes);
        _host.Dispose();
        foreach (var (file, content) in left)
            File.WriteAllBytes(file, content);
        Start();
    }

    public void MoveClock(int hours)
    {
        _findings.Note($"moves the clock by {hours} h");
        Engine.Platform.Device.UtcNow = Engine.Platform.Device.UtcNow.AddHours(hours);
        HasMovedClock = true;
    }

    public void LookAway(float seconds)
    {
        Devices.TurnAway();
        Device.LetGo();
        _host.SetPaused(true);
        Pass(seconds);
        _host.SetPaused(false);
        Devices.TurnBack();
    }

    public void SavePicture(string file)
    {
        using var picture = Snapshot.Take(_host, Step);
        picture.Save(file);
    }

    private void Start()
    {
        GameStatics.Watch(typeof(GameplayManager).Assembly);
        _host = new Host(new HostOptions
        {
            CommandLine = new([.. _isNewPlayer ? [] : Experience, .. Choose(Stores), .. Choose(Films)], [Veteran.Option, OutsideServices.StoreOption, OutsideServices.VideoOption]),
            IsHeadless = !_isDrawn,
            IsOffscreen = _isDrawn,
            IsStepped = true,
            FrameRate = FrameRates.Of(_seed),
            Seed = _seed * 1000 + Starts++,
            DataFolder = _folder,
            ContentRoots = [Path.GetFullPath("content")],
        })
        {
            IsDrawing = false,
        };
        Engine.Platform.Device.UtcNow = _date;
        HasMovedClock = false;
        Devices = _host.System<InputSystem>().CreateSource();
        Device = HeldDevice.Of(MainDevices.Of(_seed), Devices, _seed);
        Player = new Newcomer(Device, PilotSkill.Good, _seed);
        _host.Scenes.Load(_chance.Next(4) == 0 ? "MenuScene" : "GameScene");
        PassUntil(static () => PlayerDataManager.IsInitialize, seconds: 10);
    }

    private string[] Choose(string[][] among) => among[_chance.Next(among.Length)];

    /// <summary>Some take long, most of all on the way to another place: there game time falls behind the clock.</summary>
    private float NextFrame() =>
        _chance.Next(LocationLoadManager.Instance.OrNone()?.IsBusy == true ? Second : 30 * Second) == 0 ? 2 * _chance.NextSingle() : 1f / Second;
}
