using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Draws a border around the image or text beside it.</summary>
public class Outline : Component
{
    [Authored] private Vector4 _colour = new(0, 0, 0, 1);
    [Authored] private Vector2 _distance = new(2);

    public Vector4 Colour
    {
        get => _colour;
        set => _colour = value;
    }

    /// <summary>The border's width in x and y, in canvas units.</summary>
    public Vector2 Distance
    {
        get => _distance;
        set => _distance = value;
    }
}
