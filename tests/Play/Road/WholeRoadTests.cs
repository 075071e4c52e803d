using Engine.Input;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Tests.Road;

/// <summary>A new player's way through everything that the game has, from an empty folder to its second start.</summary>
public sealed class WholeRoadTests : IDisposable
{
    private const int Wheels = 1;
    private const int IceCave = 3;

    private readonly string _folder = Directory.CreateTempSubdirectory("whole").FullName;
    private string _owned = "";

    private static GameplayManager Game => GameplayManager.Instance!;

    private static SaveData Record => PlayerDataManager.Data;

    private static bool IsHome => Homecoming.IsHome;

    private static RoguelikeMission? Place => Game.mission.OrNone() as RoguelikeMission;

    /// <summary>What nobody may lose.</summary>
    private static string Owned => $"{Record.Money} money, {Record.Details} gears, {Record.RoguelikeData.RCoin} coins, {Record.RoguelikeData.Tickets} tickets, record {Record.RoguelikeData.Record}, pass {Record.BattlePass.Level}:{Record.BattlePass.Experience}, "
        + $"weapons {string.Join(' ', Enumerable.Range(1, 7).Select(static slot => Record.Items.GetItemFromSlot(slot)))}, wheels {CarBuildManager.Instance!.IsDetailShown(Wheels)}, day {DailyMissionManager.Instance!.IsDailyMissionPassed(0)}";

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_new_player_sees_the_whole_game_and_finds_it_again()
    {
        Session.Run(_folder, [], SeeEverything, isNew: true);
        Session.Run(_folder, [], FindEverything, isNew: true);
    }

    private async Task SeeEverything(Session session)
    {
        await session.Begin();
        await LearnToWalk(session);
        await BuildWheels(session);
        PlayerHealthController.Instance!.GetComponent<Damageable>()!.OnDamageRequest.RemoveAll(); // how hard the fights are is tried elsewhere
        await WinFarm(session);
        await Explore(session);
        await PlayLevelOfTheDay(session);
        _owned = Owned;
        await session.Leave();
    }

    private async Task FindEverything(Session session)
    {
        await session.Begin();
        await session.Until(static () => IsHome, "the hub is there");
        Assert.Equal(_owned, Owned); // before the gift of the day
        await session.FollowUntil(static () => CharacterKeys.AreHeard, "he stands in the hub");
    }

    /// <summary>Out of the overrun base, to his first weapon and through the farm.</summary>
    private static async Task LearnToWalk(Session session)
    {
        await session.FollowUntil(static () => TutorialManager.Instance.OrNone()?.IsActiveNow<PrologueTutorial>() == true && Unit.all.Exists(static unit => unit.unitState.active), "they come");
        await session.Keep("new_prologue");
        await session.FollowUntil(static () => Record.Tutorial.PrologueTutorialCompleted && IsHome, "he escapes");
        await session.FollowUntil(static () => WeaponItemsManager.Instance!.GetCurrentWeaponItem() is { } weapon && !weapon.weaponData.isMeleeWeapon, "he buys a pistol");
        await session.Keep("new_pistol");
        await session.FollowUntil(static () => Game.mission.OrNone() is StoryMission { isWaveActive: true }, "he fights on the farm");
        await session.FollowUntil(static () => UIManager.IsActiveWindow("ResultWindow"), "he comes home with a result");
    }

    private static async Task BuildWheels(Session session)
    {
        await session.ComeHome();
        Assert.True(CarBuildManager.Instance!.IsDetailShown(Wheels));
        Session.Stand(CarDetailsContainer.Instance!.Transform.Position + new Vector3(-3.4f, 0, 3.4f));
        await Wait.RealSeconds(1);
        await session.Keep("new_wheels");
    }

