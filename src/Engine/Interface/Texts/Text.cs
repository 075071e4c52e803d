using Engine.Content;

namespace Engine.Interface;

public enum TextAlign
{
    Left,
    Centre,
    Right,
}

/// <summary>Letters in a rectangle.</summary>
public class Text : Graphic
{
    [Authored] private string _content = "";
    [Authored] private float _fontSize = 36;
    [Authored] private bool _isBold;
    [Authored] private TextAlign _align = TextAlign.Centre;
    [Authored] private int _maxLines;
    [Authored] private float _smallest = 1;
    [Authored] private bool _hasMarkup = true;

    /// <summary>The letters, with markup such as <c>&lt;color=#6DB331&gt;</c> unless it is switched off.</summary>
    public string Content
    {
        get => _content;
        set => _content = value ?? "";
    }

    public float FontSize
    {
        get => _fontSize;
        set => _fontSize = value;
    }

    public bool IsBold
    {
        get => _isBold;
        set => _isBold = value;
    }

    public TextAlign Align
    {
        get => _align;
        set => _align = value;
    }

    /// <summary>0 for as many as the rectangle holds.</summary>
    public int MaxLines
    {
        get => _maxLines;
        set => _maxLines = value;
    }

    /// <summary>The share of its size down to which a text shrinks before it is cut.</summary>
    public float SmallestFit
    {
        get => _smallest;
        set => _smallest = value;
    }

    /// <summary>False where names are shown that somebody typed.</summary>
    public bool HasMarkup
    {
        get => _hasMarkup;
        set => _hasMarkup = value;
    }
}
