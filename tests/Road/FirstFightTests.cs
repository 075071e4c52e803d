using Engine.Input;
using Engine.Scenes;
using Korvath;

namespace Tests.Road;

/// <summary>The whole road of the first evening, as a player goes it: menu, hub, map, fight, home, and all again after the program's end.</summary>
public sealed class FirstFightTests : IDisposable
{
    private const int FirstCheckpoint = 3;
    private const int LastWave = 6;

    private readonly string _folder = Directory.CreateTempSubdirectory("road").FullName;
    private int _money;

    private static GameplayManager Game => GameplayManager.Instance!;

    private static int Balance => PlayerDataManager.Data.Money;

    private static int WavesPassed => Game.levelResultData.battleWavesPassed;

    private static int NextWave => ((StoryMission)Game.mission!).GetStartIndexWaveStoreMode();

    private static bool IsHome => Game.mission.OrNone() is BaseMission && !LocationLoadManager.IsLoading;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void What_is_won_stays_won()
    {
        Session.Run(_folder, WinThreeWaves);
        Session.Run(_folder, DieWithGains);
        Session.Run(_folder, WinLevel);
        Session.Run(_folder + "/killed", BePaidOnce);
        Session.Run(_folder + "/killed", FindAllAsItWas);
    }

    private async Task WinThreeWaves(Session session)
    {
        await EnterHub(session);
        _money = Balance;
        await session.Keep("hub");
        await EnterLevel(session);
        await session.Keep("gate");
        session.Watch("walker", () => IsNear(session, "WALKER"));
        session.Watch("runner", () => IsNear(session, "RUNNER"));
        await session.PlayUntil(static () => WavesPassed == FirstCheckpoint, "three waves won");
        await Wait.RealSeconds(1);
        await session.Keep("checkpoint");
        await GoHome(session);
        await Claim(session);
        await Leave(session);
    }

    private async Task DieWithGains(Session session)
    {
        await EnterHub(session);
        Assert.Equal(_money, Balance);
        PlayerDataManager.Data.Portals = 1;
        await EnterLevel(session);
        Assert.Equal(FirstCheckpoint + 1, NextWave);
        session.Watch("crowd", () => session.Pilot.InView.Count() > 3);
        await session.PlayUntil(static () => Game.levelResultData.battleMoneyEarned > 20, "something earned");
        session.Pilot.IsResigned = true;
        session.Watch("pain", static () => PlayerDataManager.Data.Health < 25);
        await session.PlayUntil(static () => UIManager.IsActiveWindow("DeathWindow"), "death", atMost: 90);
        await Wait.RealSeconds(2);
        await session.Keep("death");
        _money += Game.levelResultData.battleMoneyEarned;
        await session.Press(Key.Enter);
        await session.Until(static () => IsHome && CharacterKeys.AreHeard, "the portal brings him home");
        await Wait.RealSeconds(1);
        Assert.Equal((_money, 0, 100f), (Balance, PlayerDataManager.Data.Portals, PlayerDataManager.Data.Health));
        await Leave(session);
    }

    /// <summary>The program is killed while the result is open: what lies on the disk then is all that is left.</summary>
    private async Task WinLevel(Session session)
    {
        await EnterHub(session);
        Assert.Equal(_money, Balance);
        await EnterLevel(session);
        session.Watch("brute", () => IsNear(session, "BOSS_BRUTE"));
        await session.PlayUntil(static () => WavesPassed == LastWave - FirstCheckpoint, "the brute beaten", atMost: 180);
        await GoHome(session);
        _money += Game.levelResultData.battleMoneyEarned;
        await Session.PassOnEveryClock(2); // preferences are written by the real one
        Directory.CreateDirectory(_folder + "/killed");
        foreach (var file in Directory.GetFiles(_folder))
            if (Path.GetFileName(file) != "running")
                File.Copy(file, Path.Combine(_folder, "killed", Path.GetFileName(file)));
    }

    private async Task BePaidOnce(Session session)
    {
        await EnterHub(session);
        await Wait.RealSeconds(3);
        Assert.Equal(_money, Balance);
        await OpenMap(session);
        await session.Keep("unlocking");
        await Wait.RealSeconds(3);
        await session.Keep("unlocked");
        Assert.True(LocationManager.Instance!.GetLocationContainer(2)!.IsLevelOpened());
        await session.Press(Key.Escape);
        await Leave(session);
    }

    private async Task FindAllAsItWas(Session session)
    {
        await EnterHub(session);
        await Wait.RealSeconds(3);
        Assert.Equal(_money, Balance);
        Assert.True(LocationManager.Instance!.GetLocationContainer(2)!.IsLevelOpened());
    }

    private static async Task EnterHub(Session session)
    {
        await session.Until(static () => UIManager.MainMenu is { playButton.IsUsable: true }, "the menu can be used");
        await Wait.RealSeconds(4);
        await session.Keep("menu");
        await session.Press(Key.Enter);
        await session.Until(static () => GameplayManager.Instance.Exists() && CharacterKeys.AreHeard, "he stands in the hub");
        await Wait.RealSeconds(1);
    }

    private static async Task OpenMap(Session session)
    {
        await session.Press(Key.Enter);
        await session.Until(static () => UIManager.IsActiveWindow("LevelMapWindow"), "the level map opens");
        await Wait.RealSeconds(1.5f);
    }

    private static async Task EnterLevel(Session session)
    {
        await OpenMap(session);
        await session.Keep("map");
        await session.Press(Key.Enter);
        await session.Until(static () => Game.mission.OrNone() is StoryMission && CharacterKeys.AreHeard, "he stands in the level");
        await Wait.RealSeconds(3); // the portal around him fades
    }

    private static async Task GoHome(Session session)
    {
        session.Pilot.Goal = GameObject.FindFirst<LoadLevelTrigger>()!.Transform.Position;
        await session.PlayUntil(static () => IsHome, "he walks home through the gate", atMost: 20);
        session.Pilot.Goal = null;
        await session.Until(static () => UIManager.IsActiveWindow("ResultWindow"), "the result opens");
        await Wait.RealSeconds(6);
        await session.Keep("result");
    }

    private async Task Claim(Session session)
    {
        var gain = Game.levelResultData.battleMoneyEarned;
        Assert.True(gain > 0);
        await session.Press(Key.Enter);
        await session.Until(static () => !UIManager.IsActiveWindow("ResultWindow"), "the result is claimed");
        await Wait.RealSeconds(1);
        _money += gain;
        Assert.Equal(_money, Balance);
    }

    /// <summary>By the settings into the menu, and out.</summary>
    private static async Task Leave(Session session)
    {
        await session.Press(Key.Escape);
        await session.Until(static () => GameObject.FindFirst<SettingsWindow>() is not null, "the settings open");
        await Wait.RealSeconds(1);
        await session.Click(GameObject.FindFirst<SettingsWindow>()!.mainMenuButton.button);
        await session.Until(static () => UIManager.MainMenu is { exitButton.IsUsable: true }, "the menu comes back");
        await Wait.RealSeconds(4);
        await session.Click(UIManager.MainMenu!.exitButton);
        await session.Until(static () => Engine.Platform.Host.Current.IsQuitting, "the program ends");
    }

    private static bool IsNear(Session session, string kind) =>
        session.Pilot.InView.Any(unit => unit.unitData.name.StartsWith(kind, StringComparison.Ordinal) && Vector3.Distance(unit.Transform.Position, FP_Controller.Instance!.Transform.Position) < 5);
}
