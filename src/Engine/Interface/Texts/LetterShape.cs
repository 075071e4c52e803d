using Engine.Content;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>A letter as the strokes of a pen. Its points have six steps from the line up to the height of capitals.</summary>
internal sealed class LetterShape
{
    private const int Steps = 6;

    // Shares of the font size.
    private const float Capital = 0.73f;
    private const float Broad = 0.156f;
    private const float Fine = 0.098f;
    private const float Gap = 0.1f;
    private const float Blank = 0.27f;

    private const float NextToWhite = 0.12f; // how much of the white beside a letter its neighbour takes
    private const float Deepest = 2;
    private const float SmallTop = 4.2f; // steps up to the top of an x

    private readonly Stroke[] _strokes;
    private readonly float _pen;
    private readonly float _middle;
    private float _left;

    private LetterShape(Stroke[] strokes, float pen)
    {
        (_strokes, _pen) = (strokes, pen);
        Advance = Blank;
        if (strokes.Length == 0)
            return;
        var points = strokes.SelectMany(static stroke => stroke.Points).ToArray();
        var (low, high) = (points.Min(static point => point.X), points.Max(static point => point.X));
        var (left, right) = (Margin(x => x - low), Margin(x => high - x));
        _middle = (low + high) / 2;
        _left = left + pen / 2 - low * Step;
        Advance = left + pen + (high - low) * Step + right;
    }

    private LetterShape(LetterShape letter, LetterShape accent)
    {
        _strokes = [.. letter._strokes, .. accent._strokes.Select(stroke => stroke.MovedBy(letter._middle))];
        (_pen, _middle, _left, Advance) = (letter._pen, letter._middle, letter._left, letter.Advance);
    }

    /// <summary>How far the next letter stands, as a share of the font size.</summary>
    public float Advance { get; private set; }

    private float Step => (Capital - _pen) / Steps;

    public static LetterShape Read(ContentNode node, bool bold)
    {
        var strokes = new List<Stroke>();
        var pen = node.Get("pen", 1f);
        if (!bold)
            pen = 1; // a fine one leaves white enough wherever strokes meet
        foreach (var part in (node.Text("strokes") ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries))
            if (!ContentValue.TryRead(part, typeof(Vector2[]), node, out var read, out var fault))
                node.Report($"strokes: {fault}");
            else if (read is Vector2[] points && points.Zip(points.Skip(1)).Any(static pair => pair.First == pair.Second))
                node.Report("strokes: a point follows itself");
            else
                strokes.Add(new Stroke((Vector2[])read!, pen));
        return new LetterShape([.. strokes], bold ? Broad : Fine);
    }

    /// <summary>The letter with an accent, whose points are counted from the letter's middle.</summary>
    public LetterShape With(LetterShape accent) => new(this, accent);

    /// <summary>Puts the letter in the middle of a wider place.</summary>
    public void Widen(float advance)
    {
        _left += (advance - Advance) / 2;
        Advance = advance;
    }

    /// <summary>The outline in pixels, with y downwards. Capitals and small letters are whole pixels high, or small ones would be blurred.</summary>
    public SKPath Draw(float size)
    {
        var pen = _pen * size;
        var capital = MathF.Round(Capital * size) - pen;
        var small = _pen < Broad ? MathF.Round(SmallTop * Step * size + pen) - pen : capital * SmallTop / Steps;
        using var outline = new SKPathBuilder();
        foreach (var stroke in _strokes)
            new PenStroke(Array.ConvertAll(stroke.Points, Place), pen * stroke.Pen / 2).AddTo(outline);
        return outline.Detach();

        Vector2 Place(Vector2 point) => new((_left + point.X * Step) * size, -pen / 2 - Rise(point.Y));
        float Rise(float y) => y <= SmallTop ? y * small / SmallTop : float.Lerp(small, capital, (y - SmallTop) / (Steps - SmallTop));
    }

    /// <summary>Half of the gap to a neighbour: less where a letter leaves much white there, as L does above its foot.
    /// What is above a full stop doesn't count: the neighbour's foot is beside the stop itself.</summary>
    private float Margin(Func<float, float> away)
    {
        var heights = _strokes.SelectMany(static stroke => stroke.Points).Select(static point => Math.Clamp((int)MathF.Round(point.Y), 0, Steps)).ToArray();
        var (bottom, top) = (heights.Min(), heights.Max());
        var white = Enumerable.Range(bottom, top - bottom + 1).Average(row => _strokes.Min(stroke => stroke.NearestIn(row, _pen / Step / 2, away)));
        return Gap / 2 - white * NextToWhite * Step;
    }

    /// <summary>Points joined by straight lines; the pen is a share of the usual one.</summary>
    private sealed record Stroke(Vector2[] Points, float Pen)
    {
        public Stroke MovedBy(float x) => this with { Points = Array.ConvertAll(Points, point => point with { X = point.X + x }) };

        /// <summary>How near it comes to the letter's edge at a height, half a pen up and down.</summary>
        public float NearestIn(int row, float half, Func<float, float> away)
        {
            var nearest = Deepest;
            for (var i = 0; i < Points.Length; i++)
            {
                var (from, to) = (Points[Math.Max(0, i - 1)], Points[i]);
                if (from.Y > to.Y)
                    (from, to) = (to, from);
                if (from.Y > row + half || to.Y < row - half)
                    continue;
                var rise = Math.Max(0.01f, to.Y - from.Y);
                var (start, end) = (Math.Clamp((row - half - from.Y) / rise, 0, 1), Math.Clamp((row + half - from.Y) / rise, 0, 1));
                nearest = Math.Min(nearest, Math.Min(away(float.Lerp(from.X, to.X, start)), away(float.Lerp(from.X, to.X, end))));
            }
            return nearest;
        }
    }
}
