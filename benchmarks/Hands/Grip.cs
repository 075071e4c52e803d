using Engine.Input;

namespace Benchmarks.Hands;

/// <summary>How a hand does something on its device, and how it ends that.</summary>
/// <param name="Name">The same for what can't be done twice at once.</param>
internal sealed record Grip(string Name, Action<InputSource> Press, Action<InputSource> Release)
{
    public static Grip Of(Key key) => new($"{key}", device => device.Press(key), device => device.Release(key));

    /// <summary>Both at once.</summary>
    public Grip With(Grip other) => new($"{Name} with {other.Name}", Press + other.Press, Release + other.Release);
}
