namespace Engine.Input;

/// <summary>
/// A key by its place on the keyboard, named as on an English one; a mouse button; a gamepad's button.
/// <see cref="Keys.Label"/> tells what the player reads there.
/// </summary>
public enum Key
{
    None = 0,

    A = 4, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9, Digit0,
    Enter, Escape, Backspace, Tab, Space, Minus, Equals, LeftBracket, RightBracket, Backslash,
    Semicolon = 51, Apostrophe, Grave, Comma, Period, Slash, CapsLock,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Insert = 73, Home, PageUp, Delete, End, PageDown, Right, Left, Down, Up,
    KeypadDivide = 84, KeypadMultiply, KeypadMinus, KeypadPlus, KeypadEnter,
    Keypad1, Keypad2, Keypad3, Keypad4, Keypad5, Keypad6, Keypad7, Keypad8, Keypad9, Keypad0, KeypadPeriod,
    LeftControl = 224, LeftShift, LeftAlt, LeftSystem, RightControl, RightShift, RightAlt, RightSystem,

    MouseLeft = 512, MouseMiddle, MouseRight, MouseBack, MouseForward,

    PadA = 520, PadB, PadX, PadY, PadView, PadGuide, PadMenu, PadLeftStick, PadRightStick,
    PadLeftShoulder, PadRightShoulder, PadUp, PadDown, PadLeft, PadRight,
    PadLeftTrigger = 550, PadRightTrigger,
}

/// <summary>What a gamepad measures: sticks from −1 to 1, right and up positive; triggers from 0 to 1.</summary>
public enum PadAxis
{
    None, LeftStickX, LeftStickY, RightStickX, RightStickY, LeftTrigger, RightTrigger,
}

/// <summary>What the player holds in his hands.</summary>
public enum DeviceKind
{
    KeyboardAndMouse, Gamepad, Touch,
}
