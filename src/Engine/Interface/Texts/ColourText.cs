using System.Globalization;

namespace Engine.Interface;

/// <summary>Colours as markup writes them: #RRGGBB, #RRGGBBAA, or a name.</summary>
internal static class ColourText
{
    public static bool TryRead(ReadOnlySpan<char> text, out Vector4 colour)
    {
        colour = Vector4.One;
        if (text.Length is 7 or 9 && text[0] == '#' && uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
        {
            if (text.Length == 7)
                bits = bits << 8 | 0xFF;
            colour = new Vector4(bits >> 24, bits >> 16 & 0xFF, bits >> 8 & 0xFF, bits & 0xFF) / 255;
            return true;
        }
        var known = System.Drawing.Color.FromName(text.ToString());
        colour = new Vector4(known.R, known.G, known.B, known.A) / 255;
        return known.IsKnownColor;
    }
}
