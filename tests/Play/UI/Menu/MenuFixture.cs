using Engine.Input;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.UI.Menu;

/// <summary>The game from its start into the main menu, as often as a test likes, on one device.</summary>
public abstract class MenuFixture : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("menu").FullName;
    private Host? _host;

    protected Host Host => _host!;

    protected InputSource Device { get; private set; } = null!;

    protected int ScreenHeight { get; set; } = 1080;

    protected static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    protected static MainMenuWindow Menu => GameObject.FindFirst<MainMenuWindow>()!;

    public void Dispose()
    {
        Quit();
        Directory.Delete(_folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected void Start(string scene = "MenuScene", bool answersQuestion = true)
    {
        Quit();
        _ = typeof(MainMenuWindow).Assembly; // its classes must be known
        _host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, Width = 1920, Height = ScreenHeight, Seed = 1, ContentRoots = [GameContent.Folder], DataFolder = _folder });
        Device = _host.System<InputSystem>().CreateSource();
        Store.IsPersonalDataUsageDialogShowed.Value |= answersQuestion;
        var load = _host.Scenes.Load(scene);
        RunUntil(() => load.IsDone);
        Run(0.05f);
    }

    protected void Quit()
    {
        _host?.Dispose();
        _host = null;
    }

    protected void Run(float seconds) => Host.Run(seconds);

    protected void RunUntil(Func<bool> test, float atMost = 10) => Host.RunUntil(test, atMost);

    /// <summary>Steers a gamepad's cursor there.</summary>
    protected void PointAt(RectTransform target)
    {
        var corners = target.GetWorldCorners();
        Device.Lean(PadAxis.LeftStickX, 0.2f);
        Run(0.1f);
        var cursor = GameObject.FindFirst<PadCursor>()!.cursor;
        RunUntil(() =>
        {
            var way = (corners[0] + corners[2]) / 2 - cursor.Position;
            Device.Lean(PadAxis.LeftStickX, Math.Clamp(way.X / 40, -1, 1));
            Device.Lean(PadAxis.LeftStickY, Math.Clamp(way.Y / 40, -1, 1));
            return way.Length() < 30;
        });
    }

    protected void Press(Key key)
    {
        Device.Press(key);
        Run(0.05f);
        Device.Release(key);
        Run(0.05f);
    }
}
