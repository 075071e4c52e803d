using System.Text.Json;

namespace Korvath;

/// <summary>All texts in one language: English first, the language's own over it. Never changes once it is read.</summary>
internal sealed class TextTable
{
    private readonly ContentStore _content;
    private readonly int _version;

    private TextTable(ContentStore content, string? language, Dictionary<string, string> texts)
    {
        _content = content;
        _version = content.Version;
        Language = language;
        Texts = texts;
    }

    public string? Language { get; }

    public IReadOnlyDictionary<string, string> Texts { get; }

    /// <summary>A code outside the ten reads English.</summary>
    public static TextTable Read(ContentStore content, string? language)
    {
        var texts = new Dictionary<string, string>();
        Lay(MultiLanguages.English);
        if (language != MultiLanguages.English && Array.IndexOf(MultiLanguages.Codes, language) >= 0)
            Lay(language!);
        return new TextTable(content, language, texts);

        void Lay(string code)
        {
            foreach (var (key, text) in ReadFile(content, code))
                if (text is not null)
                    texts[key] = text;
        }
    }

    public bool IsFor(ContentStore content, string? language) => ReferenceEquals(_content, content) && _version == content.Version && Language == language;

    private static Dictionary<string, string?> ReadFile(ContentStore content, string code)
    {
        var file = $"texts/{code}.json";
        try
        {
            if (content.Find(file) is { } path)
                return TextFile.Parse(File.ReadAllBytes(path));
            Log.Warning($"{file} is missing.");
        }
        catch (JsonException error)
        {
            content.Report(new ContentFault(file, (int)(error.LineNumber ?? 0) + 1, error.Message));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            content.Report(new ContentFault(file, 0, error.Message));
        }
        return [];
    }
}
