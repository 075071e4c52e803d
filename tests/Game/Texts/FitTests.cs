using Engine.Content;
using Engine.Interface;
using Engine.Scenes;
using Korvath;
using Tests.Hud;

namespace Tests.Texts;

public sealed class FitTests : HudFixture
{
    private const float Readable = 0.79f;

    public static TheoryData<int> Languages => [.. Enumerable.Range(0, MultiLanguages.GetLanguages().Length)];

    /// <summary>A label that shrinks further or is cut needs a shorter word or more room.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void Labels_have_room_for_their_words(int language)
    {
        MultiLanguages.SetLanguage(language);
        var windows = Directory.GetFiles(Path.Combine(GameContent.Folder, "windows"), "*Window*.xml").Select(file => "UI/" + Path.GetFileNameWithoutExtension(file));
        Assert.Empty(windows.Append("UI/AuthPanel").Append("ui/main_menu").SelectMany(TooLongLabels));
    }

    private List<string> TooLongLabels(string window)
    {
        var shown = Resources.Prefab(window)!.Copy();
        Run(2);
        var found = shown.GetComponentsBelow<LocalizationText>()
            .Select(static label => label.GetComponent<Text>()!)
            .Where(static text => text.Content.Length > 0 && text.Fit < Readable)
            .Select(text => $"{window}: \"{text.Content}\" {text.Fit:0.00}")
            .ToList();
        Component.Destroy(shown);
        Run(1);
        return found;
    }
}
