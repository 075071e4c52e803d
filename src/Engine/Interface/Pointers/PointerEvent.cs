namespace Engine.Interface;

/// <summary>What a finger, the mouse or a pointer driven by code does.</summary>
public sealed class PointerEvent
{
    /// <summary>0 is the mouse, each finger has its own from 1 up.</summary>
    public int Id { get; internal set; }

    /// <summary>Pixels of the screen from its lower left corner.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>The movement since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Where the press was.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>On a release: the pointer was taken away, and no click follows.</summary>
    public bool IsCancelled { get; internal set; }

    /// <summary>Marked by a receiver that has dealt with the event.</summary>
    public bool IsUsed { get; set; }
}
