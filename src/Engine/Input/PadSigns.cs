using SDL;
using static SDL.SDL_GamepadButtonLabel;
using static SDL.SDL_GamepadType;
using static SDL.SDL3;

namespace Engine.Input;

/// <summary>What stands on the buttons of each make of gamepad.</summary>
internal static unsafe class PadSigns
{
    /// <summary>None where most gamepads say the same.</summary>
    public static string? Find(SDL_Gamepad* gamepad, Key button) =>
        button <= Key.PadY ? ReadMain(gamepad, button) : NameOther(SDL_GetGamepadType(gamepad), button);

    private static string? ReadMain(SDL_Gamepad* gamepad, Key button) =>
        SDL_GetGamepadButtonLabel(gamepad, (SDL_GamepadButton)(button - Key.PadA)) switch
        {
            SDL_GAMEPAD_BUTTON_LABEL_CROSS => "✕",
            SDL_GAMEPAD_BUTTON_LABEL_CIRCLE => "○",
            SDL_GAMEPAD_BUTTON_LABEL_SQUARE => "□",
            SDL_GAMEPAD_BUTTON_LABEL_TRIANGLE => "△",
            SDL_GAMEPAD_BUTTON_LABEL_A => "A",
            SDL_GAMEPAD_BUTTON_LABEL_B => "B",
            SDL_GAMEPAD_BUTTON_LABEL_X => "X",
            SDL_GAMEPAD_BUTTON_LABEL_Y => "Y",
            _ => null,
        };

    private static string? NameOther(SDL_GamepadType make, Key button) => (make, button) switch
    {
        (SDL_GAMEPAD_TYPE_XBOX360 or SDL_GAMEPAD_TYPE_PS3, Key.PadMenu) => "Start",
        (SDL_GAMEPAD_TYPE_XBOX360, Key.PadView) => "Back",

        (SDL_GAMEPAD_TYPE_PS3, Key.PadView) => "Select",
        (SDL_GAMEPAD_TYPE_PS4, Key.PadView) => "Share",
        (SDL_GAMEPAD_TYPE_PS5, Key.PadView) => "Create",
        (SDL_GAMEPAD_TYPE_PS4 or SDL_GAMEPAD_TYPE_PS5, Key.PadMenu) => "Options",
        (SDL_GAMEPAD_TYPE_PS3 or SDL_GAMEPAD_TYPE_PS4 or SDL_GAMEPAD_TYPE_PS5, _) => button switch
        {
            Key.PadLeftShoulder => "L1",
            Key.PadRightShoulder => "R1",
            Key.PadLeftTrigger => "L2",
            Key.PadRightTrigger => "R2",
            Key.PadLeftStick => "L3",
            Key.PadRightStick => "R3",
            _ => null,
        },

        (>= SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_PRO and <= SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_JOYCON_PAIR, _) => button switch
        {
            Key.PadView => "−",
            Key.PadMenu => "+",
            Key.PadLeftShoulder => "L",
            Key.PadRightShoulder => "R",
            Key.PadLeftTrigger => "ZL",
            Key.PadRightTrigger => "ZR",
            _ => null,
        },

        _ => null,
    };
}
