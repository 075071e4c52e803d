using System.Numerics;
using Engine.Rendering;

namespace Benchmarks.Sheets;

/// <summary>
/// Tells how much of the picture flashes more than three times within a second. A flash is a rise and a fall, in whatever order, by a tenth of the brightest white,
/// the darker of the two not being nearly white itself; or to and from a saturated red. Only what flashes in step counts, so what moves through the picture doesn't.
/// </summary>
internal sealed class FlashMeter
{
    private const int Columns = 64;
    private const int Rows = 36;
    private const int Grain = 2; // every second pixel is enough
    private const float Bright = 0.8f;
    private const float Saturated = 0.8f;

    private static readonly Vector3 Brightness = new(0.2126f, 0.7152f, 0.0722f);
    private static readonly float[] Light = [.. Enumerable.Range(0, 256).Select(static sent => LightOf(sent / 255f))];

    private readonly Cells _white = new(least: 0.1f);
    private readonly Cells _red = new(least: 20f / 320);

    /// <summary>The share of the picture that has grown brighter, or redder, when it last changed.</summary>
    public float Risen => Math.Max(_white.Risen, _red.Risen);

    /// <summary>The share of the picture that has flashed too often in the last second.</summary>
    public float Add(Picture picture, double now)
    {
        var pixels = picture.Part(0, 0, picture.Width, picture.Height);
        var (width, height) = (picture.Width / Columns, picture.Height / Rows);
        for (var cell = 0; cell < Columns * Rows; cell++)
        {
            var light = Mean(pixels, picture.Width, cell % Columns * width, cell / Columns * height, width, height);
            var brightness = Vector3.Dot(light, Brightness);
            _white.Follow(cell, brightness, brightness < Bright);
            _red.Follow(cell, Math.Max(0, light.X - light.Y - light.Z), light.X > Saturated * Vector3.Dot(light, Vector3.One));
        }
        return Math.Max(_white.ShareAt(now), _red.ShareAt(now));
    }

    private static Vector3 Mean(byte[] pixels, int pictureWidth, int left, int top, int width, int height)
    {
        var (light, count) = (Vector3.Zero, 0);
        for (var y = top; y < top + height; y += Grain)
            for (var x = left; x < left + width; x += Grain, count++)
            {
                var at = (y * pictureWidth + x) * 4;
                light += new Vector3(Light[pixels[at]], Light[pixels[at + 1]], Light[pixels[at + 2]]);
            }
        return light / count;
    }

    /// <summary>How much light a screen gives for a value that it is sent.</summary>
    private static float LightOf(float sent) => sent <= 0.04045f ? sent / 12.92f : MathF.Pow((sent + 0.055f) / 1.055f, 2.4f);

    private sealed class Cells(float least)
    {
        private const int Steps = 50;
        private const int MostTurns = 6; // two for each flash

        private readonly Turns[] _cells = [.. Enumerable.Range(0, Columns * Rows).Select(_ => new Turns(least))];

        /// <summary>How often so much of the picture has risen or fallen together.</summary>
        private readonly (float Share, Turns Turns, Queue<double> Times)[] _together =
            [.. Enumerable.Range(1, Steps).Select(static step => step / (float)Steps).Select(static share => (share, new Turns(share), new Queue<double>()))];

        public float Risen => _cells.Count(static cell => cell.HasRisen) / (float)_cells.Length;

        /// <param name="cell">Its number.</param>
        /// <param name="value">What it shows now.</param>
        /// <param name="counts">A turn must begin or end with something that does.</param>
        public void Follow(int cell, float value, bool counts) => _cells[cell].Follow(value, counts);

        public float ShareAt(double now)
        {
            var (risen, worst) = (Risen, 0f);
            foreach (var (share, turns, times) in _together)
            {
                if (turns.Follow(risen, counts: true))
                    times.Enqueue(now);
                while (times.TryPeek(out var first) && first < now - 1)
                    times.Dequeue();
                if (times.Count > MostTurns)
                    worst = share;
            }
            return worst;
        }
    }

    /// <summary>Something that rises and falls, by so much at least.</summary>
    private sealed class Turns(float least)
    {
        private (float Value, bool Counts)? _last;
        private int _way;

        public bool HasRisen => _way > 0;

        /// <summary>Whether it has just turned.</summary>
        public bool Follow(float value, bool counts)
        {
            var last = _last ??= (value, counts);
            var change = value - last.Value;
            var isTurn = Math.Sign(change) != _way && Math.Abs(change) >= least && (counts || last.Counts);
            if (isTurn)
                _way = Math.Sign(change);
            if (isTurn || Math.Sign(change) == _way)
                _last = (value, counts);
            return isTurn;
        }
    }
}
