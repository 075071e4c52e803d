using System.Runtime.InteropServices;
using Engine.Platform;
using Engine.Scenes;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>Letters drawn once at their real pixel size. When the page is full, places unused for longest are taken again; what this frame shows stays.</summary>
internal sealed class LetterPage : IDisposable
{
    public const int Size = 4096;

    /// <summary>Empty pixels around each picture, so that filtering never reaches the neighbour.</summary>
    private const int Rim = 1;

    private static readonly int[] Heights = [16, 20, 24, 28, 32, 36, 40, 48, 56, 64, 80, 96, 128, 160, 200, 256, 400, 560, 800];

    private readonly Dictionary<LetterKey, Letter> _letters = [];
    private readonly List<Strip> _strips = [new(0, Size, Size)];
    private readonly SKPaint _fill = new() { Color = SKColors.White, IsAntialias = true };
    private readonly SKPaint _border = new() { Color = SKColors.White, IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round };

    /// <summary>Takes a letter's pixels, one byte each, to where they are drawn from.</summary>
    public Action<Letter, byte[]>? Written { get; set; }

    /// <summary>The letter, drawn now if it isn't there; none if it is empty or too large.</summary>
    public Letter? Get(LetterKey key)
    {
        if (!_letters.TryGetValue(key, out var letter))
        {
            letter = Draw(key);
            if (letter is null)
                return null;
            _letters[key] = letter;
        }
        letter.LastUsed = Time.Frame;
        return letter.Width > 0 ? letter : null;
    }

    public void Dispose()
    {
        _fill.Dispose();
        _border.Dispose();
    }

    private Letter? Draw(LetterKey key)
    {
        var letter = new Letter(key);
        using var path = key.Face.GetPath(key.Glyph, key.PixelSize);
        if (path is null || path.IsEmpty)
            return letter;

        var bounds = path.TightBounds;
        var reach = key.Border + Rim;
        letter.Left = (int)MathF.Floor(bounds.Left) - reach;
        letter.Bottom = -(int)MathF.Ceiling(bounds.Bottom) - reach;
        letter.Width = (int)MathF.Ceiling(bounds.Right) + reach - letter.Left;
        letter.Height = (int)MathF.Ceiling(bounds.Bottom) - (int)MathF.Floor(bounds.Top) + 2 * reach;
        if (!FindPlace(letter))
        {
            Log.Once(LogLevel.Warning, $"No room for letters of {key.PixelSize} pixels.");
            return null;
        }
        Written?.Invoke(letter, Paint(letter, path));
        return letter;
    }

    private byte[] Paint(Letter letter, SKPath path)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(letter.Width, letter.Height, SKColorType.Alpha8, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Translate(-letter.Left, letter.Height + letter.Bottom);
        _border.StrokeWidth = 2 * letter.Key.Border;
        canvas.DrawPath(path, letter.Key.Border > 0 ? _border : _fill);
        canvas.Flush();

        var pixels = new byte[letter.Width * letter.Height];
        for (var row = 0; row < letter.Height; row++)
            Marshal.Copy(bitmap.GetPixels() + row * bitmap.RowBytes, pixels, row * letter.Width, letter.Width);
        return pixels;
    }

    private bool FindPlace(Letter letter)
    {
        var height = Array.Find(Heights, height => height >= letter.Height);
        if (height == 0 || letter.Width > Size)
            return false;
        var width = (letter.Width + height / 2 - 1) / (height / 2) * (height / 2);
        var strip = _strips.Find(strip => strip.Fits(width, height) && strip.Free > 0) ?? Clear(width, height, before: 0)
            ?? OldestPlace(width, height) ?? Clear(width, height, before: Time.Frame)
            ?? _strips.Find(strip => strip.CellWidth >= width && strip.Height >= height && strip.Free > 0);
        if (strip is null)
            return false;
        strip.Take(letter);
        return true;
    }

    /// <summary>Frees the place unused for longest among those of this size.</summary>
    private Strip? OldestPlace(int width, int height)
    {
        Strip? oldest = null;
        foreach (var strip in _strips)
            if (strip.Fits(width, height) && strip.Oldest.LastUsed < Time.Frame && (oldest is null || strip.Oldest.LastUsed < oldest.Oldest.LastUsed))
                oldest = strip;
        if (oldest is not null)
            Drop(oldest, oldest.Oldest);
        return oldest;
    }

    /// <summary>Makes a strip of neighbours that nothing has shown since a frame, those unused for longest; what is left of them stays one of its own.</summary>
    private Strip? Clear(int width, int height, int before)
    {
        var (first, count, room) = (0, 0, 0);
        for (var from = 0; from < _strips.Count; from++)
        {
            var (total, lastUsed) = (0, Strip.Never);
            for (var to = from; to < _strips.Count && total < height; to++)
            {
                total += _strips[to].Height;
                lastUsed = Math.Max(lastUsed, _strips[to].LastUsed);
                if (lastUsed >= before)
                    break;
                if (total >= height)
                    (first, count, room, before) = (from, to - from + 1, total, lastUsed);
            }
        }
        if (count == 0)
            return null;

        var top = _strips[first].Top;
        foreach (var strip in _strips.GetRange(first, count))
            foreach (var letter in strip.Letters.ToArray())
                if (letter is not null)
                    Drop(strip, letter);
        _strips.RemoveRange(first, count);
        if (room > height)
            _strips.Insert(first, new Strip(top + height, room - height, Size));
        var cleared = new Strip(top, height, width);
        _strips.Insert(first, cleared);
        return cleared;
    }

    private void Drop(Strip strip, Letter letter)
    {
        letter.IsGone = true;
        _letters.Remove(letter.Key);
        strip.Letters[letter.X / strip.CellWidth] = null;
        strip.Free++;
    }

    /// <summary>A row of places of one size.</summary>
    private sealed class Strip(int top, int height, int width)
    {
        public const int Never = -1;

        public int Top => top;

        public int Height => height;

        public int CellWidth => width;

        public Letter?[] Letters { get; } = new Letter?[Size / width];

        public int Free { get; set; } = Size / width;

        public Letter Oldest => Letters.MinBy(letter => letter?.LastUsed ?? int.MaxValue)!;

        public int LastUsed => Letters.Max(letter => letter?.LastUsed ?? Never);

        public bool Fits(int letterWidth, int letterHeight) => width == letterWidth && height == letterHeight;

        public void Take(Letter letter)
        {
            var place = Array.IndexOf(Letters, null);
            Letters[place] = letter;
            Free--;
            letter.X = place * width;
            letter.Y = top;
        }
    }
}
