using Engine.Input;
using Korvath;

namespace Tests.Hub;

public sealed class AimLessonTests : HudFixture
{
    [Fact]
    public void Who_still_fires_when_it_comes_has_not_read_it()
    {
        var desk = Host.System<InputSystem>().CreateSource();
        Show("""<include part="hud/lessons"/>""");
        Run(2);
        var heard = 0;
        TutorialAimView.Instance!.onClick.Add(() => heard++);
        TutorialAimView.Instance.Show();
        foreach (var pause in (ReadOnlySpan<int>)[5, 40, 30])
        {
            Run(pause);
            desk.Press(Key.MouseLeft);
            Run(2);
            desk.Release(Key.MouseLeft);
        }
        Assert.Equal(1, heard);
    }
}
