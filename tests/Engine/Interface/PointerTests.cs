using Engine.Input;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;

namespace Tests.Interface;

public sealed class PointerTests : InterfaceFixture
{
    private static readonly List<string> Heard = [];

    public PointerTests() => Heard.Clear();

    // All elements cover the middle of the screen. The pointer presses there, moves by the given ways, and lets go.
    [Theory]
    [InlineData("<panel name='back'><PointerEar/></panel><panel name='front'><PointerEar/></panel>", "", "front press, front release, front click")]
    [InlineData("<panel name='back'><PointerEar/></panel><image name='front'><PointerEar/></image>", "", "back press, back release, back click")]
    [InlineData("<panel name='back'><PointerEar/></panel><clip at='top-left' size='50x50'><panel name='front' scale='99'><PointerEar/></panel></clip>", "", "back press, back release, back click")]
    [InlineData("<panel name='back'><PointerEar/></panel><panel name='front' alpha='0'><PointerEar/></panel>", "", "back press, back release, back click")]
    [InlineData("<panel name='back'><PointerEar/></panel><panel name='front' interactable='false'><PointerEar/></panel>", "", "")]
    [InlineData("<panel name='back'><PointerEar/></panel><box blocksTouches='false'><panel name='front'><PointerEar/></panel></box>", "", "back press, back release, back click")]
    [InlineData("<panel name='back'><PointerEar/></panel><panel name='front' scale='-1 1 1'><PointerEar/><Half/></panel>", "", "back press, back release, back click")]
    [InlineData("<panel name='card'><PointerEar drags='true'/><panel name='button'><PointerEar/></panel></panel>", "8 0", "button press, button release, button click")]
    [InlineData("<panel name='card'><PointerEar drags='true'/><panel name='button'><PointerEar/></panel></panel>", "20 0", "button press, card begin, card drag, button release, card end")]
    [InlineData("<panel name='fire' dragFrom='0'><PointerEar drags='true'/></panel>", "3 0, 30 0", "fire press, fire begin, fire drag, fire drag, fire release, fire end, fire click")]
    [InlineData("<panel name='fire' dragFrom='0'><PointerEar drags='true'/></panel>", "900 0", "fire press, fire begin, fire drag, fire release, fire end")]
    [InlineData("<panel name='one'><PointerEar closes='true'/></panel>", "", "one press, one release cancelled")]
    public void Events_go_to_the_nearest_receiver(string elements, string ways, string heard)
    {
        Show(elements.Replace(" name=", " size='200x200' name=").Replace('\'', '"'));
        var pointer = Pointer.Create();
        var at = new Vector2(960, 540);
        pointer.Press(at);
        foreach (var way in ways.Split(", ", StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = way.Split(' ');
            pointer.Move(at += new Vector2(float.Parse(parts[0]), float.Parse(parts[1])));
        }
        Host.Frame();
        pointer.Release();
        Assert.Equal(heard, string.Join(", ", Heard));
    }

    [Fact]
    public void Each_finger_is_its_own_and_a_lost_focus_is_a_release_without_a_click()
    {
        Show("""
            <panel name="left" at="left" size="200x200"><PointerEar/></panel><panel name="right" at="right" size="200x200"><PointerEar/></panel>
            """);
        var source = Host.System<InputSystem>().CreateSource();
        source.Touch(7, new Vector2(50, 540));
        source.Touch(8, new Vector2(1900, 540));
        Host.Frame();
        source.Lift(8);
        Host.Frame();
        source.LetGo();
        source.PlaceMouse(new Vector2(60, 540));
        Host.Frame();
        source.Press(Key.MouseLeft);
        Host.Frame();
        source.LetGo();
        Host.Frame();
        Assert.Equal("left press, right press, right release, right click, left release cancelled, left press, left release cancelled", string.Join(", ", Heard));
    }

    [Fact]
    public void A_button_hears_no_click_that_begins_or_ends_while_it_is_unusable()
    {
        Show("""<button name="buy" sprite="" size="200x200"/><button name="other" at="top" sprite="" size="200x200"/>""");
        var (buy, other) = (Find("buy").GameObject.GetComponent<Button>()!, Find("other").GameObject.GetComponent<Button>()!);
        var bought = 0;
        buy.Clicked.Add(() => other.Interactable = false);
        other.Clicked.Add(() => bought++);
        other.Click();
        var source = Host.System<InputSystem>().CreateSource();
        source.Touch(1, new Vector2(960, 540));
        source.Touch(2, new Vector2(960, 1060));
        Host.Frame();
        source.Lift(1);
        source.Lift(2);
        Host.Frame();
        source.Touch(3, new Vector2(960, 1060));
        Host.Frame();
        other.Interactable = true;
        source.Lift(3);
        Host.Frame();
        Assert.Equal(1, bought);
    }

    [Fact]
    public void Entries_made_by_code_come_and_go_inside_the_event()
    {
        Show("""<panel name="stick" size="200x200"/>""");
        var entries = Find("stick").GameObject.AddComponent<PointerEntries>();
        entries.Press.Add(_ =>
        {
            entries.RemoveAll();
            entries.Release.Add(_ => Heard.Add("second"));
        });
        entries.Release.Add(_ => Heard.Add("first"));
        var pointer = Pointer.Create();
        pointer.Press(Find("stick"));
        pointer.Release();
        Assert.Equal("second", string.Join(", ", Heard));
    }

    private sealed class PointerEar : Component, IPressReceiver, IReleaseReceiver, IClickReceiver
    {
        public bool drags;
        public bool closes;

        public void OnPointerPress(PointerEvent pointer)
        {
            Heard.Add($"{Name} press");
            if (closes)
                Destroy(GameObject);
        }

        public void OnPointerRelease(PointerEvent pointer) => Heard.Add(pointer.IsCancelled ? $"{Name} release cancelled" : $"{Name} release");

        public void OnPointerClick(PointerEvent pointer) => Heard.Add($"{Name} click");

        protected override void OnCreated()
        {
            if (drags)
                GameObject.AddComponent<DragEar>();
        }
    }

    private sealed class DragEar : Component, IBeginDragReceiver, IDragReceiver, IEndDragReceiver
    {
        public void OnBeginDrag(PointerEvent pointer) => Heard.Add($"{Name} begin");

        public void OnDrag(PointerEvent pointer) => Heard.Add($"{Name} drag");

        public void OnEndDrag(PointerEvent pointer) => Heard.Add($"{Name} end");
    }

    /// <summary>Lets pointers through on the right half of the screen and in its middle.</summary>
    private sealed class Half : Component, ITouchFilter
    {
        public bool TakesTouch(Vector2 screenPoint) => screenPoint.X < 960;
    }
}
