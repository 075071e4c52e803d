using Korvath;

namespace Tests.UI.Menu;

/// <summary>The level loader waits for these tasks: each of them has to end.</summary>
public sealed class TeleportTests : MenuFixture
{
    private readonly List<Task> _tasks = [];

    public TeleportTests()
    {
        Start("WindowStage");
        Host.Content.Prefab("managers/Loading")!.Copy();
    }

    private static LoadingBarView Bar => LoadingBarView.Instance!;

    /// <summary>s: cover, d: cover for a death, h: clear in 1 s, 0: clear at once, b: a skipped film has left it black; a dot is half a second, x ends the view.
    /// Who skips a film wants to go on, and looked at the black for two seconds.</summary>
    [Theory]
    [InlineData("s.....h...", true)]
    [InlineData("d.....h...", true)]
    [InlineData("s.....0.", true)]
    [InlineData("bs..", false)]
    [InlineData("s.b..", false)]
    [InlineData("bs..h...", true)]
    [InlineData("s.h...", true)]
    [InlineData("s.....h.s.....", false)]
    [InlineData("s.....h.d.....h...", true)]
    [InlineData("s.....h.h...", true)]
    [InlineData("s.s.....", false)]
    [InlineData("s.x.", true)]
    [InlineData("s.....h.x.", true)]
    public void Every_effect_ends(string acts, bool isClear)
    {
        foreach (var act in acts)
            Do(act);
        Assert.All(_tasks, task => Assert.True(task.IsCompletedSuccessfully));
        if (LoadingBarView.Instance is { } bar)
            Assert.Equal(!isClear, bar.IsCovering);
    }

    private void Do(char act)
    {
        switch (act)
        {
            case '.':
                Run(0.5f);
                break;
            case 'b':
                Bar.StayBlack();
                break;
            case 'x':
                Engine.Scenes.Component.Destroy(Bar.GameObject);
                break;
            default:
                _tasks.Add(act is 's' or 'd' ? Bar.ShowTeleportation(alive: act == 's', playTeleportSound: false) : Bar.HideTeleportation(0, act == 'h' ? 1 : 0));
                break;
        }
    }
}
