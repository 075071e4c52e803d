using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Benchmarks.Sheets;

/// <summary>
/// Holds the pictures of two folders against each other: <c>differences FOLDER OTHER</c>. Each that differs is named, and OTHER then
/// has a sheet of both with the places that differ. The rims of letters, which each system smooths in its own way, don't count.
/// </summary>
internal static class Differences
{
    private const int Cell = 16; // pixels whose mean is compared: a rim vanishes in it, a sign of the HUD fills it
    private const int Most = 12; // between two means, of 255

    public static int Run(string[] words)
    {
        var (folder, other) = (words[0], words[1]);
        if (words.FirstOrDefault(static word => !Directory.Exists(word)) is { } missing)
            throw new WrongWord($"There is no folder '{missing}'.");
        var names = Directory.GetFiles(folder, "*.png").Select(Path.GetFileName).Order().ToList();
        var isSame = names.Count > 0;
        foreach (var name in names)
            isSame &= IsSame(Path.Combine(folder, name!), Path.Combine(other, name!));
        Console.WriteLine($"{names.Count} pictures in {folder}: {(isSame ? "the same" : "NOT the same")} in {other}");
        return isSame ? 0 : 1;
    }

    private static bool IsSame(string file, string otherFile)
    {
        using var one = SKBitmap.Decode(file);
        using var other = SKBitmap.Decode(otherFile);
        if (other is null || other.Info.Size != one.Info.Size)
        {
            Console.WriteLine($"{otherFile} is missing or has another size");
            return false;
        }
        var differing = FindCells(one, other, out var most);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{Path.GetFileName(file),-12} {differing.Count} places differ, by up to {most:0.0}"));
        if (differing.Count == 0)
            return true;
        Save(Path.ChangeExtension(otherFile, ".differs.png"), one, other, differing);
        return false;
    }

    private static List<SKRectI> FindCells(SKBitmap one, SKBitmap other, out float most)
    {
        var cells = new List<SKRectI>();
        most = 0;
        for (var y = 0; y < one.Height; y += Cell)
            for (var x = 0; x < one.Width; x += Cell)
            {
                var cell = SKRectI.Create(x, y, Math.Min(Cell, one.Width - x), Math.Min(Cell, one.Height - y));
                var distance = Vector3.Abs(Mean(one, cell) - Mean(other, cell));
                var largest = Math.Max(distance.X, Math.Max(distance.Y, distance.Z));
                most = Math.Max(most, largest);
                if (largest > Most)
                    cells.Add(cell);
            }
        return cells;
    }

    private static Vector3 Mean(SKBitmap picture, SKRectI cell)
    {
        var sum = Vector3.Zero;
        for (var y = cell.Top; y < cell.Bottom; y++)
            for (var x = cell.Left; x < cell.Right; x++)
            {
                var pixel = picture.GetPixel(x, y);
                sum += new Vector3(pixel.Red, pixel.Green, pixel.Blue);
            }
        return sum / (cell.Width * cell.Height);
    }

    /// <summary>One above the other, each with the same places framed.</summary>
    private static void Save(string file, SKBitmap one, SKBitmap other, List<SKRectI> differing)
    {
        using var sheet = new SKBitmap(one.Width, one.Height * 2);
        using var canvas = new SKCanvas(sheet);
        using var frame = new SKPaint { Color = SKColors.Magenta, IsStroke = true, StrokeWidth = 2 };
        foreach (var picture in new[] { one, other })
        {
            canvas.DrawBitmap(picture, 0, 0, SKSamplingOptions.Default);
            foreach (var cell in differing)
                canvas.DrawRect(cell, frame);
            canvas.Translate(0, one.Height);
        }
        using var stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
    }
}
