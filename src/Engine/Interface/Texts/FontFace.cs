using SkiaSharp;

namespace Engine.Interface;

/// <summary>One installed font that some letters are taken from.</summary>
internal class FontFace(SKTypeface typeface)
{
    private const float MeasuredSize = 1000;

    private readonly SKFont _ruler = new(typeface, MeasuredSize);

    public virtual ushort FindGlyph(int code) => _ruler.GetGlyph(code);

    /// <summary>The letter's outline above and below the line; none for a blank.</summary>
    public virtual SKPath? GetPath(ushort glyph, float size)
    {
        using var font = new SKFont(typeface, size) { Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.Slight };
        return font.GetGlyphPath(glyph);
    }

    /// <summary>How far the next letter stands, as a share of the font size.</summary>
    public virtual float Advance(ushort glyph)
    {
        Span<float> width = stackalloc float[1];
        _ruler.GetGlyphWidths([glyph], width, default);
        return width[0] / MeasuredSize;
    }
}

/// <summary>What a character code looks like; without a face it has no picture in any font.</summary>
internal readonly record struct Glyph(FontFace? Face, ushort Id, float Advance);
