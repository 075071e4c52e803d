using Engine.Content;
using Engine.Scenes;

namespace Engine.Physics;

/// <summary>Gives one convex collider to each solid of its object's model.</summary>
public sealed class ModelCollider : Component
{
    [Authored] private bool isVolume;
    [Authored] private bool moves;

    /// <summary>The colliders are passed through and notice what enters them.</summary>
    public bool IsVolume
    {
        get => isVolume;
        set => isVolume = value;
    }

    /// <summary>See <see cref="Collider.Moves"/>.</summary>
    public bool Moves
    {
        get => moves;
        set => moves = value;
    }
}
