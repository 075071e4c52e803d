using Engine.Input;
using Engine.Interface;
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
        var hint = TutorialAimView.Instance.hint!.GetComponent<Text>()!;
        foreach (var pause in (ReadOnlySpan<int>)[5, 40, 30])
        {
            Run(pause);
            desk.Press(Key.MouseLeft);
            Run(2);
            desk.Release(Key.MouseLeft);
            Assert.Equal(heard > 0, hint.Enabled); // it asked for a press that did nothing
        }
        Assert.Equal(1, heard);
    }
}
