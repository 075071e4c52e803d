namespace Korvath;

/// <summary>Writes the text of a key into the text element beside it, in whatever language is chosen.</summary>
public class LocalizationText : Component
{
    [TextKey] public string LocalizationKey = "";
    public bool UpperText;
    public string Prefix = "";
    public string Postfix = "";

    /// <summary>Its value follows in a text of its own.</summary>
    public bool IsLabel;

    private Text? _text;
    private Localization? _localization;
    private Func<string?>? _words;

    /// <summary>Writes what code puts together, such as a number with its word, and puts it together again in each language that is chosen.</summary>
    public static void Write(Text text, Func<string?> words)
    {
        var writer = text.GameObject.GetOrAddComponent<LocalizationText>();
        writer._words = words;
        writer.SetText(words());
    }

    /// <summary>Looks the key up again, after code has changed it. An unknown key leaves the old text.</summary>
    public void UpdateText()
    {
        if (Localization.Instance.GetTextByKey(LocalizationKey) is { Length: > 0 } text)
            SetText(text);
        else
            Log.Warning("Invalid key", this);
    }

    /// <summary>Shows the text of another key from now on.</summary>
    public void ShowKey(string key)
    {
        LocalizationKey = key;
        _words = null;
        UpdateText();
    }

    /// <summary>Writes a ready text; the next change of the language brings back the key's.</summary>
    public void SetText(string? str)
    {
        if (!_text.Exists())
            _text = GetComponent<Text>();
        if (_text.Exists())
            _text.Content = Prefix + Finish(UpperText ? Localization.Capitals(str) : str) + Postfix;
    }

    protected override void OnEnabled()
    {
        _localization = Localization.Instance;
        _localization.OnLanguageChanged.Add(SetText);
        SetText();
    }

    protected override void OnDisabled()
    {
        if (_localization.Exists())
            _localization.OnLanguageChanged.Remove(SetText);
    }

    private string? Finish(string? text) => IsLabel ? Localization.Labelled(text, "").TrimEnd() : text;

    private void SetText() => SetText(_words is null ? _localization!.GetTextByKey(LocalizationKey) : _words());
}
