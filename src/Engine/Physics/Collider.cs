using Engine.Scenes;

namespace Engine.Physics;

/// <summary>A shape that bodies touch and rays meet.</summary>
public abstract class Collider : Component
{
    /// <summary>A volume is passed through and notices what enters it.</summary>
    public bool isVolume;
}
