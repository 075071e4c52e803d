using System.Diagnostics;
using Engine.Input;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>The game with a pilot, from his first start on.</summary>
internal sealed class FightWorld : IDisposable
{
    private const float LongestLesson = 420;

    private readonly InputSource _device;
    private readonly Newcomer? _newcomer;

    /// <param name="isNew">Nobody has explained anything to him yet.</param>
    /// <param name="isOnScreen">It needs a window there.</param>
    /// <param name="date">On which he starts the program; the usual one where it is left out.</param>
    public FightWorld(PilotSkill skill, int seed, bool isDrawn = false, bool isNew = false, bool isStepped = true, string? data = null, int frameRate = 60, (int Width, int Height)? size = null, bool isOnScreen = false, DateTime? date = null)
    {
        GameStatics.Watch(typeof(GameplayManager).Assembly); // each seed finds the game as the first one did
        GameStatics.Watch(typeof(Services.Cloud.LocalCloudDatabase).Assembly);
        Host = new Host(new HostOptions { CommandLine = isNew ? Engine.Platform.Launch.CommandLine.Empty : Veteran.Line, IsHeadless = !isDrawn, IsOffscreen = isDrawn && !isOnScreen, Width = size?.Width ?? 1280, Height = size?.Height ?? 720, IsStepped = isStepped, FrameRate = frameRate, Seed = seed, DataFolder = data, ContentRoots = [Path.GetFullPath("content")] })
        {
            IsDrawing = false,
        };
        if (date is { } today)
            Device.UtcNow = today;
        _device = Host.System<InputSystem>().CreateSource();
        _newcomer = isNew ? new Newcomer(_device, skill, seed) { IsCurious = true, Surprise = 5 } : null;
        Pilot = _newcomer?.Pilot ?? new Pilot(_device, skill, seed);
        var load = Host.Scenes.Load("GameScene");
        RunUntil(() => load.IsDone && (isNew ? GameplayManager.Instance.Exists() : Homecoming.IsHome), atMost: 10);
    }

    public Host Host { get; }

    public Pilot Pilot { get; }

    /// <summary>In frames.</summary>
    public int Second => Host.FrameRate;

    /// <summary>Before each frame.</summary>
    public Action? Passing { get; set; }

    /// <summary>After each frame.</summary>
    public Action? Passed { get; set; }

    public void Dispose() => Host.Dispose();

    /// <summary>In which group of the map he plays; the way home leads back to the first.</summary>
    public LocationGroupType Group { get; set; }

    /// <summary>Lets him into a level of a group before he has earned it.</summary>
    public LocationDataContainer Open(LocationGroupType group, int level)
    {
        Group = LocationManager.Instance!.currentLocationGroupType = group;
        var data = Find(group, level);
        data.isOpened = true; // its scene may still have to come
        for (var waited = 0; !data.canLoadScene && waited < 20; waited++)
            Wait();
        return data;
    }

    /// <summary>From the hub into a level.</summary>
    public void Enter(int level)
    {
        LocationManager.Instance!.currentLocationGroupType = Group;
        var loader = LocationLoadManager.Instance!;
        loader.LoadLevel(showExitCutscene: Group == LocationGroupType.TimeShifting, Find(Group, level).serialNumber, offsetTime: 0);
        Arrive();
    }

    public void Arrive() => RunUntil(static () => !LocationLoadManager.Instance!.IsBusy, atMost: 20);

    /// <summary>A frame in which the pilot plays.</summary>
    public void Frame()
    {
        if (_newcomer?.Follow(Newcomer.IsAsked) != true)
            Pilot.Act();
        Step();
    }

    /// <summary>The way of a new player up to the end of his first visit in a level.</summary>
    public void LearnToWalk(float atMost) => RunUntil(() =>
    {
        _newcomer!.Follow(isLed: true);
        return TutorialManager.isMainTutorialPart2Completed;
    }, atMost);

    /// <summary>Lets a newcomer be led as long as somebody does.</summary>
    public void Learn()
    {
        if (_newcomer is null)
            return;
        Wait(3);
        RunUntil(() => !_newcomer.Follow(Newcomer.IsLed), LongestLesson);
    }

    public void Press(Key key, float pause = 0.5f)
    {
        Hold(key, true);
        Wait(0.1f);
        Hold(key, false);
        Wait(pause);
    }

    /// <summary>Lets go of all that the pilot still held when he broke off.</summary>
    public void LetGo() => _device.LetGo();

    /// <summary>Lets windows open and weapons be built.</summary>
    public void Wait(float seconds = 0.25f)
    {
        for (var frame = 0; frame < Second * seconds; frame++)
            Step();
    }

    /// <summary>Whatever follows a fight, until he stands in the hub and nothing more comes.</summary>
    public void ComeHome() => RunUntil(new Homecoming(_device, _newcomer).Act, atMost: _newcomer is null ? 90 : LongestLesson);

    public void Hold(Key key, bool isHeld)
    {
        if (isHeld)
            _device.Press(key);
        else
            _device.Release(key);
    }

    private void RunUntil(Func<bool> test, float atMost)
    {
        for (var frame = 0; !test(); frame++)
        {
            if (frame > atMost * Second)
                throw new TimeoutException("The game never got there.");
            Step();
        }
    }

    /// <summary>What happens in the background gets its time, unless the clock is stepped.</summary>
    private void Step()
    {
        var begun = Stopwatch.GetTimestamp();
        Passing?.Invoke();
        Host.Frame();
        Passed?.Invoke();
        if (!Host.IsStepped && Time.RealDelta - Stopwatch.GetElapsedTime(begun).TotalSeconds is > 0 and var rest)
            Thread.Sleep(TimeSpan.FromSeconds(rest));
    }

    private static LocationDataContainer Find(LocationGroupType group, int level) =>
        LocationManager.Instance!.GetLocationContainer(group, level) ?? throw new WrongWord($"There is no level {level} in the group {group}.");
}
