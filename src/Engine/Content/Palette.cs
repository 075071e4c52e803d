using System.Globalization;

namespace Engine.Content;

/// <summary>The colours that all of the game shares, by name, from <c>data/palette.xml</c>. Red, green, blue and alpha from 0 to 1.</summary>
public sealed class Palette
{
    public const string File = "data/palette.xml";

    private readonly Dictionary<string, Vector4> _colours = [];

    internal Palette(ContentStore content)
    {
        foreach (var node in content.Open(File)?.Children ?? [])
        {
            var name = node.Text("name") ?? "";
            if (!TryParse(node.Text("value") ?? "", out var colour))
                node.Report($"'{node.Text("value")}' is no colour");
            else if (!_colours.TryAdd(name, colour))
                node.Report($"the colour '{name}' is there twice");
            node.ReportUnused();
        }
    }

    /// <summary>"rust", "rust 0.5" for one that shows half of what is behind it, "#B4552D" or "#B4552D80"; none if unknown.</summary>
    public Vector4? Find(string text)
    {
        if (text.StartsWith('#'))
            return TryParse(text, out var written) ? written : null;
        var blank = text.IndexOf(' ');
        if (!_colours.TryGetValue(blank < 0 ? text : text[..blank], out var colour))
            return null;
        if (blank < 0)
            return colour;
        return WrittenNumber.TryRead(text.AsSpan(blank + 1), out float alpha) ? colour with { W = colour.W * alpha } : null;
    }

    /// <summary>Reads "#RRGGBB" and "#RRGGBBAA".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Vector4 colour)
    {
        colour = default;
        if (text.Length is not (7 or 9) || text[0] != '#' || !uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            return false;
        if (text.Length == 7)
            bits = bits << 8 | 0xFF;
        colour = new Vector4(bits >> 24, bits >> 16 & 0xFF, bits >> 8 & 0xFF, bits & 0xFF) / 255;
        return true;
    }

    /// <summary>Writes a colour as <see cref="TryParse"/> reads it, "#RRGGBBAA".</summary>
    public static string Write(Vector4 colour)
    {
        var parts = Vector4.Clamp(colour, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return $"#{(int)parts.X:X2}{(int)parts.Y:X2}{(int)parts.Z:X2}{(int)parts.W:X2}";
    }
}
