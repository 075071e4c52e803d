using Engine.Platform;
using Engine.Storage;
using SDL;
using static SDL.SDL3;

namespace Tests.Platform;

public sealed unsafe class WindowTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("window").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void It_opens_with_two_thirds_of_the_screen_and_later_as_it_was_left()
    {
        var screen = new SDL_Rect();
        var first = (0, 0);
        Play(() =>
        {
            screen = ReadScreen();
            first = (screen.h * 32 / 27, screen.h * 2 / 3);
            Assert.Equal(first, (Screen.Width, Screen.Height));
            SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), 700, 400);
        });
        Play(() =>
        {
            Assert.Equal((700, 400), (Screen.Width, Screen.Height));
            SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), screen.w + 1, 400);
        });
        Play(() => Assert.Equal(first, (Screen.Width, Screen.Height))); // as if he had come to a smaller screen
        Play(() => Assert.Equal(screen.w + 1, Preferences.GetInt("WindowWidth"))); // for his return to the large one
    }

    private static SDL_Rect ReadScreen()
    {
        SDL_Rect screen;
        Assert.True(SDL_GetDisplayBounds(SDL_GetPrimaryDisplay(), &screen));
        return screen;
    }

    private void Play(Action act)
    {
        using var host = new Host(new HostOptions { IsOffscreen = true, IsStepped = true, HasPlayersSize = true, DataFolder = _folder });
        host.Run(1);
        act();
        host.Run(1);
    }
}
