using System.Globalization;
using System.Numerics;

namespace Engine.Content;

/// <summary>Reads numbers as all authored files write them, with a point before the fraction.
/// A comma makes a text no number: passed over, it would turn 0,85 into 85.</summary>
public static class WrittenNumber
{
    public static bool TryRead<T>(ReadOnlySpan<char> text, out T number) where T : struct, IFloatingPointIeee754<T> =>
        T.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && T.IsFinite(number);

    /// <summary>For readers whose caller reports a <see cref="FormatException"/> with its place.</summary>
    public static float Read(string text) => TryRead(text, out float number) ? number : throw new FormatException($"'{text}' is no number");
}
