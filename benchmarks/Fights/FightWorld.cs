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

    private readonly InputSource _device;

    public FightWorld(PilotSkill skill, int seed, bool isDrawn = false)
    {
        _ = typeof(GameplayManager).Assembly; // its classes must be known
        Host = new Host(new HostOptions { CommandLine = Veteran.Line, IsHeadless = !isDrawn, IsOffscreen = isDrawn, IsStepped = true, Seed = seed, ContentRoots = [Path.GetFullPath("content")] })
        {
            IsDrawing = false,
        };
        _device = Host.System<InputSystem>().CreateSource();
        Pilot = new Pilot(_device, skill, seed);
        var load = Host.Scenes.Load("GameScene");
        RunUntil(() => load.IsDone && IsHome, atMost: 10);
    }

    public Host Host { get; }

    public Pilot Pilot { get; }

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
        Pilot.Act();
        Host.Frame();
    }

    /// <summary>Lets windows open and weapons be built.</summary>
    public void Wait(float seconds = 0.25f)
    {
        for (var frame = 0; frame < FramesPerSecond * seconds; frame++)
            Host.Frame();
    }

    /// <summary>Answers the windows that follow a fight until he stands in the hub and nothing more comes.</summary>
    public void ComeHome()
    {
        var (frame, peace) = (0, 0);
        RunUntil(() =>
        {
            Answer(frame++ % FramesPerSecond < FramesPerSecond / 2);
            peace = IsHome && CharacterKeys.AreHeard ? peace + 1 : 0;
            return peace > 2 * FramesPerSecond;
        }, atMost: 90);
    }

    /// <summary>What he has won he takes, what he would lose he keeps as long as he has a portal, anything else he closes.</summary>
    private void Answer(bool isPressed)
    {
        var accepts = UIManager.IsActiveWindow("ResultWindow") || UIManager.IsActiveWindow("DeathWindow") && PlayerDataManager.Data.Portals > 0;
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
            Host.Frame();
        }
    }
}
