using System.Reflection;
using System.Text.RegularExpressions;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Tests.Content;

namespace Tests.Localization;

public sealed partial class TextTests : IDisposable
{
    private Host _host = TestHost.Start(GameContent.Folder);

    public void Dispose()
    {
        _host.Dispose();
        MultiLanguages.Language = MultiLanguages.English;
    }

    [Fact]
    public void Every_key_has_its_property_and_every_language_its_texts()
    {
        var missing = new List<string>();
        var english = Read("en");
        var properties = typeof(MultiLanguages).GetProperties(BindingFlags.Public | BindingFlags.Static).Select(property => property.Name).ToHashSet();
        missing.AddRange(english.Keys.Except(properties).Select(key => $"src/Game/Localization/Texts:    public static string {key} => Text();"));
        missing.AddRange(properties.Except(english.Keys).Select(key => $"en.json:  \"{key}\": \"\","));
        foreach (var code in Translations)
        {
            var own = Read(code);
            missing.AddRange(english.Keys.Except(own.Keys).Select(key => $"{code}.json:  \"{key}\": \"{english[key]}\","));
            missing.AddRange(own.Keys.Except(english.Keys).Select(key => $"{code}.json has {key}, which en.json lacks"));
        }
        Assert.True(missing.Count == 0, string.Join('\n', missing));
    }

    [Fact]
    public void Translations_keep_placeholders_tags_and_outer_blanks()
    {
        var english = Read("en");
        var broken = from code in Translations
                     from entry in Read(code)
                     where entry.Value is not null && Form(english[entry.Key]!, code) != Form(entry.Value, code)
                     select $"{code}.json: {entry.Key}: {entry.Value}";
        Assert.Empty(broken);

        static string Form(string text, string code)
        {
            var parts = Marks().Matches(text).Select(match => match.Value).Where(mark => code != "ru" || mark != "{1}" || !text.Contains("раз")).Order(StringComparer.Ordinal);
            return $"{string.Join(' ', parts)}|{text.Length - text.TrimStart().Length}|{text.Length - text.TrimEnd().Length}";
        }
    }

    /// <summary>He pressed the word that had kept his effects a moment ago, and the question behind it kept the old ones.</summary>
    [Fact]
    public void What_redeems_new_effects_is_called_otherwise_than_what_declines_them() =>
        Assert.DoesNotContain(Translations, static code => Read(code) is var texts && texts["REDEEM"]!.Contains(texts["WEAPON_KEEP"]!));

    [Theory]
    [InlineData(null, "HIGH", "HIGH")]
    [InlineData("en", "MINUTES_1", "Minute")]
    [InlineData("EN", "HOURS_REDUCTION", "h.")]
    [InlineData("ua", "START_GAME", "Start game")]
    public void A_code_outside_the_ten_reads_English(string? code, string key, string text)
    {
        MultiLanguages.Language = code;
        Assert.Equal(text, typeof(MultiLanguages).GetProperty(key)!.GetValue(null));
    }

    [Theory]
    [InlineData("ru", "HOURS_REDUCTION", "ч.")]
    [InlineData("de", "HOURS_REDUCTION", "h.")]
    [InlineData("de", "BATTLE_PASS", "Battle Pass")]
    [InlineData("cn", "HIGH", "高")]
    [InlineData("cn", "OK", "好的")]
    [InlineData("fr", "TRY_YOUR_LUCK", "Tentez votre chance")]
    [InlineData("kr", "KILLED_X_ZOMBIES", "처치한 좀비: {x}마리")]
    public void Each_language_reads_its_own_text_or_English(string code, string key, string text)
    {
        MultiLanguages.Language = code;
        Assert.Equal(text, typeof(MultiLanguages).GetProperty(key)!.GetValue(null));
    }

    [Theory]
    [InlineData(1, "1 Минута")]
    [InlineData(3, "3 Минуты")]
    [InlineData(12, "12 Минут")]
    [InlineData(21, "21 Минута")]
    [InlineData(30, "30 Минут")]
    public void Russian_words_agree_with_their_number(int minutes, string text)
    {
        MultiLanguages.Language = "ru";
        Korvath.Localization.Instance.BuildLocalizationDic();
        Assert.Equal(text, AppUtilities.GetTimeWord(minutes * 60));
    }

    [Fact]
    public void Keys_that_code_puts_together_are_in_the_table()
    {
        var built = Enum.GetNames<LocationGroupType>().Take(3).Select(name => name.ToUpperInvariant() + "_LOCATION_CATEGORY")
            .Concat(from word in (string[])["DAYS", "HOURS", "MINUTES", "SECONDS", "WAVE", "WAVES"] from form in (string[])["", "_1", "_2_4"] select word + form);
        Assert.Empty(built.Except(Read("en").Keys));
    }

    [Fact]
    public void A_damaged_file_is_named_with_its_line_and_leaves_English()
    {
        using var content = new ContentFolder()
            .Add("texts/en.json", "{\n  // A remark.\n  \"YES\": \"Yes\"\n}")
            .Add("texts/de.json", "{\n  \"YES\": \"Ja\",\n  \"YES\": \"Doch\"\n}")
            .Add("texts/fr.json", "{\n  \"YES\": \"Oui\n}");
        _host.Dispose();
        _host = TestHost.Start(content.Root);
        foreach (var code in (string[])["de", "fr"])
        {
            MultiLanguages.Language = code;
            Assert.Equal("Yes", MultiLanguages.YES);
        }
        Assert.Contains(Log.Entries, entry => entry.Text.StartsWith("texts/de.json:3: ") && entry.Text.Contains("YES"));
        Assert.Contains(Log.Entries, entry => entry.Text.StartsWith("texts/fr.json:2: "));
        Assert.Equal("NO", MultiLanguages.NO);
        Assert.Null(Korvath.Localization.Instance.GetTextByKey("NO"));
    }

