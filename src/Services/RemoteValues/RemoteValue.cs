using System.Globalization;

namespace Services.RemoteValues;

/// <summary>One value, which travels as a text. What doesn't read as the wanted type is false or 0.</summary>
public readonly record struct RemoteValue(string Text)
{
    public bool Flag => Text is "1" || Text.Equals("true", StringComparison.OrdinalIgnoreCase);

    public double Number => double.TryParse(Text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public long Whole => long.TryParse(Text, CultureInfo.InvariantCulture, out var whole) ? whole : 0;
}
