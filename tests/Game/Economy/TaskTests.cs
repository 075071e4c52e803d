using Engine.Content;
using Engine.Scenes;
using Korvath;

namespace Tests.Economy;

public sealed class TaskTests : HudFixture
{
    private readonly TaskDisplayManager _tasks;

    public TaskTests()
    {
        Host.Scenes.Load("WindowStage");
        Run(30);
        _tasks = Show("""<include part="hud/tasks"/>""").GetComponentBelow<TaskDisplayManager>()!;
        _tasks.tasksListData = new TaskDisplayItemDataList();
    }

    private IEnumerable<string> Shown => _tasks.viewDonor.Select(static row => row.currentItem!.data.saveKey + (row.checkboxMarker.ActiveSelf ? " done" : ""));

    [Fact]
    public void The_most_pressing_tasks_show_and_of_equals_the_later_one_first()
    {
        Add("a", 1, TaskDisplayItemType.CompleteTutorial);
        Add("b", 5, TaskDisplayItemType.BuildTimeMachine);
        Add("c", 5, TaskDisplayItemType.GetLuckyWheelReward);
        new GameObject("machine").Copy().AddComponent<LuckyWheelOffer>().data = new LuckyWheelData { freeSpinsCount = 1 };
        Add("d", 3, TaskDisplayItemType.CompleteLevel).levelSerialNumber = 1;
        Add("e", 4, TaskDisplayItemType.CompleteLevel).levelSerialNumber = 2; // waits for the first
        Add("f", 6, TaskDisplayItemType.BuildCannon); // nobody knows the cannon yet
        var top = Add("g", 9, TaskDisplayItemType.FindSecretRoom);
        _tasks.UpdateViewFull();
        Assert.Equal(["g", "c", "b", "d"], Shown);
        top.showThisTaskOnly = true;
        _tasks.UpdateViewFull();
        Assert.Equal(["g"], Shown);
        _tasks.SetTaskCompleted(TaskDisplayItemType.FindSecretRoom);
        Assert.Equal(["g done"], Shown);
    }

    [Fact]
    public void A_task_that_is_done_keeps_its_mark_until_the_next_arrival()
    {
        Add("secret", 2, TaskDisplayItemType.FindSecretRoom);
        var game = GameplayManager.Instance!;
        game.mission = game.GameObject.AddComponent<BaseMission>();
        _tasks.UpdateViewFull();
        _tasks.SetTaskCompleted(TaskDisplayItemType.FindSecretRoom);
        _tasks.UpdateViewFull();
        Assert.Equal(["secret done"], Shown);
        game.mission = game.GameObject.AddComponent<FreeMission>();
        _tasks.UpdateViewFull();
        Assert.Empty(Shown);
        Assert.True(_tasks.noTasksScreen.ActiveSelf);
    }

    [Fact]
    public void Tasks_leave_the_view_to_a_fight_until_it_is_won()
    {
        var game = GameplayManager.Instance!;
        game.mission = game.GameObject.AddComponent<BaseMission>(); // ends no wave by itself
        game.mission.isWaveActive = true;
        game.OnWaveStarted.Raise();
        Run(120);
        Assert.Equal(1, _tasks.screenCG.Alpha);
        Run(70);
        Assert.Equal(0, _tasks.screenCG.Alpha, 0.01f);
        game.mission.isWaveActive = false;
        game.OnWaveFinished.Raise(true);
        Assert.Equal(1, _tasks.screenCG.Alpha);
    }

    [Theory]
    [InlineData(TaskDisplayItemType.BuildTimeMachine, false)]
    [InlineData(TaskDisplayItemType.CompleteLevel, true)]
    public void Tasks_come_back_after_a_wave_only_where_one_can_be_done(TaskDisplayItemType type, bool canBeDone)
    {
        Add("a", 1, type).levelSerialNumber = 1;
        var game = GameplayManager.Instance!;
        game.mission = game.GameObject.AddComponent<FreeMission>();
        (LocationManager.Instance!.currentLocationGroupType, game.currentLevelSerialNumber) = (LocationGroupType.Classic, 1);
        _tasks.UpdateViewFull();
        game.OnWaveFinished.Raise(true);
        Assert.Equal(canBeDone ? 1 : 0, _tasks.screenCG.Alpha);
    }

    [Fact]
    public void Tasks_change_to_a_language_that_is_chosen_while_they_show()
    {
        Add("a", 1, TaskDisplayItemType.FindSecretRoom);
        _tasks.UpdateViewFull();
        MultiLanguages.SetLanguage(3);
        Assert.Equal("Einbauen", _tasks.viewDonor.Single().taskText.Content);
    }

    private TaskDisplayItemData Add(string key, int priority, TaskDisplayItemType type)
    {
        var task = new TaskDisplayItemData { saveKey = key, priority = priority, type = type, localizationKey = "INSTALL" };
        _tasks.tasksListData.tasks.Add(task);
        return task;
    }
}
