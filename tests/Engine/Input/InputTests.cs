using Engine.Input;
using Engine.Platform;

namespace Tests.Input;

public sealed class InputTests : IDisposable
{
    private readonly Host _host = TestHost.Start(GameContent.Folder);
    private readonly InputSource _source;

    public InputTests() => _source = _host.System<InputSystem>().CreateSource();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Taps_between_two_frames_are_all_seen_one_after_the_other()
    {
        for (var i = 0; i < 2; i++)
        {
            _source.Press(Key.R);
            _source.Release(Key.R);
        }
        Assert.Equal("pressed held, released, pressed held, released, ", FramesOf(Key.R, 5));
    }

    [Fact]
    public void A_key_that_two_devices_hold_is_released_by_the_last_and_by_a_lost_device()
    {
        var pad = _host.System<InputSystem>().CreateSource();
        _source.Press(Key.Space);
        pad.Press(Key.Space);
        _host.Frame();
        _host.Frame();
        pad.Release(Key.Space);
        Assert.Equal("held, held, ", FramesOf(Key.Space, 2));
        _source.LetGo();
        Assert.Equal("released, ", FramesOf(Key.Space, 2));
    }

    [Fact]
    public void A_click_happens_where_the_pointer_was_when_the_button_went_down()
    {
        _source.PlaceMouse(new Vector2(100, 50));
        _source.Press(Key.MouseLeft);
        _source.PlaceMouse(new Vector2(400, 50));
        _source.Release(Key.MouseLeft);
        _host.Frame();
        Assert.True(Keys.WasPressed(Key.MouseLeft));
        Assert.Equal(new Vector2(100, 50), Mouse.Position);
        _host.Frame();
        Assert.True(Keys.WasReleased(Key.MouseLeft));
        Assert.Equal(new Vector2(400, 50), Mouse.Position);
        _source.MoveMouse(new Vector2(0, -200));
        _host.Frame();
        Assert.Equal((new Vector2(400, 0), new Vector2(0, -50)), (Mouse.Position, Mouse.Movement));
    }

    [Fact]
    public void A_captured_mouse_moves_without_bounds_and_never_waits()
    {
        Mouse.IsCaptured = true;
        _source.Press(Key.MouseLeft);
        _source.MoveMouse(new Vector2(-5000, 3));
        _host.Frame();
        Assert.Equal((Vector2.Zero, new Vector2(-5000, 3)), (Mouse.Position, Mouse.Movement));
    }

    /// <summary>The pointer leaps when its window grows to the whole screen, and is captured in the same frame.</summary>
    [Fact]
    public void The_way_of_a_free_mouse_is_forgotten_once_it_is_captured()
    {
        _source.PlaceMouse(new Vector2(300, 300));
        _host.Frame();
        Mouse.IsCaptured = true;
        Assert.Equal(Vector2.Zero, Mouse.Movement);
    }

    /// <summary>Of so many parts a second, and then of one in the other direction.</summary>
    [Theory]
    [InlineData(2, 1, 15, 2)]
    [InlineData(8, 0.125f, 60, 1)] // a fine wheel
    [InlineData(24, 0.125f, 60, 3)]
    [InlineData(40, 0.125f, 120, 5)] // turned quickly
    [InlineData(3, 0.1f, 5, 3)] // slow notches, as some systems tell them
    [InlineData(60, 0.7f, 60, 1)] // a stroke over a touchpad
    [InlineData(9, 0.005f, 60, 0)] // a finger that rests there
    public void What_feels_like_a_notch_of_the_wheel_is_one(int parts, float part, int rate, int notches)
    {
        foreach (var frameRate in (ReadOnlySpan<int>)[30, 60, 240])
        {
            var (told, counted) = (0, 0);
            for (var frame = 1; told < parts; frame++)
            {
                for (; told < parts && told * frameRate < frame * rate; told++)
                    _source.TurnWheel(part);
                _host.Frame(1f / frameRate);
                counted += Mouse.Notches;
            }
            _source.TurnWheel(-1);
            _host.Frame(1f / frameRate);
            Assert.Equal((notches, -1), (counted, Mouse.Notches));
            _host.Run(0.2f, frameRate);
        }
    }

