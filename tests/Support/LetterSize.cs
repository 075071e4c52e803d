using System.Text.RegularExpressions;
using Engine.Interface;

namespace Tests;

/// <summary>What a player's eyes have to read.</summary>
public static partial class LetterSize
{
    /// <summary>Pixels below which letters run together on the small screen of a handheld.</summary>
    public const float Smallest = 9;

    // Of the font's size.
    private const float CapitalShare = 0.73f;
    private const float SmallShare = 0.54f;

    /// <summary>How many pixels its smallest letters have in height, without what rises above or hangs below the others. Bold texts have capitals alone.</summary>
    public static float Of(Text text)
    {
        var corners = text.Rect.GetWorldCorners();
        var scale = (corners[1] - corners[0]).Length() / text.Rect.Height;
        var hasSmall = !text.IsBold && Marks().Replace(text.Content, "").Any(char.IsLower);
        return text.FontSize * text.Fit * scale * (hasSmall ? SmallShare : CapitalShare);
    }

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Marks();
}
