using Engine.Platform;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine.Rendering;

/// <summary>A drawn picture as pixels, to be saved or looked at by a test.</summary>
public sealed class Picture : IDisposable
{
    // As small as by default for flat colours, and written in a fifth of the time.
    private static readonly SKPngEncoderOptions QuickPng = new(SKPngEncoderFilterFlags.Sub, zLibLevel: 3);

    private readonly SKBitmap _pixels;

    private Picture(SKBitmap pixels) => _pixels = pixels;

    public int Width => _pixels.Width;

    public int Height => _pixels.Height;

    /// <summary>True if it shows nothing: all its pixels have one colour.</summary>
    public bool IsEmpty
    {
        get
        {
            var pixels = _pixels.GetPixelSpan();
            for (var i = 4; i < pixels.Length; i += 4)
                if (!pixels.Slice(i, 3).SequenceEqual(pixels[..3]))
                    return false;
            return true;
        }
    }

    /// <summary>What this frame has drawn; ask at the frame's end, after <c>Wait.EndOfFrame</c>.</summary>
    public static unsafe Picture OfScreen()
    {
        var gl = Host.Current.System<Window>().Gl;
        var pixels = new SKBitmap(Screen.Width, Screen.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        var row = pixels.RowBytes;
        var upsideDown = new byte[row * pixels.Height];
        fixed (byte* start = upsideDown)
            gl.ReadPixels(0, 0, (uint)pixels.Width, (uint)pixels.Height, PixelFormat.Rgba, PixelType.UnsignedByte, start);
        var target = new Span<byte>((void*)pixels.GetPixels(), upsideDown.Length);
        for (var y = 0; y < pixels.Height; y++)
            upsideDown.AsSpan((pixels.Height - 1 - y) * row, row).CopyTo(target[(y * row)..]);
        return new Picture(pixels);
    }

    /// <summary>Puts pictures side by side, row by row, on one sheet of about the size of the first.</summary>
    public static Picture Sheet(IReadOnlyList<Picture> pictures, int columns)
    {
        var rows = (pictures.Count + columns - 1) / columns;
        var (width, height) = (pictures[0].Width / columns, pictures[0].Height / columns);
        var sheet = new SKBitmap(width * columns, height * rows, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var canvas = new SKCanvas(sheet);
        for (var i = 0; i < pictures.Count; i++)
        {
            using var image = SKImage.FromBitmap(pictures[i]._pixels);
            var corner = new SKPoint(i % columns * width, i / columns * height);
            canvas.DrawImage(image, SKRect.Create(corner, new SKSize(width, height)), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        return new Picture(sheet);
    }

    /// <summary>A picture that isn't of the screen: a chart, a sheet.</summary>
    internal static Picture Draw(int width, int height, Action<SKCanvas> draw)
    {
        var pixels = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var canvas = new SKCanvas(pixels);
        draw(canvas);
        return new Picture(pixels);
    }

    /// <summary>The pixels of a part: red, green, blue and alpha, row by row from its upper left.</summary>
    public byte[] Part(int left, int top, int width, int height)
    {
        var part = new byte[width * height * 4];
        for (var row = 0; row < height; row++)
            _pixels.GetPixelSpan().Slice((top + row) * _pixels.RowBytes + left * 4, width * 4).CopyTo(part.AsSpan(row * width * 4));
        return part;
    }

    /// <summary>Saves it as PNG and makes the folder if needed.</summary>
    public void Save(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var pixels = _pixels.PeekPixels();
        using var data = pixels.Encode(QuickPng);
        using var stream = File.Create(file);
        data!.SaveTo(stream);
    }

    public void Dispose() => _pixels.Dispose();
}
