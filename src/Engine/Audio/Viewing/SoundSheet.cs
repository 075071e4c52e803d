using System.Globalization;
using Engine.Audio.Synthesis;
using Engine.Rendering;
using SkiaSharp;

namespace Engine.Audio.Viewing;

/// <summary>Sounds as a picture, one row each on a common scale of time: loudness on top, spectrum below.</summary>
internal static class SoundSheet
{
    private const int Width = 1200;
    private const int FewRows = 5; // with more sounds the sheet gets further columns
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
        var columns = Math.Clamp(sounds.Count / FewRows, 1, 4);
        var rows = (sounds.Count + columns - 1) / columns;
        var width = Width / columns;
        return Picture.Draw(Width, RowHeight * rows + Margin, canvas =>
        {
            canvas.Clear(new SKColor(24, 26, 32));
            for (var i = 0; i < sounds.Count; i++)
            {
                var place = new Place(canvas, i / rows * width + Margin, i % rows * RowHeight + Margin, width - 2 * Margin, longest);
                place.Draw(sounds[i].Name, sounds[i].Sound);
            }
        });
    }

    /// <summary>Length, peak and loudness as numbers.</summary>
    public static string Describe(string name, RenderedSound sound) => string.Create(CultureInfo.InvariantCulture,
        $"{name}  {(double)sound.Count / Samples.Rate:0.00} s  peak {sound.Peak:0.00}  loudness {sound.Loudness:0} dB");

    private static float PeakBetween(RenderedSound sound, int from, int to)
    {
        var peak = 0;
        foreach (var sample in sound.Samples[(from * sound.Channels)..(to * sound.Channels)])
            peak = Math.Max(peak, Math.Abs((int)sample));
        return peak / (float)short.MaxValue;
    }

    /// <summary>One sound's part of the sheet.</summary>
    private sealed class Place(SKCanvas canvas, int left, int top, int width, int longest)
    {
        public void Draw(string name, RenderedSound sound)
        {
            using var text = new SKPaint { Color = SKColors.White, IsAntialias = true };
            using var font = new SKFont(SKTypeface.Default, width < Width / 3 ? 10 : 14);
            canvas.DrawText(Describe(name, sound), left, top + 14, SKTextAlign.Left, font, text);
            DrawTimes();

            using var wave = new SKPaint { Color = new SKColor(255, 190, 70) };
            for (var x = 0; x < width; x++)
            {
                var (from, to) = ((int)((long)longest * x / width), (int)((long)longest * (x + 1) / width));
                if (from >= sound.Count)
                    return;
                var peak = PeakBetween(sound, from, Math.Min(to, sound.Count)) * WaveHeight / 2;
                canvas.DrawRect(left + x, top + TextHeight + WaveHeight / 2f - peak, 1, Math.Max(1, peak * 2), wave);
                DrawSpectrum(x, Spectrum.Around(sound, (from + to) / 2, SpectrumHeight, Lowest, Highest));
            }
        }

        private void DrawTimes()
        {
            using var line = new SKPaint { Color = new SKColor(70, 75, 88) };
            var step = longest > 20 * Samples.Rate ? 5f : longest > 3 * Samples.Rate ? 0.5f : 0.1f;
            for (var seconds = 0f; seconds * Samples.Rate <= longest; seconds += step)
                canvas.DrawRect(left + seconds * Samples.Rate / longest * width, top + TextHeight, 1, WaveHeight, line);
        }

        private void DrawSpectrum(int x, float[] levels)
        {
            using var paint = new SKPaint();
            for (var band = 0; band < levels.Length; band++)
            {
                var heat = Math.Clamp(1 - levels[band] / Faintest, 0, 1);
                paint.Color = SKColor.FromHsv(260 - 220 * heat, 85, 100 * heat);
                canvas.DrawRect(left + x, top + TextHeight + WaveHeight + levels.Length - 1 - band, 1, 1, paint);
            }
        }
    }
}
