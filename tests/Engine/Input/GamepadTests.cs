using Engine.Input;
using Engine.Platform;
using SDL;
using static SDL.SDL3;

namespace Tests.Input;

/// <summary>Gamepads of several makes, plugged in without being there.</summary>
public sealed unsafe class GamepadTests : IDisposable
{
    private readonly Host _host;
    private readonly List<SDL_JoystickID> _plugged = [];

    public GamepadTests()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1"u8);
        _host = new Host(new HostOptions { IsStepped = true });
    }

    public void Dispose()
    {
        foreach (var gamepad in _plugged)
            SDL_DetachVirtualJoystick(gamepad);
        _host.Dispose();
    }

    [Theory]
    [InlineData(0x045e, 0x0b12, "A B LB RT View Menu")]
    [InlineData(0x045e, 0x028e, "A B LB RT Back Start")]
    [InlineData(0x054c, 0x0268, "✕ ○ L1 R2 Select Start")]
    [InlineData(0x054c, 0x09cc, "✕ ○ L1 R2 Share Options")]
    [InlineData(0x054c, 0x0ce6, "✕ ○ L1 R2 Create Options")]
    [InlineData(0x057e, 0x2009, "B A L ZR − +")]
    public void Signs_say_what_stands_on_the_gamepad_in_the_players_hands(ushort maker, ushort model, string signs)
    {
        var other = PlugIn(0x045e, 0x0b12);
        var own = PlugIn(maker, model);
        Press(other, SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH);
        Assert.Equal("A B LB RT View Menu", Signs());
        var version = Keys.LabelsVersion;
        Press(own, SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH);
        Assert.Equal(signs, Signs());
        Assert.NotEqual(version, Keys.LabelsVersion);
        HasGone(1);
        PlugIn(maker, model); // he has charged it, and reads how to go on
        Assert.Equal(signs, Signs());
    }

    /// <summary>On a handheld the first picture told which keys to press.</summary>
    [Theory]
    [InlineData(false, DeviceKind.Gamepad)]
    [InlineData(true, DeviceKind.KeyboardAndMouse)]
    public void Who_has_touched_nothing_yet_reads_the_signs_of_his_gamepad(bool hasTyped, DeviceKind signs)
    {
        if (hasTyped)
            _host.System<InputSystem>().CreateSource().Press(Key.A);
        _host.Frame();
        PlugIn(0x045e, 0x0b12);
        Assert.Equal(signs, InputSystem.LastUsed);
    }

    /// <summary>The system tells where the pointer lies as soon as a window comes up below it, and one that fills the screen always does.</summary>
    [Theory]
    [InlineData(0, DeviceKind.Gamepad)]
    [InlineData(3, DeviceKind.KeyboardAndMouse)]
    public void A_pointer_that_only_lies_there_is_no_touch(float way, DeviceKind signs)
    {
        var told = new SDL_Event { motion = { type = SDL_EventType.SDL_EVENT_MOUSE_MOTION, x = 300, xrel = way } };
        SDL_PushEvent(&told);
        PlugIn(0x045e, 0x0b12);
        Assert.Equal((signs, 300), (InputSystem.LastUsed, Mouse.Position.X));
    }

    /// <summary>The other one lies on its buttons.</summary>
    [Fact]
    public void It_tells_when_the_gamepad_in_his_hands_has_gone()
    {
        var own = PlugIn(0x045e, 0x0b12);
        SDL_SetJoystickVirtualButton((SDL_Joystick*)PlugIn(0x054c, 0x0ce6), (int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST, true);
        _host.Run(0.1f);
        Press(own, SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH);
        Assert.Equal((false, true), (HasGone(1), HasGone(0)));
    }

    private static string Signs() =>
        string.Join(' ', new[] { Key.PadA, Key.PadB, Key.PadLeftShoulder, Key.PadRightTrigger, Key.PadView, Key.PadMenu }.Select(Keys.Label));

    private nint PlugIn(ushort maker, ushort model)
    {
        var description = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            vendor_id = maker,
            product_id = model,
            naxes = 6,
            nbuttons = 15,
        };
        _plugged.Add(SDL_AttachVirtualJoystick(&description));
        _host.Run(0.1f);
        return (nint)SDL_GetJoystickFromID(_plugged[^1]);
    }

    private bool HasGone(int place)
    {
        SDL_DetachVirtualJoystick(_plugged[place]);
        _plugged.RemoveAt(place);
        var isHeard = false;
        for (var frame = 0; frame < 10; frame++)
        {
            _host.Frame();
            isHeard |= InputSystem.WasUnplugged;
        }
        return isHeard;
    }

    private void Press(nint gamepad, SDL_GamepadButton button)
    {
        foreach (var isDown in new[] { true, false })
        {
            SDL_SetJoystickVirtualButton((SDL_Joystick*)gamepad, (int)button, isDown);
            _host.Run(0.1f);
        }
    }
}
