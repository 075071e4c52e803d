using System.Runtime.InteropServices;
using Engine.Platform;
using Engine.Storage;
using SDL;
using static SDL.SDL3;

namespace Engine.Input;

/// <summary>Keyboard, mouse, touch screen and gamepads of the machine, as the window hears them.</summary>
internal sealed unsafe class DesktopDevices : IDisposable
{
    private readonly Window _window;
    private readonly InputSystem _system;
    private readonly InputSource _desk;
    private readonly Dictionary<SDL_JoystickID, (nint Handle, InputSource Source)> _gamepads = [];
    private SDL_TouchID _touchScreen;

    public DesktopDevices(Window window, InputSystem system)
    {
        _window = window;
        _system = system;
        _desk = system.CreateSource();
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD))
            Log.Warning($"No gamepads: {SDL_GetError()}");
        window.EventRead += Hear;
        Mouse.CaptureChanged = Capture;
        TextEntry.Changed = SwitchTextEntry;
        Gamepads.Rumbles = Rumble;
        Gamepads.Names = NameButton;
    }

    public void Dispose()
    {
        foreach (var (handle, _) in _gamepads.Values)
            SDL_CloseGamepad((SDL_Gamepad*)handle);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
    }

    /// <summary>Takes the fingers away if the touch screen was unplugged, of which no event tells.</summary>
    public void CheckTouchScreen()
    {
        if (!_desk.HasFingers)
            return;
        using var present = SDL_GetTouchFingers(_touchScreen);
        if (present is null)
            _desk.CancelFingers();
    }

    private void Hear(SDL_Event heard)
    {
        switch (heard.Type)
        {
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                HearKey(heard.key);
                break;
            case SDL_EventType.SDL_EVENT_KEYMAP_CHANGED:
                Keys.LabelsVersion++;
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                _desk.Type(Marshal.PtrToStringUTF8((nint)heard.text.text) ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                _desk.Compose(Marshal.PtrToStringUTF8((nint)heard.edit.text) ?? "");
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                MoveMouse(heard.motion);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP
                when heard.button.button <= 1 + Key.MouseForward - Key.MouseLeft:
                Change(_desk, Key.MouseLeft + heard.button.button - 1, heard.button.down);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL when Math.Abs(heard.wheel.y) > Math.Abs(heard.wheel.x): // no stroke to the side is quite level
                _desk.TurnWheel(heard.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION
                or SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                HearFinger(heard.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                SDL_EnableScreenSaver();
                TurnAway();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                SDL_DisableScreenSaver(); // or it starts: a gamepad's presses don't count as use
                FetchPointer();
                _desk.TurnBack();
                break;
            default:
                HearGamepad(heard);
                break;
        }
    }

    private void HearKey(SDL_KeyboardEvent heard)
    {
        // Enter beside the numbers counts, too: a hand that leaves the mouse finds that one first.
        var key = heard.scancode is SDL_Scancode.SDL_SCANCODE_KP_ENTER ? Key.Enter : (Key)heard.scancode;
        if (!Enum.IsDefined(key))
            return;
        if (heard.down && TextEntry.IsActive && heard.key == SDL_Keycode.SDLK_V && (heard.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0)
            _desk.Type(SDL_GetClipboardText() ?? "");
        else if (heard.down && !heard.repeat && (key == Key.F11 || key == Key.Enter && (heard.mod & SDL_Keymod.SDL_KMOD_ALT) != 0))
            _window.IsFullScreen = !_window.IsFullScreen;
        else if (heard.repeat)
            _desk.Repeat(key);
        else
            Change(_desk, key, heard.down);
    }

    private void Capture(bool captured)
    {
        FetchPointer();
        SDL_SetWindowRelativeMouseMode(_window.Handle, captured);
    }

    /// <summary>Puts the pointer into the window when the player returns by a key: a captured mouse is silent while its pointer is elsewhere. Not while a button is held, since he may be dragging the window.</summary>
    private void FetchPointer()
    {
        if (Mouse.IsCaptured && SDL_GetKeyboardFocus() == _window.Handle && SDL_GetMouseFocus() != _window.Handle && SDL_GetGlobalMouseState(null, null) == 0)
            SDL_WarpMouseInWindow(_window.Handle, Screen.Width / 2 / _window.PixelDensity, Screen.Height / 2 / _window.PixelDensity);
    }

    private void MoveMouse(SDL_MouseMotionEvent heard)
    {
        var way = new Vector2(heard.xrel, -heard.yrel); // of the hand, however fine the screen is
        if (Mouse.IsCaptured)
            _desk.MoveMouse(way);
        else
            _desk.PlaceMouse(new Vector2(heard.x * _window.PixelDensity, Screen.Height - heard.y * _window.PixelDensity), isMoved: way != default);
    }

    /// <summary>Macs also tell of the fingers on their trackpad, which move the pointer and touch no picture.</summary>
    private void HearFinger(SDL_TouchFingerEvent heard)
    {
        if (SDL_GetTouchDeviceType(heard.touchID) != SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT)
            return;
        _touchScreen = heard.touchID;
        var name = (long)heard.fingerID;
        var at = new Vector2(heard.x * Screen.Width, (1 - heard.y) * Screen.Height);
        if (heard.type == SDL_EventType.SDL_EVENT_FINGER_DOWN)
            _desk.Touch(name, at);
        else if (heard.type == SDL_EventType.SDL_EVENT_FINGER_MOTION)
            _desk.MoveFinger(name, at);
        else if (heard.type == SDL_EventType.SDL_EVENT_FINGER_UP)
            _desk.Lift(name);
        else
            _desk.Cancel(name);
    }

    private void HearGamepad(SDL_Event heard)
    {
        switch (heard.Type)
        {
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                var handle = SDL_OpenGamepad(heard.gdevice.which);
                var source = _system.CreateSource();
                if (handle is not null && _gamepads.TryAdd(heard.gdevice.which, ((nint)handle, source)))
                    source.PlugIn();
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED when _gamepads.Remove(heard.gdevice.which, out var gone):
                gone.Source.Unplug();
                SDL_CloseGamepad((SDL_Gamepad*)gone.Handle);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP
                when heard.gbutton.button <= Key.PadRight - Key.PadA && _gamepads.TryGetValue(heard.gbutton.which, out var pressed):
                Change(pressed.Source, Key.PadA + heard.gbutton.button, heard.gbutton.down);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION when _gamepads.TryGetValue(heard.gaxis.which, out var moved):
                var axis = PadAxis.LeftStickX + heard.gaxis.axis;
                var value = Math.Max(-1, heard.gaxis.value / 32767f);
                moved.Source.Lean(axis, axis is PadAxis.LeftStickY or PadAxis.RightStickY ? -value : value);
                break;
        }
        Gamepads.Count = _gamepads.Count;
    }

    private static void Change(InputSource source, Key key, bool down)
    {
        if (down)
            source.Press(key);
        else
            source.Release(key);
    }

    private void TurnAway()
    {
        _desk.TurnAway();
        foreach (var (_, source) in _gamepads.Values)
            source.LetGo();
    }

    private void SwitchTextEntry(bool active, Vector2 lowerLeft, Vector2 size)
    {
        if (!active)
        {
            SDL_StopTextInput(_window.Handle);
            return;
        }
        var corner = new Vector2(lowerLeft.X, Screen.Height - lowerLeft.Y - size.Y) / _window.PixelDensity;
        var extent = size / _window.PixelDensity;
        var area = new SDL_Rect { x = (int)corner.X, y = (int)corner.Y, w = (int)extent.X, h = (int)extent.Y };
        SDL_SetTextInputArea(_window.Handle, &area, 0);
        SDL_StartTextInput(_window.Handle);
    }

    private void Rumble(float strength, float seconds)
    {
        var force = (ushort)(strength * ushort.MaxValue);
        foreach (var (handle, _) in _gamepads.Values)
            SDL_RumbleGamepad((SDL_Gamepad*)handle, force, force, (uint)(seconds * 1000));
    }

    /// <summary>Of several gamepads the one that was used last tells its signs.</summary>
    private string? NameButton(Key button)
    {
        foreach (var (handle, source) in _gamepads.Values)
            if (source == InputSystem.LastSource)
                return PadSigns.Find((SDL_Gamepad*)handle, button);
        return null;
    }
}
