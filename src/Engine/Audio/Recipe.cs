using System.Globalization;
using System.Xml.Linq;

namespace Engine.Audio;

/// <summary>A sound event as authored.</summary>
internal sealed class Recipe
{
    public required string Name { get; init; }

    public string Bus { get; init; } = "SFX";

    public float Length { get; init; }

    public bool IsLoop { get; init; }

    /// <summary>Seconds of a soft stop.</summary>
    public float Fade { get; init; } = 0.1f;

    public int Milliseconds => (int)MathF.Round(Length * 1000);

    public static Recipe Read(string name, string text)
    {
        var root = XDocument.Parse(text).Root!;
        return new Recipe
        {
            Name = name,
            Bus = (string?)root.Attribute("bus") ?? "SFX",
            IsLoop = (bool?)root.Attribute("loop") ?? false,
            Fade = Number(root, "fade", 0.1f),
            Length = root.Elements().Select(layer => Number(layer, "at") + Number(layer, "length")).DefaultIfEmpty().Max(),
        };
    }

    private static float Number(XElement element, string name, float otherwise = 0) =>
        float.TryParse((string?)element.Attribute(name), CultureInfo.InvariantCulture, out var value) ? value : otherwise;
}
