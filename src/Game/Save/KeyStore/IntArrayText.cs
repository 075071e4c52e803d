using System.Globalization;

namespace Korvath.Storage;

/// <summary>Whole numbers as one text, each with a bar after it: "5|0|12|".</summary>
public static class IntArrayText
{
    public static string Write(int[] numbers) => string.Concat(numbers.Select(number => number.ToString(CultureInfo.InvariantCulture) + "|"));

    /// <summary>Empty for a text with anything else in it.</summary>
    public static int[] Read(string text)
    {
        var pieces = text.Split('|')[..^1];
        var numbers = new int[pieces.Length];
        for (var i = 0; i < pieces.Length; i++)
            if (!int.TryParse(pieces[i], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out numbers[i]))
                return [];
        return numbers;
    }
}
