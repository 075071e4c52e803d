using Engine.Rendering;

namespace Engine.Interface;

/// <summary>What a finger, the mouse or a pointer driven by code does. Each pointer has one that goes on being used: keep its values, not the event.</summary>
public sealed class PointerEvent
{
    internal PointerEvent(int id) => Id = id;

    /// <summary>0 is the mouse; each finger has its own from 1 up, pointers of the code from 100 up.</summary>
    public int Id { get; }

    /// <summary>Pixels of the screen from its lower left corner.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>The movement since the last frame.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Where the press was; of a late one, where the finger lay.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>That of the canvas under the press.</summary>
    public Camera Camera { get; internal set; } = null!;

    /// <summary>On a press: the finger lay there before this could be pressed, and pushes now. It holds what it lies on, but didn't mean to press it.</summary>
    public bool IsLate { get; internal set; }

    /// <summary>On a release: the pointer was taken away, and no click follows.</summary>
    public bool IsCancelled { get; internal set; }

    /// <summary>Marked by a receiver that has dealt with the event.</summary>
    public bool IsUsed { get; set; }
}
