using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using Engine.Interface;
using Engine.Platform;

namespace Engine.Rendering;

/// <summary>A picture for materials. Its name is the key by which others replace it.</summary>
public sealed class Texture
{
    private static readonly ConditionalWeakTable<Sprite, Texture> OfSprites = [];

    /// <summary>Pixels of a sprite's longer side: in the world one comes close to it.</summary>
    private const float Fineness = 256;
    private const int MostFineness = 4;

    private readonly Pixels? _pixels;
    private readonly int _fineness;

    /// <summary>Red, green, blue and alpha of each pixel, lowest row first.</summary>
    public Texture(string name, int width, int height, byte[] pixels) => (Name, _pixels) = (name, new Pixels(width, height, pixels));

    /// <summary>Its pixels are drawn in the background, long before a shot or a splash first needs them.</summary>
    private Texture(Sprite sprite)
    {
        (Name, Sprite) = (sprite.Name, sprite);
        _fineness = Math.Clamp((int)(Fineness / Math.Max(sprite.Size.X, sprite.Size.Y)), 1, MostFineness);
        if (!Host.Current.IsHeadless)
            sprite.Prepare(_fineness);
    }

    public string Name { get; }

    /// <summary>What it shows, if that is a sprite.</summary>
    internal Sprite? Sprite { get; }

    /// <summary>Shown with hard edges between its pixels, as a table of colours.</summary>
    public bool IsSharp { get; init; }

    /// <summary>The sprite of this name, or the colours of the model at this path.</summary>
    public static Texture? Find(string name)
    {
        var content = Host.Current.Content;
        return content.Sprites.Find(name) is { } sprite ? Of(sprite) : content.Models.Find(name)?.Colours;
    }

    /// <summary>The one texture that shows a sprite.</summary>
    public static Texture Of(Sprite sprite) => OfSprites.GetValue(sprite, static sprite => new Texture(sprite));

    /// <summary>For fields of content files.</summary>
    public static bool TryParse(string text, [NotNullWhen(true)] out Texture? texture) => (texture = Find(text)) is not null;

    public override string ToString() => Name;

    /// <summary>Lowest row first; none while a sprite can't be drawn.</summary>
    internal Pixels? Read()
    {
        if (_pixels is not null || Sprite!.Draw(_fineness) is not { } drawn)
            return _pixels;
        var row = drawn.Width * 4;
        var upright = new byte[drawn.Bytes.Length];
        for (var y = 0; y < drawn.Height; y++)
            drawn.Bytes.AsSpan(y * row, row).CopyTo(upright.AsSpan((drawn.Height - 1 - y) * row));
        return drawn with { Bytes = upright };
    }
}
