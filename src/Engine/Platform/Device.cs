using System.Runtime.InteropServices;
using Engine.Scenes;
using SDL;

namespace Engine.Platform;

/// <summary>What the machine tells: date, language, memory. Tests set them.</summary>
public static class Device
{
    /// <summary>The first day of the stepped clock, outside all seasons that change the game.</summary>
    private static readonly DateTime Stepped = new(2027, 5, 3, 12, 0, 0, DateTimeKind.Utc);

    private static (DateTime Date, double At)? _set;

    /// <summary>The date in universal time. Once set, and always on the stepped clock, it moves on with the frames' real time;
    /// there it begins on the same day each time.</summary>
    public static DateTime UtcNow
    {
        get => _set is { } set ? set.Date.AddSeconds(Time.RealNow - set.At) : DateTime.UtcNow;
        set => _set = (DateTime.SpecifyKind(value, DateTimeKind.Utc), Time.RealNow);
    }

    /// <summary>The date where the player lives.</summary>
    public static DateTime Now => UtcNow.ToLocalTime();

    /// <summary>The user's first language in two letters, such as "de"; none where the machine doesn't tell.</summary>
    public static string? Language
    {
        get => field ??= ReadLanguage();
        set;
    }

    /// <summary>Size of the main memory.</summary>
    public static int MemoryMegabytes
    {
        get => field > 0 ? field : field = SDL3.SDL_GetSystemRAM();
        set;
    }

    /// <summary>Whether a card draws the window; without one the processor does, at a tenth of the pace.</summary>
    public static bool HasGraphicsCard { get; set; }

    /// <summary>Seconds for which the card draws the world at present, all pixels of the window; 0 as long as it doesn't tell.</summary>
    public static float CardTime { get; set; }

    /// <summary>Name and version of the operating system.</summary>
    public static string SystemName => RuntimeInformation.OSDescription;

    /// <summary>What its maker calls the machine, or its kind where that isn't told.</summary>
    public static string Model
    {
        get
        {
            const string Told = "/sys/devices/virtual/dmi/id/product_name";
            return File.Exists(Told) ? File.ReadAllText(Told).Trim() : $"{RuntimeInformation.OSArchitecture} computer";
        }
    }

    /// <summary>Whether the screen stays on without a touch of the player's.</summary>
    public static bool StaysAwake
    {
        get => !SDL3.SDL_ScreenSaverEnabled();
        set => _ = value ? SDL3.SDL_DisableScreenSaver() : SDL3.SDL_EnableScreenSaver();
    }

    /// <summary>Takes addresses in place of the system's browser; for tests.</summary>
    public static Action<Uri>? AddressOpener { get; set; }

    /// <summary>Opens a web page or a new mail outside the game. Other kinds of address are refused: they could start programs.</summary>
    public static bool OpenAddress(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https" or "mailto")
            return Open(uri);
        Log.Warning($"Not an address of a page or a mail: {address}");
        return false;
    }

    /// <summary>Opens a web page that lies among the game's own files.</summary>
    public static bool OpenPage(string file)
    {
        if (Path.GetExtension(file) == ".html")
            return Open(new Uri(Path.GetFullPath(file)));
        Log.Warning($"Not a page: {file}");
        return false;
    }

    private static bool Open(Uri address)
    {
        if (AddressOpener is { } opener)
        {
            opener(address);
            return true;
        }
        if (Host.Current.FindSystem<Window>() is { IsOnScreen: true } && SDL3.SDL_OpenURL(address.AbsoluteUri))
            return true;
        Log.Warning($"The system opens no {address.Scheme} addresses.");
        return false;
    }

    internal static void Reset(bool isStepped) => _set = isStepped ? (Stepped, 0) : null;

    private static unsafe string? ReadLanguage()
    {
        using var preferred = SDL3.SDL_GetPreferredLocales();
        return preferred is { Count: > 0 } ? Marshal.PtrToStringUTF8((nint)preferred[0].language) : null;
    }
}
