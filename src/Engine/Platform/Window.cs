using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine.Platform;

/// <summary>The program's window with its OpenGL 3.3 context; without a screen it draws into memory.</summary>
public sealed unsafe class Window : HostSystem
{
    private readonly SDL_Window* _handle;
    private readonly SDL_GLContextState* _context;

    internal Window(HostOptions options)
    {
        if (options.IsOffscreen)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        Require(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO), "No display: start the program on a desktop, or add --headless.");

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        const string NoDriver = "No OpenGL 3.3: install the graphics driver, or libgl1-mesa-dri and libegl1 for the software driver.";
        _handle = SDL_CreateWindow(options.Title, options.Width, options.Height, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE);
        Require(_handle is not null, NoDriver);
        _context = SDL_GL_CreateContext(_handle);
        Require(_context is not null, NoDriver);
        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        ReadSize();
    }

    /// <summary>Draws into this window; only on the thread that runs the game.</summary>
    public GL Gl { get; }

    /// <summary>Width of the drawn picture in pixels.</summary>
    public int Width { get; private set; }

    /// <summary>Height of the drawn picture in pixels.</summary>
    public int Height { get; private set; }

    public bool IsMinimised => (SDL_GetWindowFlags(_handle) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0;

    /// <summary>Whether showing a picture waits for the screen's next refresh.</summary>
    public bool IsSynchronised
    {
        set => SDL_GL_SetSwapInterval(value ? 1 : 0);
    }

    public override void ReadEvents()
    {
        SDL_Event next;
        while (SDL_PollEvent(&next))
            if (next.Type is SDL_EventType.SDL_EVENT_QUIT)
                Host.Current.Quit();
        ReadSize();
    }

    /// <summary>Shows what was drawn in this frame.</summary>
    public override void EndFrame() => SDL_GL_SwapWindow(_handle);

    public override void Dispose()
    {
        Gl.Dispose();
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_handle);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        base.Dispose();
    }

    private void ReadSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_handle, &width, &height);
        (Width, Height) = (width, height);
    }

    private static void Require(bool worked, string missing)
    {
        if (!worked)
            throw new DeviceMissingException($"{missing} ({SDL_GetError()})");
    }
}

/// <summary>The machine lacks something without which the program can't run; the message says what.</summary>
public sealed class DeviceMissingException(string message) : Exception(message);