    /// <summary>As translators send them: saved by another program, with a sign too few.</summary>
    [Theory]
    [InlineData("{\"YES\": \"Ja\"\n\"NO\": \"Nein\"}", "1: A comma is missing")]
    [InlineData("{\n\"YES\": \"Ein \"Ja\"\"}", "2: A comma is missing at the end of this line, or a quotation mark inside its text")]
    [InlineData("{\n\"YES\": \"Ja,\r\n\"NO\": \"Nein\"}", "2: The text doesn't end in its line")]
    [InlineData("{\n\"YES\": \"Ja\",\n\"NO\": 1}", "3: The text of \"NO\" is neither a text nor null")]
    [InlineData("", "1: ")]
    [InlineData("{\"YES\": \"J\u00E4\"}", "1: Its letters are in another encoding", "iso-8859-1")]
    [InlineData("{\"YES\": \"Ja\"}", "1: Its letters are in another encoding", "utf-16")]
    [InlineData("{\r\n  \"YES\": \"J\u00E4\",\r\n}", null)]
    public void A_damaged_text_is_told_alone_with_its_line_and_its_cure(string text, string? fault, string encoding = "utf-8")
    {
        using var content = new ContentFolder().Add("texts/en.json", "").Add("scenes/A.xml", "<scene><faulty/></scene>");
        var letters = System.Text.Encoding.GetEncoding(encoding);
        File.WriteAllBytes(Path.Combine(content.Root, "texts", "en.json"), [.. letters.Preamble, .. letters.GetBytes(text)]);
        var told = Assert.Single(Engine.Content.ContentCheck.Run([content.Root]));
        Assert.StartsWith(fault ?? "1: there is no element", $"{told.Line}: {told.Text.Replace("the file can't be read, so nothing else was checked: ", "")}");
    }

    [Fact]
    public void Ids_outside_the_ten_choose_English_and_every_choice_is_told()
    {
        var heard = 0;
        void Count() => heard++;
        MultiLanguages.onLanguageChanged.Add(Count);
        MultiLanguages.SetLanguage(7);
        Assert.Equal((7, "cn"), (MultiLanguages.GetLanguage(), MultiLanguages.Language));
        MultiLanguages.SetLanguage(12);
        Assert.Equal((0, "en"), (MultiLanguages.GetLanguage(), MultiLanguages.Language));
        Assert.Equal(2, heard);
        MultiLanguages.onLanguageChanged.Remove(Count);
    }

    [Fact]
    public void Labels_and_listening_windows_follow_the_language_at_once_and_hidden_labels_when_shown()
    {
        using var content = new ContentFolder()
            .Add("texts/en.json", "{ \"YES\": \"Yes\" }").Add("texts/de.json", "{ \"YES\": \"Ja\" }");
        _host.Dispose();
        _host = TestHost.Start(content.Root);
        MultiLanguages.InitializeLanguage();
        var (label, hidden) = (Label(isShown: true), Label(isShown: false));
        Assert.Equal("YES!", label.Content);
        string? heard = null;
        void Relabel() => heard = Korvath.Localization.Instance.GetTextByKey("YES");
        MultiLanguages.onLanguageChanged.Add(Relabel);
        MultiLanguages.SetLanguage(3);
        MultiLanguages.onLanguageChanged.Remove(Relabel);
        Assert.Equal(("JA!", "Ja"), (label.Content, heard));
        hidden.GameObject.SetActive(true);
        Assert.Equal("Ja!", hidden.Content);

        var binding = label.GetComponent<LocalizationText>()!;
        binding.SetText("Maybe");
        binding.LocalizationKey = "NONE";
        binding.UpdateText();
        Assert.Equal("MAYBE!", label.Content);
    }

    [Theory]
    [InlineData("{0} of {1}", "2 of 3")]
    [InlineData("{0} of {5}", "{0} of {5}")]
    [InlineData("{0", "{0")]
    [InlineData(null, "")]
    public void A_text_that_cant_be_filled_stands_as_it_is(string? pattern, string text) =>
        Assert.Equal(text, Korvath.Localization.Fill(pattern, 2, 3));

    private static Text Label(bool isShown)
    {
        var template = new GameObject("label", new RectTransform());
        template.SetActive(isShown);
        template.AddComponent<Text>();
        var binding = template.AddComponent<LocalizationText>();
        (binding.LocalizationKey, binding.UpperText, binding.Postfix) = ("YES", isShown, "!");
        return template.Copy().GetComponent<Text>()!;
    }

    private static readonly string[] Translations = ["ru", "es", "de", "pt", "kr", "jp", "cn", "it", "fr"];

    private static Dictionary<string, string?> Read(string code) => TextFile.Parse(File.ReadAllBytes(PathOf(code)));

    private static string PathOf(string code) => Path.Combine(GameContent.Folder, "texts", code + ".json");

    [GeneratedRegex(@"\{[^}]+\}|</?color[^>]*>")]
    private static partial Regex Marks();
}
