using Engine.Interface;
using Korvath;

namespace Tests.UI.Hud;

public sealed class MessageTests : HudFixture
{
    private const string Column = """<include part="hud/message_types"/><include part="hud/messages"/>""";

    private readonly MessageViewManager _messages;

    public MessageTests()
    {
        Show(Column);
        _messages = MessageViewManager.Instance!;
    }

    private string Shown => string.Join(", ", _messages.notifications.Select(view => view.message.Content.Trim()));

    [Fact]
    public void Three_messages_show_at_once_and_the_others_wait()
    {
        foreach (var name in "ABCDE")
            HudMessages.ShowAmmoNotification(1, $"{name}");
        Run(1);
        Assert.Equal("+ 1 A", Shown);
        Run(60);
        Assert.Equal("+ 1 A, + 1 B, + 1 C", Shown);
        Run(90); // the first have had their two seconds and faded
        Assert.Equal("+ 1 D, + 1 E", Shown);
        Run(150);
        Assert.Equal("", Shown);
    }

    [Fact]
    public void What_lies_beside_a_boss_is_told_in_one_sum_of_each_kind()
    {
        for (var i = 0; i < 5; i++)
        {
            HudMessages.ShowDetailNotification(1);
            HudMessages.ShowMoneyNotification(40);
            HudMessages.ShowAmmoNotification(10, i < 4 ? "rifle" : "shotgun");
        }
        Run(200);
        Assert.Equal("+ 10 shotgun", Shown);
        Run(150);
        Assert.Equal("", Shown);
    }

    [Fact]
    public void A_piece_of_a_skin_tells_its_worth_in_stars()
    {
        _messages.ShowNotification(GameMessageType.CollectSkin, GameMessageGroup.Common, 1, static () => "Ember", skinGrade: 3);
        _messages.ShowNotification(GameMessageType.CollectDetail, GameMessageGroup.Common, 1);
        Run(5);
        Assert.Equal([3, 0], _messages.notifications.Select(static view => view.skinGradeView.stars.Count(static star => star.IsActive)));
    }

    [Theory]
    [InlineData("I1 I2 C1 I3", "I1 I3 I2 C1")]
    [InlineData("C1 C2 I1", "C1 C2 I1")]
    [InlineData("I1 C1 I2", "I1 I2 C1")]
    public void An_important_message_overtakes_behind_the_first_important_one(string asked, string expected)
    {
        _messages.notificationsMaxCount = 4;
        foreach (var name in asked.Split(' '))
            _messages.AddMessage(new() { type = GameMessageType.Message, group = name[0] == 'I' ? GameMessageGroup.Important : GameMessageGroup.Common, words = () => name });
        Run(5);
        Assert.Equal(expected.Replace(" ", ", "), Shown);
    }

    [Fact]
    public void The_task_stands_on_top_until_it_is_taken_away()
    {
        HudMessages.ShowFreeModeWaveEndedNotification();
        HudMessages.ShowMoneyNotification(1250);
        Run(2);
        HudMessages.ShowCustomTask(static () => "old");
        HudMessages.ShowReturnToBaseNotification();
        Assert.EndsWith("+ 1,250, Go back to base", Shown);
        Assert.Same(_messages.gainsRoot, _messages.notifications[1].Transform.Parent);
        Assert.True(_messages.notifications[2].Transform.SiblingIndex < _messages.notifications[0].Transform.SiblingIndex);
        Run(300);
        Assert.Equal("Go back to base", Shown);
        MultiLanguages.SetLanguage(Array.IndexOf(MultiLanguages.GetLanguages(), "Deutsch"));
        Assert.Equal("Zurück zur Basis", Shown);
        HudMessages.HideTutorialTask();
        Assert.Equal("", Shown);

        _messages.ShowCustomTaskMessage(static () => "PRACTICE IS OVER", showTime: 1);
        Run(120);
        Assert.Empty(_messages.notifications); // its empty line pushed the next message down
    }

    [Fact]
    public void A_long_message_wraps_and_pushes_the_next_one_down()
    {
        _messages.AddMessage(new() { type = GameMessageType.Message, words = static () => string.Join(" ", Enumerable.Repeat("letters", 25)) });
        _messages.ShowNotification(GameMessageType.FreeModeWaveEnded, GameMessageGroup.Common, 0);
        Run(3);
        var (upper, lower) = (_messages.notifications[0].substrate.Rect.GetWorldCorners(), _messages.notifications[1].substrate.Rect.GetWorldCorners());
        var size = _messages.notifications[0].substrate.Rect.Size;
        Assert.InRange(size.X, 600, 760);
        Assert.InRange(size.Y, 70, 160);
        Assert.True(lower[2].Y < upper[0].Y);
    }

    [Fact]
    public void A_long_message_stays_until_it_has_been_read()
    {
        MultiLanguages.SetLanguage(Array.IndexOf(MultiLanguages.GetLanguages(), "Fran\u00E7ais"));
        HudMessages.ShowBattleStartNotification();
        HudMessages.ShowStoryModeCheckpointWaveEndedNotification();
        Run(240);
        Assert.Equal("Sauvegard", Shown[..9]);
        Run(90);
        Assert.Equal("", Shown);
        HudMessages.ShowTournamentRoguelike("12", Vector4.One, "3 j 4 h"); // its colour isn't read
        Run(265);
        Assert.Equal("", Shown);
    }

    [Fact]
    public void Every_type_has_its_look_and_only_the_task_may_stay()
    {
        Assert.Equal(Enum.GetValues<GameMessageType>(), _messages.paramsList.Select(entry => entry.type));
        Assert.Equal([GameMessageType.TaskMessage], _messages.paramsList.Where(entry => entry.showTime <= 0).Select(entry => entry.type));
    }
}
