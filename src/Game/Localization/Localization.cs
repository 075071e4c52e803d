using System.Globalization;

namespace Korvath;

/// <summary>Texts by key. It hears of a new language before all windows and then refreshes the texts on the screen.</summary>
public class Localization : Component
{
    private static Localization? _instance;

    /// <summary>Raised after each change of the language, once all keys answer in the new one.</summary>
    public readonly BindableEvent OnLanguageChanged = new();

    private IReadOnlyDictionary<string, string>? _texts;

    /// <summary>The one that is kept over all scenes; made when first asked for.</summary>
    public static Localization Instance
    {
        get
        {
            if (!_instance.Exists())
                _instance = GameObject.FindFirst<Localization>() ?? Make();
            return _instance;
        }
    }

    /// <summary>Fills {0}, {1} and so on. A missing text counts as empty; one that can't be filled is shown as it stands.</summary>
    public static string Fill(string? text, params ReadOnlySpan<object?> values)
    {
        if (string.IsNullOrEmpty(text))
            return "";
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, values);
        }
        catch (FormatException)
        {
            Log.Once(LogLevel.Warning, $"The text \"{text}\" can't take {values.Length} values.");
            return text;
        }
    }

    /// <summary>The text in capitals, of which ß has none; a missing text is empty.</summary>
    public static string Capitals(string? text) => text?.ToUpperInvariant().Replace("ß", "SS") ?? "";

    /// <summary>A name in the quotation marks of the present language.</summary>
    public static string Quoted(string? name) => Fill(MultiLanguages.QUOTED, name);

    /// <summary>What a value is, and the value: French sets a blank before the colon.</summary>
    public static string Labelled(string? label, object? value) => Fill(MultiLanguages.LABELLED, label, value);

    /// <summary>A name that somebody typed, fit to stand in a text: its tags are letters, not markup.</summary>
    public static string PlainName(string? name) => name?.Replace("<", "<\u200B") ?? "";

    /// <summary>From now on all keys answer in the present language.</summary>
    public void BuildLocalizationDic()
    {
        _texts = MultiLanguages.Texts;
        Text.Language = MultiLanguages.DeviceCode;
    }

    /// <summary>The text in the language of the last build; none for a key outside the table.</summary>
    public string? GetTextByKey(string? key)
    {
        if (_texts is null)
            BuildLocalizationDic();
        return string.IsNullOrEmpty(key) ? null : _texts!.GetValueOrDefault(key);
    }

    public string? GetTextByKey(string? key, string keyInText, string valueInText) => GetTextByKey(key)?.Replace(keyInText, valueInText);

    public void SendLanguageChanged()
    {
        BuildLocalizationDic();
        OnLanguageChanged.Raise();
    }

    protected override void OnCreated()
    {
        if (!_instance.Exists())
            _instance = GameObject.FindFirst<Localization>() ?? this;
        if (_instance != this)
            Destroy(GameObject);
        _instance.BuildLocalizationDic();
        Host.Current.Scenes.Keep(_instance.GameObject);
    }

    protected override void OnEnabled() => MultiLanguages.onLanguageChanged.Add(SendLanguageChanged);

    protected override void OnDisabled() => MultiLanguages.onLanguageChanged.Remove(SendLanguageChanged);

    private static Localization Make()
    {
        var template = new GameObject("[Localization]");
        template.AddComponent<Localization>();
        return template.Copy().GetComponent<Localization>()!;
    }
}
