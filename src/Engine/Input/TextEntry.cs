namespace Engine.Input;

/// <summary>Typed text, with the input methods of languages that compose their letters.</summary>
public static class TextEntry
{
    /// <summary>True while a text field has the keyboard; keys then belong to it and not to the game.</summary>
    public static bool IsActive { get; private set; }

    /// <summary>Finished text of this frame.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>Letters that the input method still composes; shown in the field, not yet part of it.</summary>
    public static string Composing { get; private set; } = "";

    internal static Action<bool, Vector2, Vector2>? Changed { get; set; }

    /// <summary>Starts or goes on with a field; the input method shows its choices beside this area of the window.</summary>
    public static void Begin(Vector2 lowerLeft, Vector2 size)
    {
        IsActive = true;
        Changed?.Invoke(true, lowerLeft, size);
    }

    public static void End()
    {
        if (!IsActive)
            return;
        IsActive = false;
        Composing = "";
        Changed?.Invoke(false, default, default);
    }

    internal static void Reset()
    {
        Changed = null;
        IsActive = false;
        Typed = Composing = "";
    }

    internal static void BeginFrame() => Typed = "";

    internal static void Add(string text)
    {
        Composing = "";
        Typed += text;
    }

    internal static void Compose(string text) => Composing = text;
}
