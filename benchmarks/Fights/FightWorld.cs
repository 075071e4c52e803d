using Engine.Input;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>The game with a pilot, who begins in the hub.</summary>
internal sealed class FightWorld : IDisposable
{
    public FightWorld(PilotSkill skill, int seed, bool isDrawn = false)
    {
        _ = typeof(GameplayManager).Assembly; // its classes must be known
        Host = new Host(new HostOptions { IsHeadless = !isDrawn, IsOffscreen = isDrawn, IsStepped = true, Seed = seed, ContentRoots = [Path.GetFullPath("content")] })
        {
            IsDrawing = false,
        };
        Pilot = new Pilot(Host.System<InputSystem>().CreateSource(), skill, seed);
        var load = Host.Scenes.Load("GameScene");
        RunUntil(() => load.IsDone && GameplayManager.Instance.OrNone()?.mission.OrNone() is BaseMission, atMost: 10);
    }

    public Host Host { get; }

    public Pilot Pilot { get; }

    public void Dispose() => Host.Dispose();

    public void Enter(int level)
    {
        var loader = LocationLoadManager.Instance!;
        loader.LoadLevel(showExitCutscene: false, level, offsetTime: 0);
        RunUntil(() => !loader.IsBusy, atMost: 20);
    }

    /// <summary>A frame in which the pilot plays.</summary>
    public void Frame()
    {
        Pilot.Act();
        Host.Frame();
    }

    private void RunUntil(Func<bool> test, float atMost)
    {
        for (var frame = 0; !test(); frame++)
        {
            if (frame > atMost * 60)
                throw new TimeoutException("The level never began.");
            Host.Frame();
        }
    }
}
