using System.Diagnostics;
using System.Numerics;
using Engine.Input;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>The game with a pilot, from his first start on.</summary>
internal sealed class FightWorld : IDisposable
{
    private const int FramesPerSecond = 60;
    private const float LongestLesson = 420;

    /// <summary>Frames without a step after which something stands in his way.</summary>
    private const int Doubt = 8 * FramesPerSecond;

    /// <summary>He opens these to get what is in them.</summary>
    private static readonly string[] Gifts = ["DailyRewardWindow", "RewardWindow", "DailyResultWindow", "TournamentResultWindow", "BattlePassRewardWindow"];

    private readonly InputSource _device;
    private readonly Newcomer? _newcomer;
    private bool _wasLed;

    /// <param name="isNew">Nobody has explained anything to him yet.</param>
    public FightWorld(PilotSkill skill, int seed, bool isDrawn = false, bool isNew = false, bool isStepped = true, string? data = null)
    {
        _ = typeof(GameplayManager).Assembly; // its classes must be known
        Host = new Host(new HostOptions { CommandLine = isNew ? Engine.Platform.Launch.CommandLine.Empty : Veteran.Line, IsHeadless = !isDrawn, IsOffscreen = isDrawn, IsStepped = isStepped, Seed = seed, DataFolder = data, ContentRoots = [Path.GetFullPath("content")] })
        {
            IsDrawing = false,
        };
        _device = Host.System<InputSystem>().CreateSource();
        _newcomer = isNew ? new Newcomer(_device, skill, seed) { Surprise = 5 } : null;
        Pilot = _newcomer?.Pilot ?? new Pilot(_device, skill, seed);
        var load = Host.Scenes.Load("GameScene");
        RunUntil(() => load.IsDone && (isNew ? GameplayManager.Instance.Exists() : IsHome), atMost: 10);
    }

    public Host Host { get; }

    public Pilot Pilot { get; }

    /// <summary>After each frame.</summary>
    public Action? Passed { get; set; }

    public static bool IsHome => GameplayManager.Instance.OrNone()?.mission.OrNone() is BaseMission && !LocationLoadManager.IsLoading;

    public void Dispose() => Host.Dispose();

    /// <summary>In which group of the map he plays; the way home leads back to the first.</summary>
    public LocationGroupType Group { get; set; }

    /// <summary>From the hub into a level.</summary>
    public void Enter(int level)
    {
        LocationManager.Instance!.currentLocationGroupType = Group;
        var loader = LocationLoadManager.Instance!;
        loader.LoadLevel(showExitCutscene: false, level, offsetTime: 0);
        Arrive();
    }

    public void Arrive() => RunUntil(static () => !LocationLoadManager.Instance!.IsBusy, atMost: 20);

    /// <summary>A frame in which the pilot plays.</summary>
    public void Frame()
    {
        if (!Follow(Newcomer.IsAsked))
            Pilot.Act();
        Step();
    }

    /// <summary>The way of a new player up to the end of his first visit in a level.</summary>
    public void LearnToWalk(float atMost) => RunUntil(() =>
    {
        Follow(isLed: true);
        return TutorialManager.isMainTutorialPart2Completed;
    }, atMost);

    /// <summary>Lets a newcomer be led as long as somebody does.</summary>
    public void Learn()
    {
        if (_newcomer is null)
            return;
        Wait(3);
        RunUntil(() => !Follow(Newcomer.IsLed), LongestLesson);
    }

    public void Press(Key key, float pause = 0.5f)
    {
        Hold(key, true);
        Wait(0.1f);
        Hold(key, false);
        Wait(pause);
    }

    /// <summary>Lets windows open and weapons be built.</summary>
    public void Wait(float seconds = 0.25f)
    {
        for (var frame = 0; frame < FramesPerSecond * seconds; frame++)
            Step();
    }

    /// <summary>Answers the windows that follow a fight until he stands in the hub and nothing more comes.</summary>
    public void ComeHome()
    {
        var (frame, peace, last) = (0, 0, Vector3.Zero);
        RunUntil(() =>
        {
            var isLed = Follow(Newcomer.IsLed);
            Answer(!isLed && frame % FramesPerSecond < FramesPerSecond / 2);
            if (frame++ % Doubt == 0)
                last = PassDoor(isLed, last);
            peace = IsHome && CharacterKeys.AreHeard && !isLed ? peace + 1 : 0;
            return peace > 2 * FramesPerSecond;
        }, atMost: _newcomer is null ? 90 : LongestLesson);
    }

    /// <summary>His map of the hub knows no doors: where he gets no further he is set down at the place to which he is led.</summary>
    private static Vector3 PassDoor(bool isLed, Vector3 last)
    {
        var player = FP_Controller.Instance!.Transform;
        if (isLed && CharacterKeys.AreHeard && Vector3.Distance(player.Position, last) < 1 && OffScreenIndicator.Instance.OrNone()?.Targets.FirstOrDefault() is { } goal)
            player.Position = goal.Position with { Y = 1.1f };
        return player.Position;
    }

    /// <summary>What he has won he takes, what he would lose he keeps as long as he has a portal, anything else he closes.</summary>
    private void Answer(bool isPressed)
    {
        var accepts = UIManager.IsActiveWindow("ResultWindow") || _newcomer is not null && Gifts.Any(UIManager.IsActiveWindow) || UIManager.IsActiveWindow("DeathWindow") && PlayerDataManager.Data.Portals > 0;
        Hold(Key.Enter, isPressed && accepts);
        Hold(Key.Escape, isPressed && !accepts && AbstractDialog.all.Count > 0);
    }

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
            if (frame > atMost * FramesPerSecond)
                throw new TimeoutException("The game never got there.");
            Step();
        }
    }

    /// <summary>What happens in the background gets its time, unless the clock is stepped.</summary>
    private void Step()
    {
        var begun = Stopwatch.GetTimestamp();
        Host.Frame();
        Passed?.Invoke();
        if (!Host.IsStepped && Time.SteppedFrame - Stopwatch.GetElapsedTime(begun).TotalSeconds is > 0 and var rest)
            Thread.Sleep(TimeSpan.FromSeconds(rest));
    }

    /// <summary>Does what the screen asks of a newcomer, and lets go of the keys when it is done.</summary>
    private bool Follow(bool isLed)
    {
        if (_newcomer is null)
            return false;
        if (isLed)
            _newcomer.Act();
        else if (_wasLed)
            _newcomer.LetGo();
        return _wasLed = isLed;
    }
}
