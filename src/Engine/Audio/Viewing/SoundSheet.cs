using System.Globalization;
using Engine.Audio.Synthesis;
using Engine.Rendering;
using SkiaSharp;

namespace Engine.Audio.Viewing;

/// <summary>Sounds as a picture, one row each on a common scale of time: loudness on top, spectrum below.</summary>
internal static class SoundSheet
{
    private const int Width = 1200;
    private const int Margin = 8;
    private const int TextHeight = 20;
    private const int WaveHeight = 70;
    private const int SpectrumHeight = 130;
    private const int RowHeight = TextHeight + WaveHeight + SpectrumHeight + Margin;
    private const float Lowest = 40;
    private const float Highest = 16000;
    private const float Faintest = -80; // decibels

    public static Picture Draw(IReadOnlyList<(string Name, RenderedSound Sound)> sounds)
    {
        var longest = sounds.Max(entry => entry.Sound.Count);
        return Picture.Draw(Width, RowHeight * sounds.Count + Margin, canvas =>
        {
            canvas.Clear(new SKColor(24, 26, 32));
            for (var i = 0; i < sounds.Count; i++)
                DrawRow(canvas, Margin + i * RowHeight, sounds[i].Name, sounds[i].Sound, longest);
        });
    }

    public static string Describe(string name, RenderedSound sound) => string.Create(CultureInfo.InvariantCulture,
        $"{name}  {(double)sound.Count / Samples.Rate:0.00} s  peak {sound.Peak:0.00}  loudness {sound.Loudness:0} dB");

    private static void DrawRow(SKCanvas canvas, int top, string name, RenderedSound sound, int longest)
    {
        using var text = new SKPaint { Color = SKColors.White, IsAntialias = true };
        using var font = new SKFont(SKTypeface.Default, 14);
        canvas.DrawText(Describe(name, sound), Margin, top + 14, SKTextAlign.Left, font, text);
        DrawTimes(canvas, top + TextHeight, longest);

        var columns = Width - 2 * Margin;
        using var wave = new SKPaint { Color = new SKColor(255, 190, 70) };
        for (var x = 0; x < columns; x++)
        {
            var (from, to) = ((int)((long)longest * x / columns), (int)((long)longest * (x + 1) / columns));
            if (from >= sound.Count)
                return;
            var peak = PeakBetween(sound, from, Math.Min(to, sound.Count)) * WaveHeight / 2;
            canvas.DrawRect(Margin + x, top + TextHeight + WaveHeight / 2f - peak, 1, Math.Max(1, peak * 2), wave);
            DrawColumn(canvas, Margin + x, top + TextHeight + WaveHeight, Spectrum.Around(sound, (from + to) / 2, SpectrumHeight, Lowest, Highest));
        }
    }

    private static void DrawTimes(SKCanvas canvas, int top, int longest)
    {
        using var line = new SKPaint { Color = new SKColor(70, 75, 88) };
        var step = longest > 20 * Samples.Rate ? 5f : longest > 3 * Samples.Rate ? 0.5f : 0.1f;
        for (var seconds = 0f; seconds * Samples.Rate <= longest; seconds += step)
            canvas.DrawRect(Margin + seconds * Samples.Rate / longest * (Width - 2 * Margin), top, 1, WaveHeight, line);
    }

    private static void DrawColumn(SKCanvas canvas, int x, int top, float[] levels)
    {
        using var paint = new SKPaint();
        for (var band = 0; band < levels.Length; band++)
        {
            var heat = Math.Clamp(1 - levels[band] / Faintest, 0, 1);
            paint.Color = SKColor.FromHsv(260 - 220 * heat, 85, 100 * heat);
            canvas.DrawRect(x, top + levels.Length - 1 - band, 1, 1, paint);
        }
    }

    private static float PeakBetween(RenderedSound sound, int from, int to)
    {
        var peak = 0;
        foreach (var sample in sound.Samples[(from * sound.Channels)..(to * sound.Channels)])
            peak = Math.Max(peak, Math.Abs((int)sample));
        return peak / (float)short.MaxValue;
    }
}
