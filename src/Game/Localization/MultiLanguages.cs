using System.Runtime.CompilerServices;
using Korvath.Storage;

namespace Korvath;

/// <summary>The game's text table, one property a key, and the language in use.</summary>
public static partial class MultiLanguages
{
    public const string English = "en";
    public const string Russian = "ru";
    public const string Spanish = "es";
    public const string Deutsch = "de";
    public const string Portugal = "pt";
    public const string Korean = "kr";
    public const string Japanese = "jp";
    public const string Chinese = "cn";
    public const string Italian = "it";
    public const string French = "fr";

    /// <summary>Raised at every choice of a language, also of the same one.</summary>
    public static readonly BindableEvent onLanguageChanged = new();

    /// <summary>The codes by their ids, which are what is stored.</summary>
    internal static readonly string[] Codes = [English, Russian, Spanish, Deutsch, Portugal, Korean, Japanese, Chinese, Italian, French];

    /// <summary>The same languages as the rest of the world calls them.</summary>
    private static readonly string[] DeviceCodes = ["en", "ru", "es", "de", "pt", "ko", "ja", "zh", "it", "fr"];

    /// <summary>Code of the present language. Anything outside the ten reads English.</summary>
    public static string? Language = English;

    private static TextTable? _table;

    /// <summary>Every text in the present language, by key.</summary>
    internal static IReadOnlyDictionary<string, string> Texts
    {
        get
        {
            var content = Host.Current.Content;
            if (_table is null || !_table.IsFor(content, Language))
                _table = TextTable.Read(content, Language);
            return _table.Texts;
        }
    }

    /// <summary>The present language's code outside this table.</summary>
    internal static string DeviceCode => DeviceCodes[GetLanguage()];

    /// <summary>The languages' own names by id.</summary>
    public static string[] GetLanguages() =>
        ["English", "Русский", "Español", "Deutsch", "Português", "한국어", "日本語", "中文", "Italiano", "Français"];

    public static int GetLanguage() => Math.Max(0, Array.IndexOf(Codes, Language));

    public static void SetLanguage(int language)
    {
        Language = language >= 0 && language < Codes.Length ? Codes[language] : English;
        Stored.Value = language;
        onLanguageChanged.Raise();
    }

    /// <summary>Takes the stored choice, on the very first start the device's language, which raises no event.</summary>
    public static void InitializeLanguage()
    {
        if (Stored.IsValueStored())
        {
            SetLanguage(Stored.Value);
        }
        else
        {
            Stored.Value = Math.Max(0, Array.IndexOf(DeviceCodes, Device.Language));
            Language = Codes[Stored.Value];
        }
        Localization.Instance.BuildLocalizationDic();
    }

    private static StoredInt Stored => PlayerLocalDataController.Instance.LanguageId;

    private static string Text([CallerMemberName] string key = "") => Texts.TryGetValue(key, out var text) ? text : key;
}
