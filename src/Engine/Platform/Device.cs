using System.Runtime.InteropServices;
using SDL;

namespace Engine.Platform;

/// <summary>What the machine tells: date, language, memory. Tests set them.</summary>
public static class Device
{
    /// <summary>Replaces the machine's clock; none uses the real one.</summary>
    public static Func<DateTime>? Clock { get; set; }

    public static DateTime UtcNow => Clock?.Invoke() ?? DateTime.UtcNow;

    public static DateTime Now => Clock?.Invoke().ToLocalTime() ?? DateTime.Now;

    /// <summary>The user's first language in two letters, such as "de"; none where the machine doesn't tell.</summary>
    public static string? Language
    {
        get => field ??= ReadLanguage();
        set;
    }

    private static unsafe string? ReadLanguage()
    {
        using var preferred = SDL3.SDL_GetPreferredLocales();
        return preferred is { Count: > 0 } ? Marshal.PtrToStringUTF8((nint)preferred[0].language) : null;
    }
}
