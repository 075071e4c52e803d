using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using Engine.Interface;
using Engine.Storage;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine.Platform;

/// <summary>The program's window with its OpenGL 3.3 context; without a screen it draws into memory.</summary>
public sealed unsafe class Window : HostSystem
{
    private const string FullScreenPreference = "FullScreen";
    private const string NoDisplay = "No display: start the program on a desktop, or add --headless.";

    /// <summary>Parts of the names of drivers that draw with the processor, on Linux, Windows and Mac.</summary>
    private static readonly string[] SoftwareDrivers = ["llvmpipe", "softpipe", "SwiftShader", "Basic Render", "Software Renderer"];

    private readonly WindowSize? _playersSize;
    private SDL_Window* _handle;
    private SDL_GLContextState* _context;
    private bool _isFinishing;

    internal Window(HostOptions options)
    {
        IsOnScreen = !options.IsOffscreen;
        // The fingers' own events suffice; a touch would press twice if it moved the mouse as well.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        if (options.IsOffscreen)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        SDL_SetAppMetadata(options.Title, null, options.Title); // docks and lists of windows show the last one
        var hasOwnThread = IsOnScreen && !HasCard && GiveDriverOwnThread();
        Require(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO), NoDisplay);

        _playersSize = options.HasPlayersSize ? new WindowSize() : null;
        var (width, height, isMaximised) = options.HasPlayersSize ? WindowSize.Recall() : (options.Width, options.Height, false);
        var coarse = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIDDEN
            | (isMaximised ? SDL_WindowFlags.SDL_WINDOW_MAXIMIZED : 0);
        // All pixels of a scaled screen. Who names a size means pixels, as the places in a script do.
        var fine = options.HasPlayersSize ? coarse | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY : coarse;
        Open(options.Title, width, height, fine, depthBits: 24);
        var driver = Gl.GetStringS(StringName.Renderer);
        IsDrawnBySoftware = Array.Exists(SoftwareDrivers, part => driver.Contains(part, StringComparison.OrdinalIgnoreCase));
        Device.HasGraphicsCard = !IsDrawnBySoftware;
        HasDepths = !IsDrawnBySoftware || !IsOnScreen;
        if (!HasDepths)
        {
            Close();
            if (!hasOwnThread && GiveDriverOwnThread())
            {
                SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
                Require(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO), NoDisplay);
            }
            // The software driver would take four times as long for all pixels.
            Open(options.Title, width, height, coarse, depthBits: 0);
        }
        SDL_SetWindowMinimumSize(_handle, 640, 360);
        SDL_ShowWindow(_handle);
        if (IsOnScreen && Preferences.GetInt(FullScreenPreference) == 1)
            SDL_SetWindowFullscreen(_handle, true);
        ReadSize();
    }

    /// <summary>Every event of the machine, before the frame reads it.</summary>
    internal event Action<SDL_Event>? EventRead;

    internal SDL_Window* Handle => _handle;

    /// <summary>False while it draws into memory, where no player can reach it.</summary>
    internal bool IsOnScreen { get; }

    /// <summary>The processor fills the pixels, with all its cores.</summary>
    internal bool IsDrawnBySoftware { get; }

    /// <summary>Whether the window has a depth buffer. The software driver is twice as quick without; cards smooth edges with it.</summary>
    internal bool HasDepths { get; }

    /// <summary>How long the last picture kept the game waiting until all its pixels were filled; known of the software driver alone.</summary>
    internal float WaitForPixels { get; private set; }

    /// <summary>How long the last frame had nothing left to do.</summary>
    internal float Rest { get; set; }

    /// <summary>Pixels of the picture for each unit in which the system places the pointer.</summary>
    internal float PixelDensity { get; private set; } = 1;

    /// <summary>Draws into this window; only on the thread that runs the game.</summary>
    public GL Gl { get; private set; }

    public bool IsMinimised => (SDL_GetWindowFlags(_handle) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0;

    /// <summary>Fills the whole screen, without a frame. What the player wants holds at the next start, too.</summary>
    internal bool IsFullScreen
    {
        get => (SDL_GetWindowFlags(_handle) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set
        {
            Preferences.Set(FullScreenPreference, value ? 1 : 0);
            SDL_SetWindowFullscreen(_handle, value);
            SDL_SyncWindow(_handle); // systems take a moment for it, and some refuse: whoever asks then hears what has come of it
        }
    }

    /// <summary>Sets the icon of the window, also in the system's list of programs.</summary>
    internal void ShowSign(Pixels? sign)
    {
        if (sign is null || !IsOnScreen)
            return;
        fixed (byte* bytes = sign.Bytes)
        {
            var surface = SDL_CreateSurfaceFrom(sign.Width, sign.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, (nint)bytes, sign.Width * 4);
            SDL_SetWindowIcon(_handle, surface);
            SDL_DestroySurface(surface);
        }
    }

    /// <summary>How many refreshes of the screen each frame lasts at least.</summary>
    internal int RefreshesPerFrame
    {
        get;
        set
        {
            field = Math.Max(0, value);
            SDL_GL_SetSwapInterval(field);
        }
    }

    /// <summary>Frames a second that the screen shows, as far as it says so.</summary>
    internal float RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_handle));
            return mode is null || mode->refresh_rate <= 0 ? 60 : mode->refresh_rate;
        }
    }

    public override FrameWork Work => FrameWork.Drawing;

    public override void ReadEvents()
    {
        SDL_Event next;
        while (SDL_PollEvent(&next))
        {
            if (next.Type is SDL_EventType.SDL_EVENT_QUIT)
                Host.Current.Quit();
            EventRead?.Invoke(next);
        }
        ReadSize();
        _playersSize?.Follow(_handle);
    }

    /// <summary>Shows a message in a box of its own, also before there is a window, and waits until it is closed.</summary>
    internal static void Tell(string title, string message) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);

    /// <summary>Sleeps until something happens to the window, at most so long.</summary>
    internal static void AwaitEvent(int milliseconds) => SDL_WaitEventTimeout(null, milliseconds);

    /// <summary>Shows what was drawn in this frame. The software driver still fills pixels then, and does so while the game reckons the next frame.</summary>
    public override void EndFrame()
    {
        _isFinishing |= IsDrawnBySoftware;
        if (_isFinishing)
            Gl.Flush();
        else
            Show();
    }

    /// <summary>Shows the last frame if its pixels were still being filled. Whoever draws into the window itself or lets time pass between two frames asks for it first.</summary>
    internal void ShowFinished()
    {
        if (!_isFinishing)
            return;
        _isFinishing = false;
        Show();
    }

    public override void Dispose()
    {
        Close();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        base.Dispose();
    }

    [MemberNotNull(nameof(Gl))]
    private void Open(string title, int width, int height, SDL_WindowFlags flags, int depthBits)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, depthBits);
        _handle = SDL_CreateWindow(title, width, height, flags);
        Require(_handle is not null, NoDriver);
        _context = SDL_GL_CreateContext(_handle);
        Require(_context is not null, NoDriver);
        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        Require(HasNeededVersion, NoDriver, Gl.GetStringS(StringName.Version));
    }

    private void Close()
    {
        Gl.Dispose();
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_handle);
    }

    /// <summary>Where Linux has no card at all, its software driver is known before one connects to the screen.
    /// To connect twice takes time, and a screen that nobody else uses begins anew between the two, and may be away just then.</summary>
    private static bool HasCard => !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri");

    /// <summary>Linux' software driver reckons corners in the thread that asks for them, which is half of the game's work, unless it is told otherwise.
    /// It reads that when a program first connects to the screen.</summary>
    private static bool GiveDriverOwnThread()
    {
        if (!OperatingSystem.IsLinux())
            return false;
        SDL_setenv_unsafe("mesa_glthread", "true", overwrite: 0);
        SDL_setenv_unsafe("MESA_DEBUG", "silent", overwrite: 0); // it would remark on that in the console
        return true;
    }

    private void Show()
    {
        if (IsDrawnBySoftware)
        {
            var begun = Stopwatch.GetTimestamp();
            Gl.Finish();
            WaitForPixels = (float)Stopwatch.GetElapsedTime(begun).TotalSeconds;
        }
        SDL_GL_SwapWindow(_handle);
        if (!IsOnScreen || Host.Current.Meter is not null)
            Gl.Finish(); // or the driver would put frame after frame off, and draw them all in a later one
    }

    private void ReadSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_handle, &width, &height);
        Screen.Resize(width, height);
        PixelDensity = SDL_GetWindowPixelDensity(_handle);
    }

    /// <summary>Windows without the driver of the card's maker hands out OpenGL 1.1, whatever was asked for.</summary>
    private bool HasNeededVersion
    {
        get
        {
            int major = 0, minor = 0; // so old a driver doesn't know the question, and leaves them
            Gl.GetInteger(GetPName.MajorVersion, &major);
            Gl.GetInteger(GetPName.MinorVersion, &minor);
            return (major, minor).CompareTo((3, 3)) >= 0;
        }
    }

    private string NoDriver => OperatingSystem.IsLinux() ? "No OpenGL 3.3: install the graphics driver, or libgl1-mesa-dri and libegl1 for the software driver."
        : IsOnScreen ? "No OpenGL 3.3: install the graphics driver of the card's maker."
        : "Only Linux draws without a window. Elsewhere a script takes pictures in one: --input FILE --pictures FOLDER.";

    private static void Require(bool worked, string missing, string? found = null)
    {
        if (!worked)
            throw new DeviceMissingException($"{missing} ({found ?? SDL_GetError()})");
    }
}

/// <summary>The machine lacks something without which the program can't run; the message says what.</summary>
public sealed class DeviceMissingException(string message) : Exception(message);
