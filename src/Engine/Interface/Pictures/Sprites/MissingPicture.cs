using System.Collections.Concurrent;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>Stands for a sprite that doesn't exist: a hatched box with its name.</summary>
internal sealed class MissingPicture : ISpriteSource
{
    private const int Width = 160, Height = 80;

    private static readonly ConcurrentDictionary<string, Sprite> Known = new();

    private readonly string _name;

    private MissingPicture(string name) => _name = name;

    public Vector2 Size => new(Width, Height);

    public Vector4 Border => default;

    public static Sprite Named(string name) => Known.GetOrAdd(name, name => new Sprite(name, new MissingPicture(name)));

    public void Prepare(float scale) { }

    public Pixels Draw(float scale) => Pixels.Draw(Width, Height, canvas =>
    {
        using var paint = new SKPaint { Color = new SKColor(255, 0, 200), StrokeWidth = 3, IsAntialias = true };
        canvas.Clear(new SKColor(40, 0, 30, 200));
        for (var x = -Height; x < Width; x += 16)
            canvas.DrawLine(x, Height, x + Height, 0, paint);
        using var font = new SKFont(SKTypeface.Default, Math.Min(20, 1.5f * Width / Math.Max(1, _name.Length)));
        paint.Color = SKColors.White;
        canvas.DrawText(_name, Width / 2, Height / 2 + 7, SKTextAlign.Center, font, paint);
    });
}
