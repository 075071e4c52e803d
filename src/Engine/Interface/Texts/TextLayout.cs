namespace Engine.Interface;

/// <summary>A letter's place in a laid out text: the pen's place on the line, from the area's upper left corner, in canvas units.</summary>
internal struct PlacedLetter
{
    public Glyph Glyph;
    public Vector2 Pen;
    public float Size;
    public Vector4? Colour;
    public Letter? Drawn;
    public Letter? DrawnBorder;
}

/// <summary>What decides how a text is broken into lines.</summary>
internal readonly record struct TextStyle(float FontSize, bool IsBold, int MaxLines, float SmallestFit, bool HidesUnknown);

/// <summary>Breaks a text into lines, shrinks it to its area, and places its letters.</summary>
internal sealed class TextLayout(FontBook fonts)
{
    private const float LineHeight = 1.2f;
    private const float BaseLine = 0.96f; // below the line's top, as a share of the font size: capitals then stand in the middle
    private const float ShrinkStep = 0.05f;
    private const int TabWidth = 4;
    private const int BalanceSteps = 5;

    private readonly List<MarkedLetter> _source = [];
    private readonly List<Glyph> _glyphs = [];
    private readonly List<Line> _lines = [];
    private TextStyle _style;
    private float _factor;

    public List<PlacedLetter> Letters { get; } = [];

    /// <summary>The size of the laid out lines.</summary>
    public Vector2 Size { get; private set; }

    public void SetText(string text, bool hasMarkup, TextStyle style)
    {
        _style = style;
        Markup.Read(text, hasMarkup, _source);
        _glyphs.Clear();
        foreach (var letter in _source)
            _glyphs.Add(GlyphOf(letter.Code));
    }

    /// <summary>The width without any line break but the text's own, and the height for a given width.</summary>
    public Vector2 Measure(float width)
    {
        Fit(new Vector2(_style.MaxLines == 1 ? float.PositiveInfinity : width, float.PositiveInfinity));
        return Size;
    }

    /// <summary>The width of all letters in one line, blanks at the end included.</summary>
    public float MeasureLine()
    {
        _factor = 1;
        var width = 0f;
        for (var i = 0; i < _source.Count; i++)
            width += _glyphs[i].Advance * SizeOf(i);
        return width;
    }

    /// <summary>Places all letters in an area; what doesn't fit at the smallest size is cut.</summary>
    public void Place(Vector2 area, Vector2 align)
    {
        if (!Fit(area))
            Cut(area);
        else if (align.X == 0.5f && _lines.Count > 1)
            Balance(area.X);
        PlaceLines(area, align);
    }

    /// <summary>The share of its size that a text must shrink to; 0 if it doesn't fit at the smallest.</summary>
    public float FitIn(Vector2 area) => Fit(area) ? _factor : 0;

    /// <summary>Breaks the lines at the largest size that fits. False if none does.</summary>
    private bool Fit(Vector2 area)
    {
        for (_factor = 1; ; _factor -= ShrinkStep)
        {
            var isWhole = Break(area.X);
            Size = LinesSize();
            if (isWhole && Size.X <= area.X + 0.5f && Size.Y <= area.Y + _style.FontSize * _factor * (LineHeight - 1)
                && (_style.MaxLines == 0 || _lines.Count <= _style.MaxLines))
                return true;
            if (_factor - ShrinkStep < _style.SmallestFit - 0.001f)
                return false;
        }
    }

    /// <summary>Makes centred lines about equally long, or a single word or letter may be left for the last one.</summary>
    private void Balance(float width)
    {
        var count = _lines.Count;
        var tooNarrow = width / 2;
        for (var step = 0; step < BalanceSteps; step++)
        {
            var middle = (tooNarrow + width) / 2;
            if (Break(middle) && _lines.Count == count)
                width = middle;
            else
                tooNarrow = middle;
        }
        Break(width);
    }

    private Glyph GlyphOf(int code) => code switch
    {
        '\n' or LineBreaks.ZeroWidthBlank => default,
        '\t' => new Glyph(null, 0, TabWidth * fonts.Find(' ', _style.IsBold, false).Advance),
        _ => fonts.Find(code, _style.IsBold, _style.HidesUnknown),
    };

