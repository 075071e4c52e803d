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

    /// <summary>A code outside the ten reads English, and so does a language for whose letters the machine has no font.</summary>
    public static TextTable Read(ContentStore content, string? language)
    {
        var texts = new Dictionary<string, string>();
        Lay(MultiLanguages.English);
        if (language != MultiLanguages.English && Array.IndexOf(MultiLanguages.Codes, language) is >= 0 and var id && CanShow(MultiLanguages.GetLanguages()[id]))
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

    private static string Cure => OperatingSystem.IsLinux() ? "A package such as fonts-noto-cjk brings them." : "Adding the language in the system's settings brings one.";

    private static bool CanShow(string nameOfLanguage)
    {
        if (Engine.Interface.Text.CanShow(nameOfLanguage))
            return true;
        Log.Once(LogLevel.Warning, $"No installed font has the letters of {nameOfLanguage}, so the texts are English. {Cure}");
        return false;
    }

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
            content.Report(ContentFault.Of(file, error));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            content.Report(new ContentFault(file, 0, error.Message));
        }
        return [];
    }
}
