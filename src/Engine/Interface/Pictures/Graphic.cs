using Engine.Content;
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Something drawn on a canvas that may take touches.</summary>
public abstract class Graphic : Component
{
    [Authored] private Vector4 _colour = Vector4.One;
    [Authored] private bool _takesTouches;
    [Authored, Optional] private Material? _material;

    /// <summary>Red, green, blue and alpha, 0 to 1; tints what is drawn.</summary>
    public Vector4 Colour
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

    /// <summary>Grey, outline or shine; none for the normal look.</summary>
    public Material? Material
    {
        get => _material;
        set => _material = value;
    }

    /// <summary>Whether a pointer inside the rectangle meets the graphic there; the point is in its own space.</summary>
    internal virtual bool IsHit(Vector2 point) => true;

    internal abstract void Paint(Painter painter, Area area);
}
