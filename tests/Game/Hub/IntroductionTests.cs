using Engine.Scenes;
using Korvath;

namespace Tests.Hub;

public sealed class IntroductionTests : HudFixture
{
    [Fact]
    public void Two_question_marks_call_the_player_at_a_time_the_lowest_first()
    {
        var game = new GameObject("game").Copy().AddComponent<GameplayManager>();
        game.mission = game.GameObject.AddComponent<BaseMission>();
        new GameObject("marks").Copy().AddComponent<TutorialZoneManager>();
        AbstractTutorialZone[] zones = [Add<BankTutorialZone>(5), Add<WorkshopTutorialZone>(1), Add<SettingsTutorialZone>(1)];
        string Shown() => string.Concat(zones.Select(static zone => zone.IsFxVisible ? 'x' : '-'));

        Run(2);
        Assert.Equal("---", Shown()); // he doesn't know the first steps yet
        (PlayerDataManager.Data.Tutorial.MainTutorialCompleted, PlayerDataManager.Data.Tutorial.CarTutorialCompleted) = (true, true);
        Run(2);
        Assert.Equal("-xx", Shown());
        zones[1].SetZoneTriggered();
        Run(2);
        Assert.Equal("x-x", Shown());
    }

    private static T Add<T>(int priority) where T : AbstractTutorialZone, new()
    {
        var zone = new GameObject(typeof(T).Name).Copy().AddComponent<T>();
        zone.showPriority = priority;
        return zone;
    }
}
