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
}
