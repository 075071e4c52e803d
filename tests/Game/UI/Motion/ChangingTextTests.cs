using Engine.Scenes;
using Korvath;

namespace Tests.UI.Motion;

public sealed class ChangingTextTests : HudFixture
{
    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(240)]
    public void A_text_turns_letter_by_letter_into_another_as_fast_at_every_frame_rate(int rate)
    {
        Show("""<text at="center" size="900x60"><AnimatedTextItemView charAnimationTime="0.25" charDelayTime="0.05" maxAnimationTime="4"/></text>""");
        var view = GameObject.FindFirst<AnimatedTextItemView>()!;
        view.UpdateView(new string('a', 30), showTransition: false);
        view.UpdateView(new string('b', 30), showTransition: true);
        Host.Run(0.4f, rate);
        Assert.InRange(view.bonusText.Content.Count(static letter => letter == 'b'), 10, 15);
        Host.Run(3, rate);
        Assert.Equal(new string('b', 30), view.bonusText.Content.TrimEnd());
    }

    [Fact]
    public void On_its_way_into_another_script_no_sign_is_shown_that_neither_text_has()
    {
        Show("""<text at="center" size="900x60"><AnimatedTextItemView/></text>""");
        var view = GameObject.FindFirst<AnimatedTextItemView>()!;
        view.UpdateView("    ", showTransition: false);
        view.UpdateView("攻撃→Ж", showTransition: true);
        for (var frame = 0; frame < 120; frame++)
        {
            Host.Run(1 / 60f);
            Assert.All(view.bonusText.Content, static letter => Assert.Contains(letter, " 攻撃→Ж"));
        }
        Assert.Equal("攻撃→Ж", view.bonusText.Content.TrimEnd());
    }
}
