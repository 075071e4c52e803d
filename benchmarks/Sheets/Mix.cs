using Benchmarks.Fights;
using Benchmarks.Hearing;
using System.Globalization;
using Engine.Audio;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using Piloting;
using SkiaSharp;

namespace Benchmarks.Sheets;

/// <summary>
/// How loud an evening is, from the menu over the hub and its windows to the end of a second wave, as a picture: <c>mix [FILE.png] [LEVEL|run]</c>.
/// The bright line is the loudness that one hears, the dark one the peaks; at the top the limiter begins to duck all else.
/// </summary>
internal static class Mix
{
    private const int FramesPerSecond = 60;
    private const int MenuSeconds = 12;
    private const int HubSeconds = 10;
    private const int WindowSeconds = 4;
    private const int Waves = 2;
    private const int MostSeconds = 180;
    private const int Height = 480;
    private const int PixelsPerSecond = 12;
    private const float Faintest = -60; // decibels

    private static readonly List<(float At, string What)> Marks = [];

    public static int Run(string[] words)
    {
        var file = words.Length > 0 ? words[0] : "mix.png";
        var level = words.Length > 1 ? words[1] : "1";
        using var world = new FightWorld(PilotSkill.Good, seed: 1);
        var recording = world.Host.System<AudioSystem>().Record();
        Mark(recording, "menu music");
        MainMusicManager.Instance!.StopAllMusic();
        var menu = Sounds.Create("music/menu");
        menu.Start();
        world.Wait(MenuSeconds);
        menu.Stop();
        menu.Release();

        Mark(recording, "hub");
        MainMusicManager.Instance.PlayLocationMusic(LocationGroupType.Base, 0, LocationMusicType.AmbientTheme);
        world.Wait(HubSeconds);
        foreach (var open in (ReadOnlySpan<Func<AbstractDialog?>>)[UIManager.WeaponShopWindow, static () => UIManager.BattlePassMainWindow(""), UIManager.LuckyWheelWindow])
        {
            var window = open()!;
            Mark(recording, window.windowTag);
            world.Wait(WindowSeconds);
            UIManager.CloseWindow(window.windowTag);
        }

        Mark(recording, "portal");
        if (level == "run")
        {
            RoguelikeManager.StartMode(0);
            world.Arrive();
        }
        else
            world.Enter(Words.Number(level));
        Fight(world, recording);
        var end = recording.Samples.Count / 2f / SoundRecording.Rate;
        foreach (var ((from, what), (to, _)) in Marks.Zip(Marks.Skip(1).Append((end, ""))))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{from,6:0.0} s  {what,-20}{Ear.Loudness(recording.Samples, from, to),5:0} dB"));
        Draw(recording.Samples, file);
        Console.WriteLine(file);
        return 0;
    }

    private static void Fight(FightWorld world, SoundRecording recording)
    {
        var fight = GameplayManager.Instance!.mission!;
        var (waves, wasActive) = (0, false);
        for (var i = 0; i < MostSeconds * FramesPerSecond && waves < Waves; i++)
        {
            world.Frame();
            if (fight.isWaveActive == wasActive)
                continue;
            wasActive = fight.isWaveActive;
            Mark(recording, wasActive ? "horn, wave" : "pause");
            waves += wasActive ? 0 : 1;
        }
    }

    private static void Mark(SoundRecording recording, string what)
    {
        Marks.Add((recording.Samples.Count / 2f / SoundRecording.Rate, what));
    }

    private static void Draw(IReadOnlyList<float> samples, string file)
    {
        var step = SoundRecording.Rate * 2 / PixelsPerSecond;
        var width = samples.Count / step;
        using var bitmap = new SKBitmap(width, Height);
        using var canvas = new SKCanvas(bitmap);
        using var font = new SKFont(SKTypeface.Default, 13);
        using var paint = new SKPaint { IsAntialias = true };
        canvas.Clear(new SKColor(24, 26, 32));
        for (var x = 0; x < width; x++)
        {
            var (power, peak) = (0.0, 0f);
            for (var i = x * step; i < (x + 1) * step; i++)
                (power, peak) = (power + samples[i] * samples[i], Math.Max(peak, Math.Abs(samples[i])));
            Column(x, 20 * MathF.Log10(peak + 1e-6f), new SKColor(90, 70, 50));
            Column(x, 10 * MathF.Log10((float)(power / step) + 1e-9f), new SKColor(255, 190, 70));
        }
        for (var level = -10; level > Faintest; level -= 10)
        {
            paint.Color = new SKColor(255, 255, 255, 50);
            canvas.DrawRect(0, Row(level), width, 1, paint);
            paint.Color = SKColors.White;
            canvas.DrawText($"{level} dB", 4, Row(level) - 3, SKTextAlign.Left, font, paint);
        }
        foreach (var (number, (at, what)) in Marks.Index())
        {
            canvas.DrawRect(at * PixelsPerSecond, 0, 1, Height, paint);
            canvas.DrawText(what, at * PixelsPerSecond + 4, Height - 6 - number % 3 * 16, SKTextAlign.Left, font, paint);
        }
        using var stream = File.Create(file);
        bitmap.Encode(stream, SKEncodedImageFormat.Png, 100);

        void Column(int x, float decibels, SKColor colour)
        {
            paint.Color = colour;
            canvas.DrawRect(x, Row(decibels), 1, Height, paint);
        }
    }

    private static float Row(float decibels) => Math.Clamp(decibels / Faintest, 0, 1) * Height;
}