    /// <summary>Whoever has won it may go through the ring.</summary>
    private static async Task WinFarm(Session session)
    {
        await session.Press(Key.Enter);
        await session.Until(static () => UIManager.IsActiveWindow("LevelMapWindow"), "the level map opens");
        await Wait.RealSeconds(1.5f);
        await session.Press(Key.Enter);
        await session.Until(static () => Game.mission.OrNone() is StoryMission && CharacterKeys.AreHeard, "he stands on the farm again");
        await session.PlayUntil(static () => !LocationManager.Instance!.IsStoryModeWaves(LocationGroupType.Classic, 1), "the farm is his", atMost: 240);
        await GoHome(session, "ResultWindow", "new_farm_won");
    }

    private static async Task GoHome(Session session, string result, string picture)
    {
        session.Pilot.Goal = GameObject.FindFirst<LoadLevelTrigger>()!.Transform.Position;
        await session.PlayUntil(() => UIManager.IsActiveWindow(result), "he walks home through the gate");
        session.Pilot.Goal = null;
        await Wait.RealSeconds(4);
        await session.Keep(picture);
        await session.ComeHome();
    }

    /// <summary>A place, a choice, and his death in the next one.</summary>
    private static async Task Explore(Session session)
    {
        Session.Stand(RoguelikeDoorTrigger.Instance!.Transform.Position);
        await session.FollowUntil(static () => UIManager.IsActiveWindow("RoguelikeModeWindow") && !Newcomer.IsLed, "the ring leads into the hall of runs");
        await Wait.RealSeconds(1); // the hall hears no key that was meant for the window before it
        await session.Keep("new_hall");
        await session.Press(Key.Enter);
        await session.FollowUntil(static () => Place is { IsWaveEnded: true }, "he wins the first place");
        await session.Until(static () => TutorialManager.isRoguelikePortalsTutorialCompleted, "he learns what its rings are for");
        var ring = GameObject.FindFirst<LoadLevelRoguelikeTrigger>()!.Transform;
        var front = ring.Position - ring.Forward * 2;
        session.Pilot.Goal = front;
        await session.PlayUntil(() => Vector3.Distance(FP_Controller.Instance!.Transform.Position, front) < 1, "he stands before the ring that leads on");
        session.Pilot.Goal = ring.Position;
        await session.PlayUntil(static () => UIManager.IsActiveWindow("SelectionBonusWindow"), "he may choose a perk");
        session.Pilot.Goal = null;
        await Wait.RealSeconds(1);
        await session.Keep("new_choice");
        await session.Press(Key.Digit2);
        await session.FollowUntil(static () => RoguelikeManager.Mission is { Number: 1 } && Place is { IsWaveEnded: false }, "he stands in the next place");
        PlayerHealthController.Instance!.SetHealth(0);
        await session.ComeHome();
        Assert.True(Record.RoguelikeData.Record > 0);
    }

    private static async Task PlayLevelOfTheDay(Session session)
    {
        Record.Locations.SetStoryWavesOnLevels(LocationGroupType.Classic, IceCave - 1, 99); // these levels open with the ice cave
        LocationManager.Instance!.InitWavesData();
        Session.Stand(GameModeTrigger.Instance!.Transform.Position);
        FP_Controller.Instance!.Transform.Rotation = GameModeTrigger.Instance.Transform.Rotation;
        await session.FollowUntil(static () => GameModeWindow.Instance.Exists(), "the crooked portal shows its levels");
        await Wait.RealSeconds(1);
        await session.Keep("new_day");
        await session.Press(Key.Q);
        await session.Until(static () => !IsHome && !LocationLoadManager.IsLoading && CharacterKeys.AreHeard, "he stands in the level of the day");
        await session.Press(Key.N); // the gate behind him stands open until they come
        await session.Until(static () => Unit.all.Exists(static unit => unit.unitState.active), "they come"); // or he may stroll home through it
        await session.PlayUntil(static () => Game.levelResultData.battleWavesPassed > 0, "he wins it", atMost: 240);
        await GoHome(session, "DailyResultWindow", "new_prizes");
    }
}
