namespace Engine.Rendering;

/// <summary>A picture for materials. Its name is the key by which others replace it.</summary>
public sealed class Texture(int width, int height, byte[] pixels) : Content.DataAsset
{
    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>Red, green, blue, alpha for each pixel, lowest row first.</summary>
    public byte[] Pixels { get; } = pixels;
}
