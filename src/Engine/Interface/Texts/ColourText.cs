using Engine.Content;

namespace Engine.Interface;

/// <summary>Colours as markup writes them: #RRGGBB, #RRGGBBAA, or a name.</summary>
internal static class ColourText
{
    public static bool TryRead(ReadOnlySpan<char> text, out Vector4 colour)
    {
        if (Palette.TryParse(text, out colour))
            return true;
        var known = System.Drawing.Color.FromName(text.ToString());
        colour = new Vector4(known.R, known.G, known.B, known.A) / 255;
        return known.IsKnownColor;
    }
}
