using System.Text;
using Engine.Platform;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>Finds the font for each character: the game's own, else the installed sans-serif, else one made for the current language, else any that has it.</summary>
internal sealed class FontBook
{
    private const float BoxAdvance = 0.6f;

    // Each script's own letter finds its font; the order decides who draws the signs that these languages share.
    private static readonly (string Language, int Letter)[] AsianScripts = [("ja", 'あ'), ("zh-CN", '的'), ("ko", '한')];

    private readonly Dictionary<(int Code, bool Bold), Glyph> _glyphs = [];
    private readonly List<FontFace> _regular = [];
    private readonly List<FontFace> _bold = [];
    private readonly DeviceSigns _devices = new();
    private string _language = "en";
    private int _version;
    private int _contentVersion;

    /// <summary>The two letters of the language whose forms are shown where several share a sign.</summary>
    public string Language
    {
        get => _language;
        set
        {
            if (_language == value)
                return;
            _language = value;
            Forget();
        }
    }

    /// <summary>Counts changes that make laid out texts stale.</summary>
    public int Version
    {
        get
        {
            if (_contentVersion != Host.Current.Content.Version)
                Forget();
            return _version;
        }
    }

    /// <summary>The machine has no font: no letter would be seen.</summary>
    public static bool IsEmpty => SKFontManager.Default.FontFamilyCount == 0;

    /// <summary>Some installed font has each of these letters.</summary>
    public static bool Has(string letters)
    {
        var usual = new FontFace(Usual(SKFontStyle.Normal));
        return letters.EnumerateRunes().All(letter => usual.FindGlyph(letter.Value) > 0 || SKFontManager.Default.MatchCharacter(letter.Value) is not null);
    }

    /// <summary>A character that no font has gets a box and a log line, or nothing if asked so.</summary>
    public Glyph Find(int code, bool bold, bool hidesUnknown)
    {
        if (_glyphs.TryGetValue((code, bold), out var known))
            return known;
        if (_devices.FindGlyph(code) is > 0 and var sign)
            return _glyphs[(code, bold)] = new Glyph(_devices, sign, _devices.Advance(sign));
        var faces = bold ? _bold : _regular;
        if (faces.Count == 0)
            LoadFaces(faces, bold);
        foreach (var face in faces)
            if (face.FindGlyph(code) is > 0 and var id)
                return _glyphs[(code, bold)] = new Glyph(face, id, face.Advance(id));
        if (hidesUnknown)
            return default; // not remembered: searching all fonts is slow, and this text shows it for a moment only

        return _glyphs[(code, bold)] = SearchAll(code, faces, bold);
    }

    private void Forget()
    {
        _glyphs.Clear();
        _regular.Clear();
        _bold.Clear();
        _contentVersion = Host.Current.Content.Version;
        _version++;
    }

    private void LoadFaces(List<FontFace> faces, bool bold)
    {
        var style = bold ? SKFontStyle.Bold : SKFontStyle.Normal;
        faces.AddRange(bold ? [CutLetters.Bold(Host.Current.Content)] : CutLetters.Plain(Host.Current.Content));
        faces.Add(new FontFace(Usual(style)));
        foreach (var (language, letter) in AsianScripts.OrderByDescending(script => script.Language.StartsWith(_language, StringComparison.Ordinal)))
            if (SKFontManager.Default.MatchCharacter(null, style, [language], letter) is { } typeface)
                faces.Add(new FontFace(typeface));
    }

    /// <summary>The font in which the machine shows texts. Linux finds it by the name "sans-serif", Windows by that of its own family,
    /// and a Mac, whose own may be hidden, by a call that knows the names of web pages.</summary>
    private static SKTypeface Usual(SKFontStyle style) =>
        SKFontManager.Default.MatchFamily("sans-serif", style) ?? SKFontManager.Default.MatchFamily(SKTypeface.Default.FamilyName, style)
        ?? SKTypeface.FromFamilyName("sans-serif", style) ?? SKTypeface.Default;

    private Glyph SearchAll(int code, List<FontFace> faces, bool bold)
    {
        if (Rune.IsValid(code) && Rune.GetUnicodeCategory(new Rune(code)) is System.Globalization.UnicodeCategory.Control or System.Globalization.UnicodeCategory.Format)
            return default;
        if (SKFontManager.Default.MatchCharacter(null, bold ? SKFontStyle.Bold : SKFontStyle.Normal, [_language], code) is { } typeface)
        {
            var face = new FontFace(typeface);
            if (face.FindGlyph(code) is > 0 and var id)
            {
                faces.Add(face);
                return new Glyph(face, id, face.Advance(id));
            }
        }
        Log.Once(LogLevel.Warning, $"No installed font has the letter U+{code:X4}.");
        return new Glyph(faces.Find(static face => face is not CutLetters), 0, BoxAdvance); // the game's own have no box
    }
}
