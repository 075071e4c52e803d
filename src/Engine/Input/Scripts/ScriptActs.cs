namespace Engine.Input.Scripts;

/// <summary>The acts that a script's line can name.</summary>
internal static class ScriptActs
{
    // Long enough to last a few frames, as a person's press does.
    private const float Tap = 0.05f;

    public static Func<ScriptPlayer, Task> Read(ScriptWords words) => words.Next() switch
    {
        "press" => Hold(words.Name<Key>(), Tap),
        "hold" => Hold(words.Name<Key>(), words.Number()),
        "mouse" => MoveMouse(words.Pair(), words.Over()),
        "point" => Point(words.Pair()),
        "wheel" => Turn(words.Number()),
        "type" => Type(words.Rest()),
        "finger" => ReadFinger((long)words.Number(), words),
        "pad" => ReadPad(words),
        "picture" => TakePicture(words.Next()),
        "quit" => Quit,
        _ => throw new FormatException(),
    };

    private static Func<ScriptPlayer, Task> ReadFinger(long finger, ScriptWords words)
    {
        switch (words.Next())
        {
            case "down":
                var at = words.Pair();
                return Do(player => player.TouchDown(finger, at));
            case "to":
                var (to, over) = (words.Pair(), words.Over());
                return player => player.MoveFinger(finger, to, over);
            case "up":
                return Do(player => player.Source.Lift(finger));
            default:
                throw new FormatException();
        }
    }

    private static Func<ScriptPlayer, Task> ReadPad(ScriptWords words)
    {
        var name = words.Next();
        if (name is "LeftStick" or "RightStick" && !words.IsOver)
        {
            var (x, y) = name == "LeftStick" ? (PadAxis.LeftStickX, PadAxis.LeftStickY) : (PadAxis.RightStickX, PadAxis.RightStickY);
            var (lean, over) = (words.Pair(), words.Over());
            return player => Task.WhenAll(player.Lean(x, lean.X, over), player.Lean(y, lean.Y, over));
        }
        if (name is "LeftTrigger" or "RightTrigger")
        {
            var axis = name == "LeftTrigger" ? PadAxis.LeftTrigger : PadAxis.RightTrigger;
            var (pull, over) = words.IsOver ? (1, Tap) : (words.Number(), words.Over());
            return player => player.Lean(axis, pull, over);
        }
        return Hold(new ScriptWords(name).Name<Key>("Pad"), Math.Max(Tap, words.Over()));
    }

    private static Func<ScriptPlayer, Task> Hold(Key key, float seconds) => player => player.Hold(key, seconds);

    private static Func<ScriptPlayer, Task> MoveMouse(Vector2 by, float over) => player => player.MoveMouse(by, over);

    private static Func<ScriptPlayer, Task> Point(Vector2 at) => Do(player => player.Source.PlaceMouse(at));

    private static Func<ScriptPlayer, Task> Turn(float steps) => Do(player => player.Source.TurnWheel(steps));

    private static Func<ScriptPlayer, Task> Type(string text) => Do(player => player.Source.Type(text));

    private static Func<ScriptPlayer, Task> TakePicture(string name) => player => player.TakePicture(name);

    private static Task Quit(ScriptPlayer player)
    {
        player.Quit();
        return Task.CompletedTask;
    }

    private static Func<ScriptPlayer, Task> Do(Action<ScriptPlayer> act) => player =>
    {
        act(player);
        return Task.CompletedTask;
    };
}
