using System.Globalization;
using Engine.Content;

namespace Services.RemoteValues;

/// <summary>One value, which travels as a text. What doesn't read as the wanted type is false or 0.</summary>
public readonly record struct RemoteValue(string Text)
{
    public bool Flag => Text is "1" || Text.Equals("true", StringComparison.OrdinalIgnoreCase);

    public double Number => WrittenNumber.TryRead(Text, out double number) ? number : 0;

    public long Whole => long.TryParse(Text, CultureInfo.InvariantCulture, out var whole) ? whole : 0;
}
