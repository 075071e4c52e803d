namespace Korvath;

/// <summary>A field that holds a key of the text table.</summary>
public sealed class TextKeyAttribute : KeyAttribute
{
    private static TextTable? _english;

    public override string Kind => "text key";

    public override bool IsKnown(string key, ContentStore content)
    {
        if (_english is null || !_english.IsFor(content, MultiLanguages.English))
            _english = TextTable.Read(content, MultiLanguages.English);
        return _english.Texts.ContainsKey(key);
    }
}

/// <summary>Reads the files of all languages, which names what is damaged.</summary>
internal sealed class TextCheck : IFileCheck
{
    public void Check(ContentStore content)
    {
        foreach (var code in MultiLanguages.Codes)
            TextTable.Read(content, code);
    }
}
