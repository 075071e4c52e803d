using Engine.Content;

namespace Engine.Rendering;

/// <summary>How a camera's picture is graded.</summary>
public sealed class ScreenProfile : DataAsset
{
    public Vector4 tint = Vector4.One;
    public float contrast = 1;
    public float saturation = 1;

    /// <summary>How dark the corners get, 0 to 1.</summary>
    public float vignette;
}
