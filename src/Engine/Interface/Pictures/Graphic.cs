using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Something drawn on a canvas that may take touches.</summary>
public abstract class Graphic : Component
{
    [Authored] private Vector4 _colour = Vector4.One;
    [Authored] private bool _takesTouches;

    /// <summary>Red, green, blue and alpha, 0 to 1; tints what is drawn.</summary>
    public virtual Vector4 Colour
    {
        get => _colour;
        set => _colour = value;
    }

    /// <summary>Otherwise pointers reach what lies behind.</summary>
    public bool TakesTouches
    {
        get => _takesTouches;
        set => _takesTouches = value;
    }
}
