namespace Engine.Rendering;

/// <summary>A picture for materials. Its name is the key by which others replace it.</summary>
public sealed class Texture(string name, int width, int height, byte[] pixels)
{
    public string Name { get; } = name;

    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>Shown with hard edges between its pixels, as for a table of colours.</summary>
    public bool IsSharp { get; init; }

    /// <summary>Red, green, blue and alpha of each pixel, lowest row first.</summary>
    internal byte[] Pixels { get; } = pixels;

    public override string ToString() => Name;
}
