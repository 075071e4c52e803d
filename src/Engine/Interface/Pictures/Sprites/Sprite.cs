using System.Diagnostics.CodeAnalysis;
using Engine.Platform;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>A picture for the interface; one shared instance for each file.</summary>
public sealed class Sprite
{
    private const int MostFineness = 4;
    private const float Stretch = 0.25f;

    private readonly ISpriteSource _source;

    internal Sprite(string name, ISpriteSource source) => (Name, _source) = (name, source);

    /// <summary>An invisible picture.</summary>
    public static Sprite Empty { get; } = new("", new NoPicture());

    public string Name { get; set; }

    /// <summary>In canvas units.</summary>
    public Vector2 Size => _source.Size;

    /// <summary>Widths of the border that isn't stretched: left, lower, right, upper; all 0 stretches the whole.</summary>
    internal Vector4 Border => _source.Border;

    /// <summary>The sprite of this name in any atlas; none if there is none.</summary>
    public static Sprite? Find(string name) => Host.Current.Content.Sprites.Find(name);

    /// <summary>Gets a sprite by path at least one frame later. Requests for one path share it; release each when it isn't shown any more.</summary>
    public static SpriteLoad Load(string path) => new(path);

    /// <summary>For fields of content files.</summary>
    public static bool TryParse(string text, [NotNullWhen(true)] out Sprite? sprite) => (sprite = Find(text)) is not null;

    public override string ToString() => Name;

    /// <summary>How many times as fine as in its own size it is drawn to be shown in another. A small stretch isn't seen.</summary>
    internal int FinenessFor(Vector2 shown) =>
        _source.GrowsFiner ? Math.Clamp((int)MathF.Ceiling(Math.Min(shown.X / Size.X, shown.Y / Size.Y) - Stretch), 1, MostFineness) : 1;

    /// <summary>Starts drawing it in the background, so that it is there when it is first shown.</summary>
    internal void Prepare(float scale) => _source.Prepare(scale);

    /// <summary>Its pixels at a scale; none while they are being made.</summary>
    internal Pixels? Draw(float scale) => _source.Draw(scale);

    private sealed class NoPicture : ISpriteSource
    {
        public Vector2 Size => Vector2.One;

        public Vector4 Border => default;

        public void Prepare(float scale) { }

        public Pixels? Draw(float scale) => null;
    }
}

/// <summary>Where a sprite's pixels come from.</summary>
internal interface ISpriteSource
{
    Vector2 Size { get; }

    Vector4 Border { get; }

    /// <summary>It has more to show when it is shown larger.</summary>
    bool GrowsFiner => false;

    void Prepare(float scale);

    Pixels? Draw(float scale);
}

/// <summary>A drawn picture: red, green, blue, alpha, multiplied by the alpha, uppermost row first.</summary>
internal sealed record Pixels(int Width, int Height, byte[] Bytes)
{
    public static Pixels Clear(int width, int height) => new(width, height, new byte[width * height * 4]);

    public static Pixels Draw(int width, int height, Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        draw(canvas);
        canvas.Flush();
        return new Pixels(width, height, bitmap.Bytes);
    }
}