    private float SizeOf(int letter) => (_source[letter].Size ?? _style.FontSize) * _factor;

    /// <summary>False if a word had to be torn apart.</summary>
    private bool Break(float width)
    {
        _lines.Clear();
        var isWhole = true;
        int start = 0, breakAt = -1;
        float used = 0, usedAtBreak = 0, inked = 0, inkedAtBreak = 0;
        for (var i = 0; i < _source.Count; i++)
        {
            var code = _source[i].Code;
            if (code == '\n')
            {
                _lines.Add(new Line(start, i, inked));
                (start, breakAt, used, inked) = (i + 1, -1, 0, 0);
                continue;
            }
            if (i > start && LineBreaks.CanBreakBetween(_source[i - 1].Code, code))
                (breakAt, usedAtBreak, inkedAtBreak) = (i, used, inked);

            var advance = _glyphs[i].Advance * SizeOf(i);
            if (used + advance > width + 0.01f && i > start && !LineBreaks.IsBlank(code))
            {
                if (breakAt < 0)
                {
                    isWhole = false;
                    (breakAt, usedAtBreak, inkedAtBreak) = (i, used, inked);
                }
                _lines.Add(new Line(start, breakAt, inkedAtBreak));
                used -= usedAtBreak;
                (start, breakAt) = (breakAt, -1);
            }
            used += advance;
            if (!LineBreaks.IsBlank(code))
                inked = used;
        }
        _lines.Add(new Line(start, _source.Count, inked));
        return isWhole;
    }

    private Vector2 LinesSize()
    {
        var size = Vector2.Zero;
        foreach (var line in _lines)
            size = new Vector2(Math.Max(size.X, line.Width), size.Y + HeightOf(line));
        return size;
    }

    private float HeightOf(Line line)
    {
        var tallest = line.Start == line.End ? _style.FontSize * _factor : 0;
        for (var i = line.Start; i < line.End; i++)
            tallest = Math.Max(tallest, SizeOf(i));
        return tallest * LineHeight;
    }

    /// <summary>Drops the lines below the area and ends the last one with dots.</summary>
    private void Cut(Vector2 area)
    {
        var height = 0f;
        var kept = 0;
        while (kept < _lines.Count && (kept == 0 || height + HeightOf(_lines[kept]) <= area.Y + 1) && (_style.MaxLines == 0 || kept < _style.MaxLines))
            height += HeightOf(_lines[kept++]);
        if (kept == _lines.Count && _lines[^1].Width <= area.X + 0.5f)
            return;
        _lines.RemoveRange(kept, _lines.Count - kept);

        var last = _lines[^1];
        var dots = fonts.Find('…', _style.IsBold, false);
        var end = last.End;
        var width = last.Width;
        while (end > last.Start && LineBreaks.IsBlank(_source[end - 1].Code))
            end--; // blanks at the end are not part of the width
        while (end > last.Start + 1 && width + dots.Advance * SizeOf(end - 1) > area.X)
            width -= _glyphs[--end].Advance * SizeOf(end);
        if (end >= _source.Count)
            return;
        _glyphs[end] = dots;
        _source[end] = _source[end] with { Code = '…' };
        _lines[^1] = new Line(last.Start, end + 1, width + dots.Advance * SizeOf(end));
    }

    private void PlaceLines(Vector2 area, Vector2 align)
    {
        Letters.Clear();
        Size = LinesSize();
        var top = (area.Y - Size.Y) * (1 - align.Y);
        foreach (var line in _lines)
        {
            var height = HeightOf(line);
            var pen = (area.X - line.Width) * align.X;
            var baseLine = top + height / LineHeight * BaseLine;
            for (var i = line.Start; i < line.End; i++)
            {
                if (_glyphs[i].Face is not null && _source[i].Code != ' ')
                    Letters.Add(new PlacedLetter { Glyph = _glyphs[i], Pen = new Vector2(pen, baseLine), Size = SizeOf(i), Colour = _source[i].Colour });
                pen += _glyphs[i].Advance * SizeOf(i);
            }
            top += height;
        }
    }

    private readonly record struct Line(int Start, int End, float Width);
}
