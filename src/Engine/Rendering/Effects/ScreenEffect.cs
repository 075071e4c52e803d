using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>Changes the finished picture of the world, below the interface. Stands on any visible object;
/// several work one after the other, in the order in which they came into being.</summary>
public abstract class ScreenEffect : Component
{
    /// <summary>The shader that does it, with its present values.</summary>
    internal abstract Material Pass { get; }

    /// <summary>Without effect it costs nothing.</summary>
    internal virtual bool IsSeen => true;

    /// <summary>Its shader asks with "earlierAt" what it made of the frame before.</summary>
    internal virtual bool Remembers => false;

    /// <summary>Its pass as it begins in the middle of a fight, where nobody may wait until the card has learned it.</summary>
    internal virtual Material? SuddenPass => null;
}
