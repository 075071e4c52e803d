using Engine.Input;
using Engine.Interface;
using Engine.Scenes;

namespace Tests.Interface;

public sealed class ControlTests : InterfaceFixture
{
    private readonly List<object> _heard = [];

    [Fact]
    public void A_slider_follows_the_finger_and_tells_of_every_change()
    {
        Show("""<slider name="it" at="center" size="200x40" from="0.2" to="3" value="1"/>""");
        var slider = Find("it").GameObject.GetComponent<Slider>()!;
        slider.Changed.Add(value => _heard.Add(MathF.Round(value, 2)));
        slider.Value = 1;
        slider.Value = 9;
        var pointer = Pointer.Create();
        pointer.Press(new Vector2(960, 575)); // no thumb hits it exactly
        pointer.Move(new Vector2(100, 900));
        slider.From = 0.5f;
        Assert.Equal([3f, 1.6f, 0.2f, 0.5f], _heard);
    }

    [Fact]
    public void Rows_are_made_from_their_pattern_and_used_again()
    {
        Show("""<column name="it"><Deck/><text name="cards" template="true">card</text><text name="last">last</text></column>""");
        var cards = Find("it").GameObject.GetComponent<Deck>()!.cards;
        cards.Show(3, static (card, i) => card.Content = $"{i}");
        var first = cards[0];
        cards.Show(2, static (card, i) => card.Content += i);
        cards.Add().Content = "new";
        cards.Remove(cards[1]);
        Host.Frame();
        Assert.Same(first, cards[0]);
        Assert.Equal(["card", "last", "00", "new"], Find("it").Children.Select(child => child.GameObject.GetComponent<Text>()!.Content));
        cards.Clear();
        Host.Frame();
        Assert.Equal(2, Find("it").Children.Count());
    }

    [Fact]
    public void A_dropdown_reports_only_changes_and_its_list_closes_on_a_choice_a_press_outside_or_escape()
    {
        Content.Add("prefabs/list.xml", """
            <panel size="200x300"><scroll at="fill" vertical="true"><column><button template="true" sprite="" size="200x50"/></column></scroll></panel>
            """);
        Show("""<dropdown name="it" at="center" size="200x50" list="list"/>""");
        var dropdown = Find("it").GameObject.GetComponent<Dropdown>()!;
        dropdown.Changed.Add(value => _heard.Add(value));
        dropdown.SetOptions(["LOW", "MID", "HIGH"]);
        dropdown.Value = 1;
        dropdown.SetOptions(["NIEDRIG", "MITTEL", "HOCH"]);
        Assert.Equal(1, dropdown.Value);

        Click(960, 540);
        Assert.True(dropdown.IsOpen);
        Click(960, 540 - 25 - 6 - 125); // the third row below
        Assert.Equal((false, 2), (dropdown.IsOpen, dropdown.Value));
        dropdown.Open();
        Click(100, 100);
        Assert.False(dropdown.IsOpen);

        dropdown.Open();
        var desk = Host.System<InputSystem>().CreateSource();
        desk.Press(Key.Escape);
        Host.Frame();
        Assert.False(dropdown.IsOpen || Keys.WasPressed(Key.Escape));
        dropdown.SetValueSilently(-1);
        Assert.Equal([1, 2], _heard);
    }

    [Fact]
    public void A_text_field_keeps_its_keys_from_the_game_ends_with_enter_or_by_leaving_it_and_forgets_with_escape()
    {
        Show("""<field name="it" at="center" size="300x60" limit="6">Bob</field>""");
        var field = Find("it").GameObject.GetComponent<TextField>()!;
        field.Ended.Add(_heard.Add);
        field.Focus();
        var desk = Host.System<InputSystem>().CreateSource();
        desk.Press(Key.W);
        desk.Type("by \t한국어");
        Host.Frame();
        Assert.Equal(("Bobby ", false), (field.Value, Keys.IsHeld(Key.W)));
        desk.Press(Key.Backspace);
        Host.Frame();
        desk.Press(Key.Home);
        desk.Type("A");
        Host.Frame();
        desk.Press(Key.Enter);
        Host.Frame();
        Assert.Equal((false, true), (field.IsFocused, Keys.IsHeld(Key.W)));

        field.Focus();
        desk.Press(Key.Backspace);
        Host.Frame();
        desk.Press(Key.Escape);
        Host.Frame();
        field.Focus();
        Click(100, 100);
        Assert.Equal(["BobbyA", "BobbyA", "BobbyA"], _heard);
    }

    [Fact]
    public void A_scroll_view_follows_the_finger_runs_on_and_stops_at_its_ends()
    {
        Show("""
            <scroll name="it" at="center" size="300x400" vertical="true"><column><box size="300x1000"/><button name="last" size="300x100" sprite=""/></column></scroll>
            """);
        var scroll = Find("it").GameObject.GetComponent<Scroll>()!;
        Find("last").GameObject.GetComponent<Button>()!.Clicked.Add(() => _heard.Add("click"));
        Assert.Equal(1, scroll.Share.Y);
        var pointer = Pointer.Create();
        Drag(pointer, 200);
        Assert.Equal(200, scroll.Place.Y, 0.5);
        pointer.Release();
        Host.Frame();
        Assert.InRange(scroll.Place.Y, 210, 260);
        Drag(pointer, 350);
        pointer.Release();
        for (var i = 0; i < 120; i++)
            Host.Frame();
        Assert.Equal(0, scroll.Share.Y, 0.001);

        scroll.Enabled = false;
        pointer.Press(Find("last"));
        pointer.Move(new Vector2(960, 300));
        pointer.Move(new Vector2(960, 390));
        pointer.Release();
        Assert.Equal(["click"], _heard);
        scroll.Share = new Vector2(0, 0.5f);
        Assert.Equal(350, scroll.Place.Y, 0.5);
    }

    [Fact]
    public void A_flick_within_one_long_frame_sets_a_list_in_motion()
    {
        Show("""<scroll name="it" at="center" size="300x400" vertical="true"><box size="300x3000"/></scroll>""");
        var pointer = Pointer.Create();
        pointer.Press(new Vector2(960, 400));
        Host.Frame();
        pointer.Move(new Vector2(960, 600));
        pointer.Release();
        Host.Run(3, 25);
        Assert.InRange(Find("it").GameObject.GetComponent<Scroll>()!.Place.Y, 700, 1000);
    }

    /// <summary>The table of a contest, while the player's row climbs.</summary>
    [Fact]
    public void The_wheel_moves_no_list_that_may_move_neither_way()
    {
        Show("""<scroll name="it" at="center" size="300x400" vertical="true"><box size="300x1000"/></scroll>""");
        var scroll = Find("it").GameObject.GetComponent<Scroll>()!;
        scroll.Vertical = false;
        var place = scroll.Place;
        ((IWheelReceiver)scroll).OnWheel(1);
        Host.Frame();
        Assert.Equal(place, scroll.Place);
    }

    private void Drag(Pointer pointer, float up)
    {
        pointer.Press(new Vector2(960, 360));
        for (var i = 1; i <= 5; i++)
        {
            pointer.Move(new Vector2(960, 360 + up * i / 5));
            Host.Frame();
        }
    }

    private void Click(float x, float y)
    {
        var pointer = Pointer.Create();
        pointer.Press(new Vector2(x, y));
        pointer.Release();
        Host.Frame();
    }

    private sealed class Deck : Component
    {
        public Rows<Text> cards = null!;
    }
}
