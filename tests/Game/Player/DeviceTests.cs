using Engine.Content;
using Engine.Input;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.Player;

public sealed class DeviceTests : IDisposable
{
    private readonly PlayerYard _yard = new();

    public void Dispose() => _yard.Dispose();

    /// <summary>Half a second ahead, 30° to the right, half a second ahead again.</summary>
    [Theory]
    [InlineData("keys and mouse", 30)]
    [InlineData("keys and mouse", 144)]
    [InlineData("fingers", 30)]
    [InlineData("fingers", 144)]
    [InlineData("fingers, left-handed", 60)]
    [InlineData("gamepad", 30)]
    [InlineData("gamepad", 144)]
    public void Every_device_leads_to_the_same_place_at_any_frame_rate(string device, int rate)
    {
        if (device.EndsWith("left-handed", StringComparison.Ordinal))
        {
            PlayerLocalDataController.Instance!.IsLeftHandControls.Value = true;
            GameObject.FindFirst<TouchPadsSwitcher>()!.UpdateView();
        }
        Walk(device, true);
        Run(0.5f, rate);
        Walk(device, false);
        Run(0.3f, rate);
        TurnRight(device, rate);
        Run(0.3f, rate);
        Walk(device, true);
        Run(0.5f, rate);
        Walk(device, false);
        Run(0.3f, rate);
        Assert.Equal(30, _yard.Player.Transform.Angles.Y, 1f);
        Assert.Equal(1.5f, _yard.Place.X, 0.3f);
        Assert.Equal(5.6f, _yard.Place.Z, 0.4f);
    }

    /// <summary>No thumb holds a stick quite straight.</summary>
    [Theory]
    [InlineData("gamepad", 0, 1)]
    [InlineData("gamepad", 0.05f, 1)]
    [InlineData("gamepad", 0.7f, 0.72f)]
    [InlineData("fingers", 0.05f, 1)]
    public void A_stick_leads_as_fast_wherever_it_leans(string device, float x, float y)
    {
        if (device == "gamepad")
        {
            _yard.Device.Lean(PadAxis.LeftStickX, x);
            _yard.Device.Lean(PadAxis.LeftStickY, y);
        }
        else
        {
            var start = ScreenPoint(-600, 300);
            _yard.Device.Touch(1, start);
            _yard.Host.Frame(0);
            _yard.Device.MoveFinger(1, start + new Vector2(x, y) * 48);
        }
        Run(0.5f, 60);
        Assert.Equal(_yard.Body.walkSpeed, (_yard.Body.WantedVelocity with { Y = 0 }).Length(), 0.1f);
    }

    /// <summary>The levels of the day in which he has drunk are made for that.</summary>
    [Theory]
    [InlineData(Key.W, 0, 4.24f)]
    [InlineData(Key.D, 6, 0)]
    public void A_drunkard_comes_forward_more_slowly_and_steps_aside_in_time(Key key, float x, float z)
    {
        PlayerInputController.Instance!.SetDrunkControls(true, new PlayerVisualModifierData { drunkLookRange = 0, drunkMoveRange = 0.01f });
        _yard.Device.Press(key);
        Run(0.5f, 60);
        Assert.Equal(x, _yard.Body.WantedVelocity.X, 0.06f);
        Assert.Equal(z, _yard.Body.WantedVelocity.Z, 0.05f);
    }

