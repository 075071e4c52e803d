using Engine.Input;
using Engine.Interface;
using Korvath;

namespace Tests.UI.Motion;

public sealed class CarouselTests : HudFixture
{
    private readonly List<string> _reports = [];
    private ScrollRectSnap _carousel = null!;

    private string Reports
    {
        get
        {
            var text = string.Join(" ", _reports);
            _reports.Clear();
            return text;
        }
    }

    [Fact]
    public void A_drag_brings_the_nearest_card_to_rest_in_the_centre()
    {
        Make(5);
        Run(30);
        Assert.Equal("0+", Reports);
        Drag(-550, 150);
        Run(120);
        Assert.Equal(1, Settled());
        Assert.EndsWith("1+", Reports);
        _carousel.GoToElement(3, forced: false);
        Run(200);
        Assert.Equal(3, Settled());
        Assert.EndsWith("3+", Reports);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(240)]
    public void A_fling_carries_on_over_as_many_cards_at_every_frame_rate(int rate)
    {
        Make(20);
        Run(10);
        Drag(-600, rate / 10, rate);
        Host.Run(4, rate);
        Assert.Equal(7, Settled());
    }

    [Fact]
    public void A_flick_within_one_long_frame_moves_the_row_on()
    {
        Make(20, start: 5);
        var device = Host.System<InputSystem>().CreateSource();
        device.Touch(1, new Vector2(960, 540));
        device.MoveFinger(1, new Vector2(800, 540));
        device.Lift(1);
        Host.Run(4, 25);
        Assert.InRange(Settled(), 7, 9);
    }

    [Theory]
    [InlineData(0, -150, 1)]
    [InlineData(0, 150, 0)]
    [InlineData(4, 150, 3)]
    [InlineData(4, -150, 4)]
    public void A_short_flick_leads_away_from_the_first_and_the_last_card_too(int start, float way, int end)
    {
        Make(5, start);
        Run(10);
        Drag(way, 9);
        Run(240);
        Assert.Equal(end, Settled());
    }

    /// <summary>A tap that stops it left it between two cards, with none chosen.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(20)]
    [InlineData(40)]
    public void A_running_row_comes_to_rest_at_the_card_that_was_asked_for(int frames)
    {
        Make(30);
        Run(10);
        Drag(-600, 5);
        Run(frames);
        var asked = _carousel.scrollingElements.MinBy(static card => MathF.Abs(card.Position.X - 960))!;
        _carousel.GoToElement(asked, forced: false);
        Run(240);
        Assert.Equal(_carousel.scrollingElements.IndexOf(asked), Settled());
        Assert.EndsWith($"{Settled()}+", Reports);
    }

    [Fact]
    public void A_forced_jump_reports_at_once_and_stays_within_the_cards()
    {
        Make(5, start: 4);
        _reports.Clear();
        _carousel.GoToElement(7, forced: true);
        Assert.Equal("4+", Reports);
        Run(30);
        Assert.Equal(4, Settled());
        _carousel.RemoveElementFromScroll(_carousel.GetElement(4)!, destroyGameobject: true);
        _carousel.RemoveElementFromScroll(_carousel.GetElement(3)!, destroyGameobject: true);
        Run(60);
        Assert.Equal(2, Settled());
        _carousel.ClearScroll(destroyGameobjects: true);
        Run(5);
        Assert.False(_carousel.CanScroll());
    }

    [Fact]
    public void A_card_that_is_asked_for_with_the_first_look_is_there_at_once()
    {
        Make(5);
        _carousel.GoToElement(3, forced: true);
        Run(1);
        Assert.Equal(3, Settled());
    }

    [Fact]
    public void Among_equally_near_cards_the_last_one_wins()
    {
        Make(4, start: 1);
        Run(30);
        _carousel.contentPanel.AnchoredPosition = new Vector2(-600, 0);
        _reports.Clear();
        Run(60);
        Assert.Equal(2, Settled());
    }

    [Fact]
    public void An_endless_row_brings_back_what_has_left_the_screen()
    {
        Make(6, start: 5, isEndless: true);
        Run(2);
        Assert.Equal(2400, _carousel.GetElement(0)!.AnchoredPosition.X);
        Run(60);
        Assert.Equal(5, Settled());
    }

    [Fact]
    public void A_mouse_moves_the_row_card_by_card()
    {
        Make(5);
        var mouse = Host.System<InputSystem>().CreateSource();
        Click(960 + 400);
        Assert.Equal(1, Settled());
        mouse.TurnWheel(-1);
        Run(2);
        mouse.TurnWheel(-1);
        Run(200);
        Assert.Equal(3, Settled());
        mouse.TurnWheel(0.5f);
        Run(2);
        mouse.TurnWheel(0.5f);
        Run(200);
        Assert.Equal(2, Settled());
        Click(960 - 200);
        Assert.Equal(2, Settled()); // between two cards

        void Click(float x)
        {
            mouse.PlaceMouse(new Vector2(x, 540));
            Run(1);
            mouse.Press(Key.MouseLeft);
            Run(2);
            mouse.Release(Key.MouseLeft);
            Run(200);
        }
    }

    private void Make(int cards, int start = 0, bool isEndless = false)
    {
        Show($"""
            <scroll at="center" size="1800x600" horizontal="true" move="free" inertia="false" bar="">
              <ScrollRectSnap lerpDistance="201" startElementId="{start}" endlessScrolling="{(isEndless ? "true" : "false")}"/>
              <box name="contentPanel" at="center" size="10x10"><image name="card" repeat="{cards}" at="center" size="300x400"/></box>
              <box name="center" at="center"/>
            </scroll>
            """);
        _carousel = Engine.Scenes.GameObject.FindFirst<ScrollRectSnap>()!;
        _carousel.onSelectionFocused.Add((card, isFocused) => _reports.Add($"{card}{(isFocused ? '+' : '-')}"));
        _carousel.AddElementListToScroll([.. _carousel.contentPanel.Children.Cast<RectTransform>()], overWrite: true);
    }

    private void Drag(float way, int frames, int rate = 60)
    {
        var finger = Pointer.Create();
        finger.Press(new Vector2(960, 540));
        for (var i = 1; i <= frames; i++)
        {
            finger.Move(new Vector2(960 + way * i / frames, 540));
            Host.Frame(1f / rate);
        }
        finger.Release();
    }

    /// <summary>The card that stands in the centre, within a unit.</summary>
    private int Settled()
    {
        var place = -_carousel.contentPanel.AnchoredPosition.X;
        for (var i = 0; i < _carousel.scrollingElements.Count; i++)
            if (Math.Abs(_carousel.scrollingElements[i].AnchoredPosition.X - place) < 1)
                return i;
        return -1;
    }
}
