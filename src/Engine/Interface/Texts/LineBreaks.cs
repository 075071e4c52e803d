namespace Engine.Interface;

/// <summary>Where a line may end: at blanks, and between any two signs of Chinese and Japanese.</summary>
public static class LineBreaks
{
    /// <summary>Shows nothing and may end a line.</summary>
    public const int ZeroWidthBlank = 0x200B;

    private const string NeverFirst = "、。，．・：；？！゛゜ヽヾゝゞ々ー’”）〕］｝〉》」』】…‥,.:;?!)]}%％ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ";
    private const string NeverLast = "‘“（〔［｛〈《「『【([{";

    /// <summary>Blanks at the end of a line take no room.</summary>
    public static bool IsBlank(int code) => code is ' ' or '\t' or ZeroWidthBlank or 0x3000;

    /// <summary>Whether a line may end between two characters of a text.</summary>
    public static bool CanBreakBetween(int before, int after)
    {
        if (IsBlank(after))
            return false;
        if (IsBlank(before))
            return true;
        if (Contains(NeverFirst, after) || Contains(NeverLast, before))
            return false;
        return before == '-' && after is > '9' || IsWritingWithoutBlanks(before) || IsWritingWithoutBlanks(after);
    }

    private static bool IsWritingWithoutBlanks(int code) => code
        is >= 0x3000 and <= 0x30FF
        or >= 0x3400 and <= 0x9FFF
        or >= 0xF900 and <= 0xFAFF
        or >= 0xFF00 and <= 0xFFEF
        or >= 0x20000 and <= 0x3FFFF;

    private static bool Contains(string marks, int code) => code <= char.MaxValue && marks.Contains((char)code);
}
