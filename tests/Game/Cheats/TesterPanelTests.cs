using Korvath;

namespace Tests.Cheats;

public sealed class TesterPanelTests : HudFixture
{
    [Fact]
    public void A_reload_with_the_panel_open_leaves_nobody_waiting_for_it()
    {
        var closings = 0;
        CheatHUDWindow.onWindowClosed.Add(() => closings++);
        Open();
        Assert.True(CheatHUDWindow.IsActive);
        Host.Scenes.Load("NeutralGround");
        Run(2);
        Assert.False(CheatHUDWindow.IsActive);

        Open();
        Assert.True(UIManager.PressBack());
        Assert.False(CheatHUDWindow.IsActive);
        Assert.Equal(1, closings);
    }

    private void Open()
    {
        var panel = Host.Content.Prefab("ui/cheat_hud")!.Copy();
        Run(1);
        panel.GetComponentBelow<CheatHUDWindow>()!.openButton.Click();
    }
}
