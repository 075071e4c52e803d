using Engine.Scenes;
using Korvath;

namespace Tests.UI.Menu;

public sealed class LayoutTests : MenuFixture
{
    private static CustomControlsWindow Editor => GameObject.FindFirst<CustomControlsWindow>()!;

    /// <summary>A layout that the next start takes for broken would be lost as a whole.</summary>
    [Theory]
    [InlineData(false, 1080)]
    [InlineData(true, 1080)]
    [InlineData(false, 1440)] // a tablet
    public void Whatever_the_player_does_to_the_buttons_lasts(bool isLeftHanded, int screenHeight)
    {
        ScreenHeight = screenHeight;
        Open();
        if (isLeftHanded)
            Editor.leftRightHandSwitch.button.Click();
        Editor.additionalShootButtonSwitch.button.Click();
        foreach (var button in Editor.customizableButtons)
        {
            foreach (var corner in (ReadOnlySpan<Vector2>)[new(5, 5), new(1915, 5), new(1915, screenHeight - 5), new(5, screenHeight - 5)])
            {
                Drag(button, corner);
                Editor.sizeSlider.Value = Editor.sizeSlider.To;
                AssertOnScreen(button);
            }
            Editor.sizeSlider.Value = 110;
        }
        Editor.doneButton.Click();
        var layout = Stored();

        Start();
        Assert.Equal(layout, Stored());
        Assert.Equal((isLeftHanded, true), (Store.IsLeftHandControls.Value, Store.HasAdditionalShootButton.Value));
        Assert.All(Enumerable.Range(0, 7), id => Assert.Equal(Store.GetButtonPosition(id), ControlLayout.Find(id).anchoredPosition));
    }

    [Fact]
    public void Buttons_slide_around_each_other_and_the_others_stay()
    {
        Open();
        var (jump, zoom) = (Find(2), Find(4));
        var place = zoom.rectTransform.AnchoredPosition;
        Drag(jump, ScreenPlace(zoom) + new Vector2(0, 20));
        Assert.Equal(place, zoom.rectTransform.AnchoredPosition);
        Assert.InRange(Vector2.Distance(jump.rectTransform.AnchoredPosition, place), 149, 400);

        Editor.sizeSlider.Value = 260; // there is no room for that much
        Assert.InRange(jump.GetSize(), 160, 250);
        Assert.Equal(jump.GetSize(), Editor.sizeSlider.Value);
        Assert.InRange(Vector2.Distance(jump.rectTransform.AnchoredPosition, place), jump.GetSize() / 2 + 74, 400);
    }

    /// <summary>Those at the edge are shut in by the others, and by a fire button that may not be seen.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_button_comes_to_wherever_the_finger_finds_room(bool autoshoot)
    {
        Open(autoshoot);
        var room = new Vector2(1160, 560);
        foreach (var button in Editor.customizableButtons.FindAll(static button => button.GameObject.IsActive))
        {
            Drag(button, room);
            Assert.InRange(Vector2.Distance(ScreenPlace(button), room), 0, 5);
            button.Reset(rightHandDefaults: true);
        }
    }

    /// <summary>Each could be dragged to its empty place, and it came to lie upon that one.</summary>
    [Fact]
    public void A_second_fire_button_gives_way_to_whatever_has_taken_its_place()
    {
        Open();
        var second = Find(1);
        foreach (var id in (ReadOnlySpan<int>)[2, 3, 4, 5, 6])
        {
            var button = Find(id);
            Drag(button, ScreenPlace(second));
            Editor.additionalShootButtonSwitch.button.Click();
            var distance = Vector2.Distance(button.rectTransform.AnchoredPosition, second.rectTransform.AnchoredPosition);
            Assert.InRange(distance, (button.GetSize() + second.GetSize()) / 2 - 0.2f, 400);
            Assert.Equal(second.rectTransform.AnchoredPosition, Store.GetButtonPosition(1));
            Editor.resetButton.Click();
        }
    }

    /// <summary>A weapon that fires by itself needs no fire button, the next one does.</summary>
    [Fact]
    public void A_hidden_fire_button_keeps_its_room()
    {
        Open(autoshoot: true);
        Assert.False(Find(0).GameObject.IsActive);
        Drag(Find(6), ScreenPlace(Find(0)));
        Assert.InRange(Vector2.Distance(Find(6).rectTransform.AnchoredPosition, Find(0).rectTransform.AnchoredPosition), 179, 400);
    }

    [Fact]
    public void Sliders_that_are_filled_change_no_button()
    {
        Open();
        var before = Stored();
        Store.SetButtonSize(2, 400);
        for (var id = 6; id >= 2; id--)
            CustomizableButton.onButtonSelect.Raise(Find(id));
        Assert.Equal((260, 400), (Editor.sizeSlider.Value, Store.GetButtonSize(2)));

        Editor.leftRightHandSwitch.button.Click();
        Editor.resetButton.Click();
        Assert.Equal(before, Stored());
    }

    private static CustomizableButton Find(int id) => Editor.customizableButtons.Single(button => button.id == id);

    private static (Vector2, float, float)[] Stored() =>
        Enumerable.Range(0, 7).Select(id => (Store.GetButtonPosition(id), Store.GetButtonSize(id), Store.GetButtonOpacity(id))).ToArray();

    private static Vector2 ScreenPlace(CustomizableButton button) => button.rectTransform.AnchoredPosition + new Vector2(960, 0);

    private static void AssertOnScreen(CustomizableButton button)
    {
        var (place, radius) = (button.rectTransform.AnchoredPosition, button.rectTransform.Width / 2);
        Assert.InRange(place.X, radius - 960, 960 - radius);
        Assert.InRange(place.Y, radius + (button.id <= 5 ? 190 : 0), 1080 - radius);
    }

    private void Open(bool autoshoot = false)
    {
        Start();
        Store.autoshoot.Value = autoshoot;
        Device.Touch(1, Vector2.One); // it is there for fingers
        Run(0.05f);
        Device.Lift(1);
        UIManager.CustomControlsWindow();
        Run(0.1f);
    }

    private void Drag(CustomizableButton button, Vector2 to)
    {
        Device.Touch(1, ScreenPlace(button));
        Run(0.05f);
        Device.MoveFinger(1, to);
        Run(1.5f);
        Device.Lift(1);
        Run(0.05f);
    }
}
