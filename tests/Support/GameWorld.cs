using Engine.Input;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests;

/// <summary>The whole game scene on a stepped clock, with the player in the hub.</summary>
public sealed class GameWorld : IDisposable
{
    private readonly string? _data;

    public GameWorld(string? data = null, string? content = null, int width = 1280, int height = 720)
    {
        _ = typeof(GameplayManager).Assembly; // its classes must be known
        _data = data;
        Host = new Host(new HostOptions
        {
            CommandLine = Veteran.Line,
            IsHeadless = true,
            IsStepped = true,
            Seed = 1,
            Width = width,
            Height = height,
            DataFolder = data,
            ContentRoots = [GameContent.Folder, GameContent.TestFolder, .. content is null ? (string[])[] : [content]],
        });
        Device = Host.System<InputSystem>().CreateSource();
        var load = Host.Scenes.Load("GameScene");
        RunUntil(() => load.IsDone && GameplayManager.Instance.OrNone()?.mission.OrNone() is BaseMission, atMost: 5);
    }

    public Host Host { get; }

    public InputSource Device { get; }

    public GameplayManager Game => GameplayManager.Instance!;

    public LocationLoadManager Loader => LocationLoadManager.Instance!;

    public SpawnManager Spawner => SpawnManager.Instance!;

    public PlayerHealthController Player => PlayerHealthController.Instance!;

    public void Dispose() => Host.Dispose();

    /// <summary>The program ends with this frame and without a word: the next start finds what was on the disk by then.</summary>
    public void Kill()
    {
        Host.Frame();
        var left = Directory.GetFiles(_data!, "preferences.json*").ToDictionary(static file => file, File.ReadAllBytes);
        Dispose();
        foreach (var (file, content) in left)
            File.WriteAllBytes(file, content);
    }

    public void Run(float seconds) => Host.Run(seconds);

    public float RunUntil(Func<bool> test, float atMost) => Host.RunUntil(test, atMost);

    public void EnterLevel(int serialNumber = 1)
    {
        Loader.LoadLevel(showExitCutscene: false, serialNumber, offsetTime: 2);
        Arrive();
    }

    public void GoHome()
    {
        _ = Loader.LoadBase(showExitCutscene: true, offsetTime: 2, playTeleportSound: true);
        Arrive();
    }

    /// <summary>He has seen the level's film often enough.</summary>
    public void Arrive()
    {
        RunUntil(() => !Loader.IsBusy, atMost: 10);
        Run(0.5f);
        CinematicCutscenePlayer.Instance!.SkipCutscene();
        Run(0.2f);
    }

    public void WinWave()
    {
        AwaitWave();
        Spawner.KillAll();
        AwaitWaveEnd();
    }

    public void AwaitWave()
    {
        RunUntil(() => Game.mission!.isWaveActive, atMost: 40);
        RunUntil(() => Spawner.waveActive.HasUnits, atMost: 2);
        Run(0.5f);
    }

    public void AwaitWaveEnd() => RunUntil(() => !Game.mission!.isWaveActive, atMost: 4);
}
