namespace Korvath;

/// <summary>An image that is either tinted or clear.</summary>
public class TintedImage
{
    public Image atlasImage;
    public Vector4 tintedIconColor = Vector4.One;
    public Vector4 clearIconColor = Vector4.One;

    public void SetTint(bool state) => atlasImage.Colour = state ? tintedIconColor : clearIconColor;
}
