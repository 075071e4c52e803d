using Engine.Content;

namespace Engine.Input.Scripts;

/// <summary>The words of a script's line, taken one after the other.</summary>
internal sealed class ScriptWords(string line)
{
    private readonly string[] _words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
    private int _at;

    public bool IsOver => _at == _words.Length;

    public string Next() => IsOver ? throw new FormatException() : _words[_at++];

    public float Number() => WrittenNumber.Read(Next());

    public Vector2 Pair() => new(Number(), Number());

    /// <summary>A key's or axis' name as the enumeration has it, in any letter case.</summary>
    public T Name<T>(string prefix = "") where T : struct, Enum
    {
        var word = Next();
        return !char.IsDigit(word[0]) && Enum.TryParse<T>(prefix + word, ignoreCase: true, out var name) ? name : throw new FormatException();
    }

    /// <summary>The seconds after "over", or 0 without that word.</summary>
    public float Over()
    {
        if (IsOver)
            return 0;
        return Next() == "over" ? Number() : throw new FormatException();
    }

    /// <summary>All that is left, with single blanks.</summary>
    public string Rest()
    {
        var rest = string.Join(' ', _words[_at..]);
        _at = _words.Length;
        return rest.Length > 0 ? rest : throw new FormatException();
    }
}
