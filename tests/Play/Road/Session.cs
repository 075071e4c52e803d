using System.Diagnostics;
using System.Runtime.ExceptionServices;
using Engine.Input;
using Engine.Interface;
using Engine.Platform;
using Engine.Platform.Launch;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Tests.Road;

/// <summary>One start of the real program, from its menu to its end, with a player before it.</summary>
internal sealed class Session
{
    private const float Patience = 30;

    public static string PictureFolder { get; } = Path.Combine(GameContent.TestFolder, "..", "pictures", "road");

    private readonly Dictionary<string, Func<Pilot, bool>> _moments;
    private readonly InputSource _device = Host.Current.System<InputSystem>().CreateSource();

    private readonly Newcomer _newcomer;

    private Session(Dictionary<string, Func<Pilot, bool>> moments)
    {
        _moments = moments;
        _newcomer = new Newcomer(_device, PilotSkill.Good) { SkipsFilms = true, Surprise = 5 };
        Host.Current.IsDrawing = false;
    }

    public Pilot Pilot => _newcomer.Pilot;

    /// <summary>Runs the program on a player's folder. It must end well, and the story with it. Of each moment the first
    /// that the pilot lives through is kept as a picture, and the moment crossed off.</summary>
    public static void Run(string folder, Dictionary<string, Func<Pilot, bool>> moments, Func<Session, Task> story, bool isNew = false)
    {
        ExceptionDispatchInfo? fault = null;
        Host.Started += Tell;
        try
        {
            var code = Launcher.Run([.. isNew ? (string[])[] : [Veteran.Option.Name], "--offscreen", "--seed", "1", "--data", folder], Veteran.Option);
            fault?.Throw();
            Assert.Equal(0, code);
        }
        finally
        {
            Host.Started -= Tell;
        }

        async void Tell()
        {
            var session = new Session(moments);
            try
            {
                await story(session);
            }
            catch (Exception error)
            {
                fault = ExceptionDispatchInfo.Capture(error);
                await session.TakePicture("fault"); // which may be as black as what failed
            }
            Host.Current.Quit();
        }
    }

    /// <summary>Seconds as the player feels them, while the stepped clock counts many more.</summary>
    public static async Task PassOnEveryClock(float seconds)
    {
        for (var passed = Stopwatch.StartNew(); passed.Elapsed.TotalSeconds < seconds;)
            await Wait.Frame;
    }

    public async Task Until(Func<bool> test, string what, float atMost = Patience)
    {
        for (var end = Time.RealNow + atMost; !test(); await Wait.Frame)
            if (Time.RealNow > end)
                Assert.Fail($"It never happened: {what}.");
    }

    public async Task Press(Key key)
    {
        _device.Press(key);
        await Wait.RealSeconds(0.05f);
        _device.Release(key);
        await Wait.RealSeconds(0.05f);
    }

    /// <summary>Points at a button and presses it.</summary>
    public async Task Click(Button button)
    {
        var corners = button.Rect.GetWorldCorners();
        var middle = (corners[0] + corners[2]) / 2;
        _device.PlaceMouse(new Vector2(middle.X, middle.Y));
        await Wait.RealSeconds(0.05f);
        await Press(Key.MouseLeft);
    }

    /// <summary>Lets the pilot play until something has happened.</summary>
    public async Task PlayUntil(Func<bool> test, string what, float atMost = 120)
    {
        for (var end = Time.RealNow + atMost; !test(); await Wait.Frame)
        {
            if (Time.RealNow > end)
                Assert.Fail($"The pilot never got so far: {what}.");
            if (UIManager.IsActiveWindow("PopupWindow"))
                await Press(Key.Escape); // the ring that leads home stood in his way, and asks
            Pilot.Act();
            foreach (var (name, _) in _moments.Where(moment => moment.Value(Pilot)).ToList())
            {
                _moments.Remove(name);
                await Keep(name);
            }
        }
        Pilot.Rest();
    }

    /// <summary>Lets him be led, and play where nobody leads him.</summary>
    public async Task FollowUntil(Func<bool> test, string what, float atMost = 300)
    {
        for (var end = Time.RealNow + atMost; !test(); await Wait.Frame)
        {
            if (Time.RealNow > end)
                Assert.Fail($"He never got so far: {what}.");
            _newcomer.Follow(isLed: true);
        }
        _newcomer.Follow(isLed: false);
    }

    /// <summary>Until he stands in the hub and nothing more comes.</summary>
    public Task ComeHome() => Until(new Homecoming(_device, _newcomer).Act, "peace in the hub", atMost: 300);

    /// <summary>Sets him down in the hub.</summary>
    public static void Stand(Vector3 place) => FP_Controller.Instance!.Transform.Position = place with { Y = 1.1f };

    /// <summary>Through the menu.</summary>
    public async Task Begin()
    {
        await Until(static () => UIManager.MainMenu is { playButton.IsUsable: true }, "the menu can be used");
        await Wait.RealSeconds(4);
        if (UIManager.IsActiveWindow("PersonalDataUsageDialog"))
            await Press(Key.Enter);
        await Keep("menu");
        await Press(Key.Enter);
        await Until(static () => FP_Controller.Instance.Exists(), "the game begins");
    }

    /// <summary>By the settings into the menu, and out.</summary>
    public async Task Leave()
    {
        await Wait.RealSeconds(0.3f);
        await Press(Key.Escape);
        await Until(static () => GameObject.FindFirst<SettingsWindow>() is not null, "the settings open");
        await Wait.RealSeconds(1);
        await Click(GameObject.FindFirst<SettingsWindow>()!.mainMenuButton.button);
        await Until(static () => UIManager.MainMenu is { exitButton.IsUsable: true }, "the menu comes back");
        await Wait.RealSeconds(4);
        await Click(UIManager.MainMenu!.exitButton);
        await Until(static () => Host.Current.IsQuitting, "the program ends");
    }

    /// <summary>Keeps what the player sees now. Only these frames are drawn.</summary>
    public async Task Keep(string name) => Assert.False(await TakePicture(name), $"The picture '{name}' is empty.");

    /// <summary>Answers whether it is empty.</summary>
    private async Task<bool> TakePicture(string name)
    {
        var host = Host.Current;
        host.IsDrawing = true;
        await Wait.Frame;
        await Wait.EndOfFrame;
        using var picture = Picture.OfScreen();
        host.IsDrawing = false;
        picture.Save(Path.Combine(PictureFolder, name + ".png"));
        return picture.IsEmpty;
    }
}
