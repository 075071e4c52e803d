using System.Numerics;
using Engine.Input;
using Engine.Interface;

namespace Piloting;

/// <summary>Keyboard and mouse in somebody's hands, which are never quite still. Whatever device he holds, he calls what he wants by its key or mouse button:
/// the others have ways of their own for most of it, and for the rest he reaches for the keyboard.</summary>
public class HeldDevice(InputSource source, int seed)
{
    private const float DegreesPerPixel = 0.06f;
    private const float KeyShare = 0.38f;

    /// <summary>Pixels by which a mouse slips as its button goes down.</summary>
    private const float Slip = 3;

    /// <summary>All that one may hold. Whatever joins them has its line here.</summary>
    private static readonly (string Name, Func<InputSource, int, HeldDevice> Take)[] Kinds =
    [
        ("keys", static (source, seed) => new HeldDevice(source, seed)),
        ("gamepad", static (source, seed) => new HeldGamepad(source, seed)),
        ("fingers", static (source, seed) => new HeldScreen(source, seed)),
    ];

    private readonly Random _chance = new(seed);

    /// <summary>What he holds down, and how each is let go.</summary>
    private readonly Dictionary<Key, Action> _held = [];

    public static IReadOnlyList<string> Names { get; } = Array.ConvertAll(Kinds, static kind => kind.Name);

    /// <summary>He can point at anything on the screen while he walks.</summary>
    public virtual bool CanPoint => !Mouse.IsCaptured;

    protected InputSource Source => source;

    public static HeldDevice Of(string name, InputSource source, int seed) => Kinds.Single(kind => kind.Name == name).Take(source, seed);

    public void Press(Key key)
    {
        if (!_held.ContainsKey(key))
            _held[key] = Begin(key);
    }

    public void Release(Key key)
    {
        if (_held.Remove(key, out var end))
            end();
    }

    public void Hold(Key key, bool isHeld)
    {
        if (isHeld)
            Press(key);
        else
            Release(key);
    }

    public void LetGo()
    {
        foreach (var key in _held.Keys.ToArray())
            Release(key);
        Step(Vector2.Zero);
        Tremble();
    }

    /// <summary>Walks sideways and ahead, at most 1 long, until told otherwise.</summary>
    public virtual void Step(Vector2 way)
    {
        Hold(Key.W, way.Y > KeyShare);
        Hold(Key.S, way.Y < -KeyShare);
        Hold(Key.D, way.X > KeyShare);
        Hold(Key.A, way.X < -KeyShare);
    }

    /// <summary>Turns the view by so many degrees to the right and up, as far as the device can in this frame.</summary>
    public virtual void Turn(Vector2 degrees) => source.MoveMouse(degrees / DegreesPerPixel);

    /// <summary>Once a frame, until it is true: brings the pointer to an element, which the left mouse button presses then.</summary>
    public virtual bool Reach(RectTransform element)
    {
        Hold(Key.LeftAlt, Mouse.IsCaptured || _held.ContainsKey(Key.LeftAlt)); // frees the pointer of who walks
        source.PlaceMouse(MiddleOf(element));
        return !Mouse.IsCaptured;
    }

    /// <summary>Before each frame, sometimes twice, also while he does nothing: what he holds moves a little all the same.</summary>
    public virtual void Tremble()
    {
    }

    /// <summary>Begins to press something and tells how to let it go.</summary>
    protected virtual Action Begin(Key key)
    {
        source.Press(key);
        if (key == Key.MouseLeft)
            source.MoveMouse(new Vector2(_chance.NextSingle() * 2 - 1, _chance.NextSingle() * 2 - 1) * Slip);
        return () => source.Release(key);
    }

    protected static Vector2 MiddleOf(RectTransform element)
    {
        var corners = element.GetWorldCorners();
        return new Vector2(corners[0].X + corners[2].X, corners[0].Y + corners[2].Y) / 2;
    }
}
