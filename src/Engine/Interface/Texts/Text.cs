using System.Runtime.InteropServices;
using Engine.Content;
using Engine.Platform;

namespace Engine.Interface;

public enum TextAlign
{
    Left,
    Centre,
    Right,
}

public enum TextLevel
{
    Top,
    Middle,
    Bottom,
}

/// <summary>Letters in a rectangle.</summary>
public class Text : Graphic, ISizedContent
{
    [Authored] private string _content = "";
    [Authored] private float _fontSize = 36;
    [Authored] private bool _isBold;
    [Authored] private TextAlign _align;
    [Authored] private TextLevel _level = TextLevel.Middle;
    [Authored] private int _maxLines;
    [Authored] private float _smallestFit = 1;
    [Authored] private bool _hasMarkup = true;
    [Authored] private bool _hidesUnknownLetters;

    private TextLayout? _layout;
    private TextLayout? _ruler;
    private int _fontVersion;
    private Vector2 _placedIn = new(-1);
    private float _naturalWidth = -1;
    private Vector2 _measured = new(-1);

    /// <summary>Two letters, "en": the language in whose forms signs are shown that several languages share.</summary>
    public static string Language
    {
        get => Fonts.Language;
        set => Fonts.Language = value;
    }

    /// <summary>The machine has a font for each of these letters.</summary>
    public static bool CanShow(string letters) => FontBook.Has(letters);

    /// <summary>The letters, with markup such as <c>&lt;color=#6DB331&gt;</c> unless it is switched off.</summary>
    public string Content
    {
        get => _content;
        set => Write(ref _content, value ?? "");
    }

    public float FontSize
    {
        get => _fontSize;
        set => Write(ref _fontSize, float.IsFinite(value) ? Math.Clamp(value, 1, 500) : _fontSize);
    }

    public bool IsBold
    {
        get => _isBold;
        set => Write(ref _isBold, value);
    }

    public TextAlign Align
    {
        get => _align;
        set => Write(ref _align, value);
    }

    /// <summary>Where the lines stand if the rectangle is higher than they are.</summary>
    public TextLevel Level
    {
        get => _level;
        set => Write(ref _level, value);
    }

    /// <summary>0 for as many as the rectangle holds.</summary>
    public int MaxLines
    {
        get => _maxLines;
        set => Write(ref _maxLines, value);
    }

    /// <summary>The share of its size down to which a text shrinks before it is cut.</summary>
    public float SmallestFit
    {
        get => _smallestFit;
        set => Write(ref _smallestFit, value);
    }

    /// <summary>False where names are shown that somebody typed.</summary>
    public bool HasMarkup
    {
        get => _hasMarkup;
        set => Write(ref _hasMarkup, value);
    }

    /// <summary>Shows nothing in place of a letter that no font has: for texts that run through all codes between two letters.</summary>
    public bool HidesUnknownLetters
    {
        get => _hidesUnknownLetters;
        set => Write(ref _hidesUnknownLetters, value);
    }

    /// <summary>The share of its size at which it has room in its rectangle; 0 if it is cut.</summary>
    public float Fit => Prepared().FitIn(this.Rect.Size);

    /// <summary>The part of its rectangle that has letters, as shares of it.</summary>
    public Area Inked
    {
        get
        {
            var (layout, size, align) = (Prepared(), this.Rect.Size, AlignShares);
            layout.Place(size, align);
            var low = (Vector2.One - layout.Size / size) * align;
            return new Area(low, low + layout.Size / size);
        }
    }

    private Vector2 AlignShares => new((float)_align / 2, 1 - (float)_level / 2);

    float ISizedContent.NaturalWidth
    {
        get
        {
            Refresh();
            if (_naturalWidth < 0)
                _naturalWidth = MathF.Ceiling(Prepared().Measure(float.PositiveInfinity).X);
            return _naturalWidth;
        }
    }

    private static FontBook Fonts => Host.Current.System<InterfaceSystem>().Fonts;

    float ISizedContent.NaturalHeight(float width)
    {
        Refresh();
        if (_measured.X != width)
            _measured = new Vector2(width, MathF.Ceiling(Prepared().Measure(width).Y));
        return _measured.Y;
    }

    /// <summary>How wide other letters would be here, in one line.</summary>
    internal float Measure(string letters)
    {
        if (letters.Length == 0)
            return 0;
        _ruler ??= new TextLayout(Fonts);
        _ruler.SetText(letters, false, new TextStyle(_fontSize, _isBold, 1, 1, false));
        return _ruler.MeasureLine();
    }

    internal override void Paint(Painter painter, Area area)
    {
        if (_content.Length == 0)
            return;
        Refresh();
        if (_placedIn != area.Size)
        {
            Prepared().Place(area.Size, AlignShares);
            _placedIn = area.Size;
        }
        var outline = GetComponent<Outline>() is { Enabled: true } found ? found : null;
        painter.Letters(CollectionsMarshal.AsSpan(_layout!.Letters), area, Colour,
            outline is null ? default : outline.Colour with { W = outline.Colour.W * Colour.W },
            outline is null ? 0 : Math.Max(MathF.Abs(outline.Distance.X), MathF.Abs(outline.Distance.Y)));
    }

    private TextLayout Prepared()
    {
        _layout ??= new TextLayout(Fonts);
        _layout.SetText(_content, _hasMarkup, new TextStyle(_fontSize, _isBold, _maxLines, _smallestFit, _hidesUnknownLetters));
        return _layout;
    }

    /// <summary>Lays the text out anew after a change of fonts.</summary>
    private void Refresh()
    {
        if (_fontVersion == Fonts.Version)
            return;
        _fontVersion = Fonts.Version;
        Forget();
    }

    private void Write<T>(ref T member, T value)
    {
        if (EqualityComparer<T>.Default.Equals(member, value))
            return;
        member = value;
        Forget();
        if (GameObject is not null && Transform is RectTransform rect)
            rect.ContentChanged();
    }

    private void Forget()
    {
        _placedIn = _measured = new Vector2(-1);
        _naturalWidth = -1;
    }
}
