using Engine.Input;
using Engine.Scenes;
using Korvath;

namespace Tests.Road;

/// <summary>The whole road of the first evening, as a player goes it: menu, hub, map, fight, home, and all again after the program's end.</summary>
public sealed class FirstFightTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("road").FullName;
    private int _money;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private static GameplayManager Game => GameplayManager.Instance!;

    private static int WavesPassed => Game.levelResultData.battleWavesPassed;

    [Fact]
    public void What_is_won_stays_won()
    {
        Session.Run(_folder, WinThreeWaves);
    }

    private async Task WinThreeWaves(Session session)
    {
        await Enter(session, "menu");
        await session.Keep("hub");
        _money = PlayerDataManager.Data.Money;
        await EnterLevel(session);
        await session.Keep("gate");
        await session.PlayUntil(static () => WavesPassed == 3, "three waves won");
        await session.Keep("checkpoint");
        await GoHome(session);
        await Claim(session);
    }

    private static async Task Enter(Session session, string? picture = null)
    {
        await session.Until(static () => UIManager.MainMenu is { playButton.IsUsable: true }, "the menu can be used");
        await Wait.RealSeconds(1);
        if (picture is not null)
            await session.Keep(picture);
        await session.Press(Key.Enter);
        await session.Until(static () => GameplayManager.Instance.Exists() && CharacterKeys.AreHeard, "he stands in the hub");
        await Wait.RealSeconds(1);
    }

    private static async Task EnterLevel(Session session)
    {
        await session.Press(Key.Enter);
        await session.Until(static () => UIManager.IsActiveWindow("LevelMapWindow"), "the level map opens");
        await Wait.RealSeconds(1.5f);
        await session.Keep("map");
        await session.Press(Key.Enter);
        await session.Until(static () => Game.mission.OrNone() is StoryMission && CharacterKeys.AreHeard, "he stands in the level");
        await Wait.RealSeconds(0.5f);
    }

    private static async Task GoHome(Session session)
    {
        session.Pilot.Goal = GameObject.FindFirst<LoadLevelTrigger>()!.Transform.Position;
        await session.PlayUntil(static () => Game.mission.OrNone() is BaseMission, "he walks home through the gate", atMost: 20);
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
        Assert.Equal(_money, PlayerDataManager.Data.Money);
    }
}