    /// <summary>The settings show one slider, whatever he plays with.</summary>
    [Theory]
    [InlineData("keys and mouse")]
    [InlineData("fingers")]
    [InlineData("gamepad")]
    public void Twice_the_sensitivity_turns_twice_as_far_with_every_device(string device)
    {
        PlayerLocalDataController.Instance!.touchInpuSensitivity.Value = 2;
        TurnRight(device, 60);
        Run(0.3f, 60);
        Assert.Equal(60, _yard.Player.Transform.Angles.Y, 2f);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    [InlineData(240)]
    public void The_view_is_where_the_mouse_is_in_the_very_next_frame(int rate)
    {
        for (var i = 1; i <= 10; i++)
        {
            _yard.Device.MoveMouse(new Vector2(50, 0));
            _yard.Host.Frame(1f / rate);
            Assert.Equal(3 * i, _yard.Player.Transform.Angles.Y, 0.05f);
        }
    }

    /// <summary>Some frames have no fixed step.</summary>
    [Theory]
    [InlineData(60)]
    [InlineData(240)]
    public void The_quickest_tap_is_a_jump_in_whichever_frame_it_comes(int rate)
    {
        for (var tap = 0; tap < 6; tap++)
        {
            _yard.Host.Run(1.5f + tap / (float)rate, rate);
            var ground = _yard.Place.Y;
            _yard.Device.Press(Key.Space);
            _yard.Host.Frame(1f / rate);
            _yard.Device.Release(Key.Space);
            _yard.Host.Run(0.2f, rate);
            Assert.True(_yard.Place.Y > ground + 0.3f, $"tap {tap}");
        }
    }

    /// <summary>The steps that move him heard of it a picture later.</summary>
    [Fact]
    public void With_few_frames_he_leaves_the_ground_in_the_next_picture_too()
    {
        var ground = _yard.Place.Y;
        _yard.Device.Press(Key.Space);
        _yard.Host.Frame(1f / 25);
        Assert.True(_yard.Place.Y > ground + 0.1f);
    }

    /// <summary>The step that heard of his jump still had the pace of the picture before, and he came a third as far.</summary>
    [Theory]
    [InlineData(Key.PadB, 0.5f, Key.PadA, 5.5f)] // a gamepad's crouch lasts until he jumps
    [InlineData(Key.LeftShift, 0, Key.Space, 8)] // both at once
    public void He_jumps_as_far_as_he_could_walk_or_run_then(Key before, float seconds, Key jump, float pace)
    {
        _yard.Device.Lean(PadAxis.LeftStickY, 1);
        _yard.Run(0.5f);
        _yard.Device.Press(before);
        _yard.Run(seconds);
        _yard.Device.Press(jump);
        _yard.Run(0.2f);
        Assert.False(_yard.Body.IsGrounded());
        Assert.True((_yard.Body.WantedVelocity with { Y = 0 }).Length() > pace);
    }

    /// <summary>Nobody jumps again in the first fifth of a second after a landing. A press was lost then, and before he had landed.</summary>
    [Theory]
    [InlineData(0.72f, 60)] // he lands after 0.8 s
    [InlineData(0.85f, 25)]
    [InlineData(0.85f, 240)]
    [InlineData(0.95f, 60)]
    public void A_second_jump_that_is_asked_for_too_early_comes_as_soon_as_it_may(float after, int rate)
    {
        var ground = _yard.Place.Y;
        Tap();
        Run(after - 0.08f, rate);
        Tap();
        Run(0.45f, rate);
        Assert.True(_yard.Place.Y > ground + 0.5f);

        void Tap()
        {
            _yard.Device.Press(Key.Space);
            Run(0.08f, rate);
            _yard.Device.Release(Key.Space);
        }
    }

    /// <summary>He closed a window or skipped a film, and the hero jumped.</summary>
    [Theory]
    [InlineData(Key.PadA)]
    [InlineData(Key.Space)]
    public void A_button_that_was_pressed_before_he_could_move_is_no_jump_until_it_is_pressed_anew(Key jump)
    {
        _yard.Run(1);
        var ground = _yard.Place.Y;
        FP_Controller.Instance!.canControl = false;
        _yard.Run(0.1f);
        _yard.Device.Press(jump);
        _yard.Run(0.02f);
        FP_Controller.Instance!.canControl = true;
        _yard.Run(0.2f);
        Assert.Equal(ground, _yard.Place.Y, 0.05f);
        _yard.Device.Release(jump);
        _yard.Run(0.05f);
        _yard.Device.Press(jump);
        _yard.Run(0.2f);
        Assert.True(_yard.Place.Y > ground + 0.3f);
    }

    /// <summary>Many click twice on whatever they close, and the second click fired the rocket that they held.</summary>
    [Fact]
    public void The_second_half_of_a_double_click_on_a_window_is_no_shot()
    {
        var input = PlayerInputController.Instance!;
        FP_Controller.Instance!.canControl = false;
        _yard.Run(0.1f);
        _yard.Device.Press(Key.MouseLeft);
        _yard.Run(0.05f);
        _yard.Device.Release(Key.MouseLeft);
        FP_Controller.Instance!.canControl = true;
        _yard.Run(0.1f);
        _yard.Device.Press(Key.MouseLeft);
        _yard.Run(0.1f);
        Assert.False(input.Shoot());
        _yard.Run(0.15f);
        Assert.True(input.Shoot()); // he holds it, so he means it
    }

    /// <summary>The crosshair goes as far over the picture as from the hip.</summary>
    [Fact]
    public void Sights_slow_the_mouse_as_much_as_they_enlarge_the_picture()
    {
        _yard.Device.Press(Key.MouseRight);
        _yard.Run(1);
        _yard.Device.MoveMouse(new Vector2(500, 0));
        _yard.Run(0.1f);
        Assert.Equal(23.3f, _yard.Player.Transform.Angles.Y, 0.3f); // 50° of the pistol's sights against 62°
    }

    /// <summary>He freed the pointer at home to press "PLAY" with it, and stood in the level with a mouse that neither looked nor fired.</summary>
    [Fact]
    public void A_pointer_that_was_freed_with_a_tap_is_caught_again_after_a_window_or_a_film()
    {
        _yard.Device.Press(Key.Tab);
        _yard.Run(0.05f);
        _yard.Device.Release(Key.Tab);
        _yard.Run(0.2f);
        Assert.False(Mouse.IsCaptured);
        FP_Controller.Instance!.canControl = false;
        _yard.Run(0.2f);
        FP_Controller.Instance!.canControl = true;
        _yard.Run(0.2f);
        Assert.True(Mouse.IsCaptured);
    }

    /// <summary>He may have taken another device in hand meanwhile, and doesn't know which key freed it.</summary>
    [Theory]
    [InlineData(Key.PadView, Key.PadView)]
    [InlineData(Key.PadView, Key.Tab)]
    [InlineData(Key.PadView, Key.W)]
    [InlineData(Key.Tab, Key.PadView)]
    [InlineData(Key.Tab, Key.Tab)]
    [InlineData(Key.Tab, Key.W)]
    public void Any_key_of_the_pointer_or_a_step_takes_it_back_whichever_freed_it(Key call, Key back)
    {
        Tap(call);
        Assert.False(Mouse.IsCaptured);
        Tap(back);
        Assert.True(Mouse.IsCaptured);
        Tap(call);
        Assert.False(Mouse.IsCaptured);

        void Tap(Key key)
        {
            _yard.Device.Press(key);
            _yard.Run(0.1f);
            _yard.Device.Release(key);
            _yard.Run(0.2f);
        }
    }

    /// <summary>Who has keys or a gamepad needs no stick for a thumb: it lay over the hall.</summary>
    [Theory]
    [InlineData(Key.Tab)]
    [InlineData(Key.PadView)]
    public void A_free_pointer_brings_nothing_that_only_fingers_use(Key call)
    {
        _yard.Device.Press(call);
        _yard.Run(0.1f);
        _yard.Device.Release(call);
        _yard.Run(0.5f);
        Assert.False(Mouse.IsCaptured);
        var controls = PlayerInputController.Instance!.touchScreenInputs;
        foreach (var control in new Component[] { controls.moveJoystick!, controls.jumpButton!, controls.shotButton! })
            Assert.Equal(0, control.GetComponentBelow<TouchGraphic>()!.GetComponent<AlphaGroup>()!.Alpha);
    }

    [Fact]
    public void A_full_stick_turns_half_round_within_a_second()
    {
        _yard.Device.Lean(PadAxis.RightStickX, 1);
        _yard.Run(0.2f);
        var start = _yard.Player.Transform.Angles.Y;
        _yard.Run(0.5f);
        Assert.InRange((_yard.Player.Transform.Angles.Y - start) * 2, 220, 250);
    }

    [Fact]
    public void A_left_handed_player_finds_the_stick_mirrored()
    {
        var stick = FP_Joystick.Instance!.joystickBase;
        var place = stick.Position.X;
        PlayerLocalDataController.Instance!.IsLeftHandControls.Value = true;
        GameObject.FindFirst<TouchPadsSwitcher>()!.UpdateView();
        Assert.Equal(Screen.Width - place, stick.Position.X, 1f);
    }

    /// <summary>The game had halted to tell him how to aim, and he still wanted to go in.</summary>
    [Fact]
    public void A_stick_moves_no_pointer_while_the_player_is_held_before_nothing_to_point_at()
    {
        Resources.Prefab("ui/pad_cursor")!.Copy();
        FP_Controller.Instance!.MovementPlayerSwitch(false);
        _yard.Run(0.1f);
        _yard.Device.Lean(PadAxis.LeftStickY, 1);
        _yard.Run(0.2f);
        Assert.False(PadCursor.IsShown);
        new GameObject("window").Copy().AddComponent<PopupWindow>();
        _yard.Device.Lean(PadAxis.LeftStickY, 0);
        _yard.Run(0.5f);
        _yard.Device.Lean(PadAxis.LeftStickY, 1);
        _yard.Run(0.2f);
        Assert.True(PadCursor.IsShown);
    }

    [Theory]
    [InlineData("window")]
    [InlineData("focus")]
    [InlineData("cursor")]
    [InlineData("finger")]
    public void Whatever_takes_the_controls_away_ends_firing_and_turning_and_both_work_again(string cause)
    {
        var input = PlayerInputController.Instance!;
        Assert.False(input.Shoot());
        Hold(cause);
        _yard.Run(0.1f);
        Assert.True(input.Shoot());

        PopupWindow? window = null;
        if (cause == "window")
            window = new GameObject("window").Copy().AddComponent<PopupWindow>();
        else if (cause == "cursor")
            _yard.Device.Press(Key.LeftAlt);
        else
            _yard.Device.LetGo();
        _yard.Run(0.1f);
        var heading = _yard.Player.Transform.Angles.Y;
        _yard.Device.MoveMouse(new Vector2(50, 0));
        _yard.Run(0.2f);
        Assert.False(input.Shoot());
        Assert.Equal(heading, _yard.Player.Transform.Angles.Y, cause is "window" or "cursor" ? 0.01f : 10);

        _yard.Device.LetGo();
        Component.Destroy(window?.GameObject);
        _yard.Run(0.1f);
        Hold(cause);
        _yard.Run(0.1f);
        Assert.True(input.Shoot());
    }

    [Fact]
    public void Lowered_sights_stay_down_until_the_key_is_pressed_anew_or_the_game_gives_them_back()
    {
        var input = PlayerInputController.Instance!;
        _yard.Device.Press(Key.MouseRight);
        _yard.Run(0.1f);
        Assert.True(input.Zoom());
        input.ZoomSwitch(false);
        Assert.False(input.Zoom());
        input.ZoomSwitch(true);
        Assert.True(input.Zoom());

        input.ZoomSwitch(false);
        _yard.Device.Release(Key.MouseRight);
        _yard.Run(0.1f);
        input.ZoomSwitch(true);
        Assert.False(input.Zoom());
    }

    /// <summary>He met somebody, pressed the button a moment before he let go of Shift, and the sights never came.</summary>
    [Fact]
    public void Who_takes_aim_while_he_runs_aims_and_runs_on_afterwards()
    {
        Expect(isRunning: true, isAiming: false, [Key.W, Key.LeftShift], []);
        Expect(isRunning: false, isAiming: true, [Key.MouseRight], []);
        Expect(isRunning: true, isAiming: false, [], [Key.MouseRight]);
        Expect(isRunning: false, isAiming: true, [Key.MouseRight], []);
        Expect(isRunning: false, isAiming: true, [], [Key.LeftShift]);
        Expect(isRunning: true, isAiming: false, [Key.LeftShift], []); // now he wants to run
        Expect(isRunning: false, isAiming: true, [], [Key.LeftShift]);

        void Expect(bool isRunning, bool isAiming, Key[] pressed, Key[] released)
        {
            foreach (var key in pressed)
                _yard.Device.Press(key);
            foreach (var key in released)
                _yard.Device.Release(key);
            _yard.Run(0.1f);
            Assert.Equal((isRunning, isAiming), (_yard.Body.IsRunning(), PlayerInputController.Instance!.Zoom()));
        }
    }

    /// <summary>A palm beside the thumb stopped him, and the thumb then walked elsewhere.</summary>
    [Fact]
    public void A_second_finger_on_stick_or_trigger_changes_nothing_for_the_first()
    {
        var input = PlayerInputController.Instance!;
        Walk("fingers", true);
        _yard.Device.Touch(2, ScreenPoint(690, 400));
        _yard.Run(0.1f);
        foreach (var place in (Vector2[])[new(-400, 500), new(700, 390)])
        {
            _yard.Device.Touch(3, ScreenPoint(place.X, place.Y));
            _yard.Run(0.1f);
            _yard.Device.MoveFinger(3, ScreenPoint(place.X + 20, place.Y));
            _yard.Run(0.1f);
            _yard.Device.Lift(3);
            _yard.Run(0.1f);
            Assert.Equal(new Vector3(0, 0, 1), input.MoveInput());
            Assert.True(input.Shoot());
            Assert.Equal(0, _yard.Player.Transform.Angles.Y, 0.01f);
        }
    }

    /// <summary>He ran off at the first tremble, since the stick reckoned from where it rests.</summary>
    [Fact]
    public void A_thumb_that_lay_on_the_stick_under_a_window_begins_anew_where_it_is()
    {
        var place = ScreenPoint(-400, 500);
        _yard.Device.Touch(1, place);
        _yard.Run(0.1f);
        FP_Controller.Instance!.canControl = false;
        _yard.Run(0.2f);
        FP_Controller.Instance!.canControl = true;
        _yard.Run(0.1f);
        foreach (var way in (float[])[1, 49])
        {
            _yard.Device.MoveFinger(1, place + new Vector2(0, way));
            _yard.Run(0.1f);
            Assert.Equal(way > 1 ? 1 : 0, PlayerInputController.Instance!.MoveInput().Z, 0.01f);
        }
    }

    [Fact]
    public void A_button_goes_once_its_key_is_known_and_comes_back_with_a_finger()
    {
        var crouch = PlayerInputController.Instance!.touchScreenInputs.crouchButton!;
        var look = crouch.GetComponentBelow<TouchGraphic>()!.GetComponent<AlphaGroup>()!;
        var sign = GameObject.Find("crouchSign")!.GetComponent<AlphaGroup>()!;
        for (var i = 0; i < 10; i++)
        {
            Assert.Equal(0, look.Alpha);
            Assert.InRange(sign.Alpha, 0.3f, 0.8f);
            _yard.Device.Press(Key.C);
            _yard.Run(0.05f);
            _yard.Device.Release(Key.C);
            _yard.Run(0.25f);
        }
        Assert.Equal((0, 0), (sign.Alpha, sign.Rect.Size.Y));
        Mouse.IsCaptured = false; // as in the frame in which the HUD begins
        crouch.GameObject.SetActive(false);
        crouch.GameObject.SetActive(true);
        Assert.Equal(0, look.Alpha);
        _yard.Device.Touch(1, ScreenPoint(-600, 300));
        _yard.Run(0.3f);
        Assert.Equal(1, look.Alpha);
    }

    [Fact]
    public void One_press_of_the_stick_runs_until_it_rests_or_he_fires()
    {
        bool IsRunning(float lean, Key pressed, bool isFiring = false)
        {
            _yard.Device.Lean(PadAxis.LeftStickY, lean);
            _yard.Device.Lean(PadAxis.RightTrigger, isFiring ? 1 : 0);
            _yard.Device.Press(pressed);
            _yard.Run(0.1f);
            _yard.Device.Release(pressed);
            _yard.Run(0.2f);
            return FP_Controller.Instance!.IsRunning();
        }
        Assert.Equal((false, true, true, false, false), (IsRunning(1, Key.PadUp), IsRunning(1, Key.PadLeftStick), IsRunning(0.6f, Key.PadUp), IsRunning(0, Key.PadUp), IsRunning(1, Key.PadUp)));
        Assert.Equal((true, false, false), (IsRunning(1, Key.PadLeftStick), IsRunning(1, Key.PadUp, isFiring: true), IsRunning(1, Key.PadUp)));
    }

    /// <summary>Many press it first and push it then. He ran for as long as it was pressed, and walked on.</summary>
    [Fact]
    public void A_stick_that_is_pressed_before_it_leans_runs_too()
    {
        _yard.Device.Press(Key.PadLeftStick);
        _yard.Run(0.05f);
        _yard.Device.Lean(PadAxis.LeftStickY, 1);
        _yard.Run(0.05f);
        _yard.Device.Release(Key.PadLeftStick);
        _yard.Run(0.2f);
        Assert.True(_yard.Body.IsRunning());
    }

    /// <summary>A grenade has no sights, so he ran on, and also when he had a gun in hand again.</summary>
    [Fact]
    public void Who_takes_aim_as_a_gamepad_runs_aims_as_soon_as_he_holds_a_gun()
    {
        var sights = PlayerInputController.Instance!.touchScreenInputs.zoomButton.GameObject;
        _yard.Device.Lean(PadAxis.LeftStickY, 1);
        _yard.Device.Press(Key.PadLeftStick);
        _yard.Run(0.1f);
        _yard.Device.Release(Key.PadLeftStick);
        sights.SetActive(false);
        _yard.Device.Press(Key.PadLeftTrigger);
        _yard.Run(0.1f);
        Assert.True(_yard.Body.IsRunning());
        sights.SetActive(true);
        _yard.Run(0.1f);
        Assert.Equal((false, true), (_yard.Body.IsRunning(), PlayerInputController.Instance.Zoom()));
    }

    /// <summary>A thumb that pushed hard pressed the stick, too, and he stood there without sights.</summary>
    [Fact]
    public void Held_sights_come_back_when_a_gamepads_run_is_over()
    {
        Expect(isRunning: false, isAiming: true, lean: 1, Key.PadLeftTrigger);
        Expect(isRunning: true, isAiming: false, lean: 1, Key.PadLeftStick);
        _yard.Device.Release(Key.PadLeftStick);
        Expect(isRunning: false, isAiming: true, lean: 0);

        void Expect(bool isRunning, bool isAiming, float lean, params Key[] pressed)
        {
            _yard.Device.Lean(PadAxis.LeftStickY, lean);
            foreach (var key in pressed)
                _yard.Device.Press(key);
            _yard.Run(0.1f);
            Assert.Equal((isRunning, isAiming), (_yard.Body.IsRunning(), PlayerInputController.Instance!.Zoom()));
        }
    }

    [Fact]
    public void A_thumb_that_trembles_where_running_begins_runs()
    {
        var start = ScreenPoint(-600, 300);
        _yard.Device.Touch(1, start);
        for (var i = 0; i < 75; i++)
        {
            _yard.Run(0.02f);
            _yard.Device.MoveFinger(1, start + new Vector2(0, i % 2 == 0 ? 45 : 42)); // 67 and 63 canvas units
        }
        Assert.True(FP_Controller.Instance!.IsRunning());
    }

    [Theory]
    [InlineData(PadAxis.LeftTrigger)]
    [InlineData(PadAxis.RightTrigger)]
    public void A_finger_that_trembles_half_way_pulls_a_trigger_once(PadAxis trigger)
    {
        var input = PlayerInputController.Instance!;
        var (changes, wasPulled) = (0, false);
        for (var i = 0; i < 20; i++)
        {
            _yard.Device.Lean(trigger, i % 2 == 0 ? 0.54f : 0.48f);
            _yard.Run(0.02f);
            var isPulled = trigger == PadAxis.LeftTrigger ? input.Zoom() : input.PullsTrigger();
            changes += isPulled == wasPulled ? 0 : 1;
            wasPulled = isPulled;
        }
        Assert.Equal((1, true), (changes, wasPulled));
    }

    [Theory]
    [InlineData(0.22f, 0)]
    [InlineData(0.92f, 6)]
    public void A_worn_gamepad_stands_still_and_walks_as_fast_as_a_new_one(float lean, float pace)
    {
        _yard.Device.Lean(PadAxis.LeftStickY, lean);
        Run(0.5f, 60);
        Assert.Equal(pace, (_yard.Body.WantedVelocity with { Y = 0 }).Length(), 0.1f);
    }

    /// <summary>A gamepad's B closes windows, too: one press too many, and he crept on without knowing why.</summary>
    [Theory]
    [InlineData(Key.PadLeftStick)]
    [InlineData(Key.PadA)]
    public void Who_crouches_stands_up_to_run_or_jump(Key key)
    {
        foreach (var pressed in (Key[])[Key.PadB, key])
        {
            _yard.Device.Press(pressed);
            _yard.Run(0.1f);
            _yard.Device.Release(pressed);
            _yard.Run(0.1f);
            Assert.Equal(pressed == Key.PadB, FP_Controller.Instance!.IsCrouching());
        }
    }

    private void Hold(string cause)
    {
        if (cause == "finger")
            _yard.Device.Touch(1, ScreenPoint(690, 400));
        else
            _yard.Device.Press(Key.MouseLeft);
    }

    private void Walk(string device, bool on)
    {
        if (device == "gamepad")
            _yard.Device.Lean(PadAxis.LeftStickY, on ? 1 : 0);
        else if (device == "keys and mouse" && on)
            _yard.Device.Press(Key.W);
        else if (device == "keys and mouse")
            _yard.Device.Release(Key.W);
        else if (!on)
            _yard.Device.Lift(1);
        else
        {
            var start = ScreenPoint(device == "fingers" ? -600 : 250, 300);
            _yard.Device.Touch(1, start);
            _yard.Host.Frame(0);
            _yard.Device.MoveFinger(1, start + new Vector2(0, 48)); // 72 canvas units: fast, but no run
        }
    }

    private void TurnRight(string device, int rate)
    {
        if (device == "gamepad")
        {
            _yard.Device.Lean(PadAxis.RightStickX, 0.551f); // nearly half way from its rest to its rim
            Run(0.5f, rate);
            _yard.Device.Lean(PadAxis.RightStickX, 0);
        }
        else if (device == "keys and mouse")
            for (var i = 0; i < 10; i++, Run(0.02f, rate))
                _yard.Device.MoveMouse(new Vector2(50, 0));
        else
        {
            var start = ScreenPoint(device == "fingers" ? 200 : -300, 800);
            _yard.Device.Touch(2, start);
            for (var i = 1; i <= 10; i++)
            {
                Run(0.02f, rate);
                _yard.Device.MoveFinger(2, start + new Vector2(10 * i, 0));
            }
            _yard.Device.Lift(2); // in the frame of its last movement
        }
    }

    private void Run(float seconds, int rate)
    {
        for (var frame = 0; frame < Math.Max(1, MathF.Round(seconds * rate)); frame++)
            _yard.Host.Frame(1f / rate);
    }

    /// <summary>From canvas units, seen from the bottom centre.</summary>
    private static Vector2 ScreenPoint(float x, float y) => new Vector2(960 + x, y) * 1280 / 1920;
}
