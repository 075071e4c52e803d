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

    private Session(Dictionary<string, Func<Pilot, bool>> moments)
    {
        _moments = moments;
        Pilot = new Pilot(_device, PilotSkill.Good);
        Host.Current.IsDrawing = false;
    }

    public Pilot Pilot { get; }

    /// <summary>Runs the program on a player's folder. It must end well, and the story with it. Of each moment the first
    /// that the pilot lives through is kept as a picture, and the moment crossed off.</summary>
    public static void Run(string folder, Dictionary<string, Func<Pilot, bool>> moments, Func<Session, Task> story)
    {
        ExceptionDispatchInfo? fault = null;
        Host.Started += Begin;
        try
        {
            var code = Launcher.Run([Veteran.Option.Name, "--offscreen", "--seed", "1", "--data", folder], Veteran.Option);
            fault?.Throw();
            Assert.Equal(0, code);
        }
        finally
        {
            Host.Started -= Begin;
        }

        async void Begin()
        {
            var session = new Session(moments);
            try
            {
                await story(session);
            }
            catch (Exception error)
            {
                fault = ExceptionDispatchInfo.Capture(error);
                await session.Keep("fault");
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
            Pilot.Act();
            foreach (var (name, _) in _moments.Where(moment => moment.Value(Pilot)).ToList())
            {
                _moments.Remove(name);
                await Keep(name);
            }
        }
        Pilot.Rest();
    }

    /// <summary>Keeps what the player sees now. Only these frames are drawn.</summary>
    public async Task Keep(string name)
    {
        var host = Host.Current;
        host.IsDrawing = true;
        await Wait.Frame;
        await Wait.EndOfFrame;
        using var picture = Picture.OfScreen();
        host.IsDrawing = false;
        Assert.False(picture.IsEmpty, $"The picture '{name}' is empty.");
        picture.Save(Path.Combine(PictureFolder, name + ".png"));
    }
}
