using Engine.Content;
using Engine.Interface;
using Engine.Scenes;

namespace Engine.Rendering;

/// <summary>A sprite that stands in the world.</summary>
public sealed class SpriteRenderer : Renderer
{
    [Authored, Optional] private Sprite? sprite;
    [Authored] private Vector4 colour = Vector4.One;
    [Authored] private Vector2 size = Vector2.One;
    [Authored] private bool facesCamera;

    public Sprite? Sprite
    {
        get => sprite;
        set => sprite = value;
    }

    public Vector4 Colour
    {
        get => colour;
        set => colour = value;
    }

    /// <summary>Metres at a scale of 1.</summary>
    public Vector2 Size
    {
        get => size;
        set => size = value;
    }

    /// <summary>Turned to the camera each time it is drawn.</summary>
    public bool FacesCamera
    {
        get => facesCamera;
        set => facesCamera = value;
    }

    public override Box LocalBounds => new(new Vector3(-size / 2, 0), new Vector3(size / 2, 0));
}