    [Fact]
    public void Fingers_count_from_one_begin_at_their_place_and_are_cancelled_with_their_device()
    {
        _source.Touch(77, new Vector2(10, 10));
        _source.MoveFinger(77, new Vector2(30, 10));
        _source.Touch(-5, new Vector2(500, 10));
        Assert.Equal("1 Began 10, 2 Began 500", FrameOfFingers());
        Assert.Equal("1 Held 30, 2 Held 500", FrameOfFingers());
        _source.Lift(77);
        _source.Touch(78, new Vector2(20, 10));
        Assert.Equal("1 Ended 30, 2 Held 500, 3 Began 20", FrameOfFingers());
        _source.LetGo();
        Assert.Equal("2 Cancelled 500, 3 Cancelled 20", FrameOfFingers());
        _source.Touch(79, default);
        Assert.Equal("1 Began 0", FrameOfFingers());
    }

    [Fact]
    public void Axes_join_keys_and_gamepad_and_rest_inside_the_dead_zone()
    {
        _source.Lean(PadAxis.LeftStickX, 0.22f); // worn, it comes no nearer to its middle
        _source.Lean(PadAxis.LeftTrigger, 1);
        _host.Frame();
        Assert.Equal(0, Axes.Value("Horizontal"));
        Assert.True(Keys.IsHeld(Key.PadLeftTrigger));
        _source.Lean(PadAxis.LeftStickX, 1);
        _source.Press(Key.D);
        _host.Frame();
        Assert.Equal(1, Axes.Value("Horizontal"));
        _source.Press(Key.Left);
        _host.Frame();
        Assert.Equal(1, Axes.Value("Horizontal"));
        _source.LetGo();
        _host.Frame();
        Assert.Equal(0, Axes.Value("Horizontal"));
    }

    /// <summary>A handheld's gyroscope says that it is a mouse: the signs of both devices came and went forty times a second.</summary>
    [Fact]
    public void A_mouse_that_turns_the_view_beside_a_gamepad_changes_no_signs()
    {
        Mouse.IsCaptured = true;
        _source.Lean(PadAxis.LeftStickY, 1);
        Assert.Equal(DeviceKind.Gamepad, UsedAfterMouse());
        _host.Run(2.1f); // he runs, and a stick at its rim says nothing new
        Assert.Equal(DeviceKind.Gamepad, UsedAfterMouse());
        _source.Lean(PadAxis.LeftStickY, 0);
        Assert.Equal(DeviceKind.Gamepad, UsedAfterMouse());
        _host.Run(2.1f); // he has laid it aside
        Assert.Equal(DeviceKind.KeyboardAndMouse, UsedAfterMouse());

        DeviceKind UsedAfterMouse()
        {
            _source.MoveMouse(new Vector2(3, 0));
            _host.Frame();
            return InputSystem.LastUsed;
        }
    }

    /// <summary>He turned the view by it and still read the keyboard's keys.</summary>
    [Fact]
    public void A_stick_tells_the_device_as_soon_as_it_moves_anything()
    {
        _source.Lean(PadAxis.RightStickX, 0.23f);
        _host.Frame();
        Assert.Equal(DeviceKind.KeyboardAndMouse, InputSystem.LastUsed);
        _source.Lean(PadAxis.RightStickX, 0.3f);
        _host.Frame();
        Assert.Equal(DeviceKind.Gamepad, InputSystem.LastUsed);
    }

    [Fact]
    public void A_stick_leads_where_it_leans_even_a_little_beside_straight()
    {
        _source.Lean(PadAxis.LeftStickX, 0.8f);
        _source.Lean(PadAxis.LeftStickY, 0.1f);
        _host.Frame();
        Assert.Equal(8, Axes.Value("Horizontal") / Axes.Value("Vertical"), 0.01f);
    }

    private string FramesOf(Key key, int frames)
    {
        var seen = "";
        for (var i = 0; i < frames; i++)
        {
            _host.Frame();
            var words = new[] { Keys.WasPressed(key) ? "pressed" : "", Keys.WasReleased(key) ? "released" : "", Keys.IsHeld(key) ? "held" : "" };
            if (words.Any(word => word != ""))
                seen += string.Join(' ', words.Where(word => word != "")) + ", ";
        }
        return seen;
    }

    private string FrameOfFingers()
    {
        _host.Frame();
        return string.Join(", ", Fingers.All.Select(finger => $"{finger.Id} {finger.Phase} {finger.Position.X}"));
    }
}
