namespace Korvath;

/// <summary>How long words must stand that go away by themselves.</summary>
public static class ReadingTime
{
    private const float LettersPerSecond = 15;

    /// <summary>Seconds until somebody notices that there is something to read.</summary>
    private const float Notice = 0.5f;

    /// <summary>From here on signs stand for a syllable or a whole word, and take as long as two letters.</summary>
    private const char FirstSign = '\u2E80';

    public static float Of(string words)
    {
        var letters = 0;
        var isMarkup = false; // colours aren't read
        foreach (var letter in words)
        {
            isMarkup |= letter == '<';
            if (!isMarkup)
                letters += letter < FirstSign ? 1 : 2;
            isMarkup &= letter != '>';
        }
        return Notice + letters / LettersPerSecond;
    }
}
