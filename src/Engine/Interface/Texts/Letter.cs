namespace Engine.Interface;

/// <summary>One drawn letter: which font, at which pixel size, with how thick a border.</summary>
internal readonly record struct LetterKey(FontFace Face, ushort Glyph, int PixelSize, int Border);

/// <summary>A letter's place on the page; gone once the place was given to another.</summary>
internal sealed class Letter(LetterKey key)
{
    public LetterKey Key { get; } = key;

    /// <summary>Pixels on the page.</summary>
    public int X, Y, Width, Height;

    /// <summary>From the pen's place on the line to the picture's lower left corner, in pixels.</summary>
    public int Left, Bottom;

    public int LastUsed;

    public bool IsGone;
}
