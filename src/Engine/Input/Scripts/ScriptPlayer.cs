using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Input.Scripts;

/// <summary>Plays a script through an input source of its own, as if a player did it.</summary>
public sealed class ScriptPlayer(Host host, InputScript script, string pictureFolder = "pictures")
{
    private const float Patience = 60;

    private readonly Dictionary<long, Vector2> _fingers = [];

    /// <summary>Nobody sees the frames between two pictures, so they aren't drawn: that is nine tenths of the work.</summary>
    public bool DrawsPicturesAlone { get; init; }

    internal InputSource Source { get; } = host.System<InputSystem>().CreateSource();

    /// <summary>Ends when the last line has begun; a line that waits for an object in vain ends the program.</summary>
    public async Task Play()
    {
        var start = Time.RealNow;
        var last = start;
        host.IsDrawing = !DrawsPicturesAlone;
        foreach (var line in script.Lines)
        {
            if (line.When == ScriptTime.Until)
            {
                if (!await Appears(line.Awaited))
                    return;
                last = Time.RealNow;
                continue;
            }
            last = line.When == ScriptTime.AfterLast ? last + line.Seconds : Math.Max(last, start + line.Seconds);
            if (Time.RealNow < last)
                await Wait.Until(() => Time.RealNow >= last);
            _ = Begin(line);
            if (script.IsLive)
                await Wait.Frame; // a picture is taken at the end of a frame, and is wanted before the next line comes
        }
    }

    internal async Task Hold(Key key, float seconds)
    {
        Source.Press(key);
        await Wait.RealSeconds(seconds);
        Source.Release(key);
    }

    internal Task MoveMouse(Vector2 by, float over)
    {
        var moved = 0f;
        return Over(over, share =>
        {
            Source.MoveMouse(by * (share - moved));
            moved = share;
        });
    }

    internal void TouchDown(long finger, Vector2 at)
    {
        _fingers[finger] = at;
        Source.Touch(finger, at);
    }

    internal Task MoveFinger(long finger, Vector2 to, float over)
    {
        var from = _fingers.GetValueOrDefault(finger, to);
        return Over(over, share => Source.MoveFinger(finger, _fingers[finger] = Vector2.Lerp(from, to, share)));
    }

    /// <summary>Holds a stick or trigger so far; it springs back after the given seconds, or stays for 0.</summary>
    internal async Task Lean(PadAxis axis, float value, float seconds)
    {
        Source.Lean(axis, value);
        if (seconds == 0)
            return;
        await Wait.RealSeconds(seconds);
        Source.Lean(axis, 0);
    }

    internal async Task TakePicture(string name)
    {
        if (host.IsHeadless)
            return;
        host.IsDrawing = true;
        await Wait.EndOfFrame;
        host.IsDrawing = !DrawsPicturesAlone;
        using var picture = Picture.OfScreen();
        if (picture.IsEmpty)
            Log.Error($"The picture '{name}' is empty.");
        picture.Save(Path.Combine(pictureFolder, name + ".png"));
    }

    internal void Quit() => host.Quit();

    private static async Task Over(float seconds, Action<float> act)
    {
        var start = Time.RealNow;
        while (Time.RealNow < start + seconds)
        {
            act((float)((Time.RealNow - start) / seconds));
            await Wait.Frame;
        }
        act(1);
    }

    private async Task Begin(ScriptLine line)
    {
        try
        {
            await line.Act!(this);
        }
        catch (Exception error)
        {
            Log.Exception(error, null);
        }
    }

    private async Task<bool> Appears(string name)
    {
        var patience = Time.RealNow + Patience;
        await Wait.Until(() => host.Scenes.FindObject(name).Exists() || Time.RealNow > patience);
        if (host.Scenes.FindObject(name).Exists())
            return true;
        Log.Error($"The script waited {Patience} s for '{name}' in vain.");
        host.Quit();
        return false;
    }
}
