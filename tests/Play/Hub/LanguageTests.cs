using Engine.Interface;
using Engine.Scenes;
using Korvath;

namespace Tests.Hub;

public sealed class LanguageTests
{
    /// <summary>Much is written once, when it appears, such as the word on an offer's button.</summary>
    [Fact]
    public void Nothing_on_the_screen_stays_in_the_language_that_was_left()
    {
        using var world = new GameWorld();
        world.Run(3);
        foreach (var offer in GameObject.FindAll<AbstractOffer>().ToArray())
            ((AbstractOffer)offer).ActivateOffer();
        HudMessages.ShowBattleStartNotificationOnStoryMode(3);
        world.Run(1);
        Assert.Contains("HOT", Shown());
        MultiLanguages.SetLanguage(1);
        world.Run(0.2f);
        var (english, russian) = (Read("en"), Read("ru"));
        var left = english.Keys.Where(key => russian[key] is not null).Select(key => Localization.Capitals(english[key])).ToHashSet();
        left.Remove("ENTER"); // the key
        Assert.DoesNotContain(Shown(), text => left.Contains(Localization.Capitals(text)));
        Assert.Contains(Shown(), static text => text.StartsWith("Продержись 3 волны", StringComparison.Ordinal));
    }

    private static Dictionary<string, string?> Read(string code) => TextFile.Parse(File.ReadAllBytes(Path.Combine(GameContent.Folder, "texts", $"{code}.json")));

    private static string[] Shown() => [.. GameObject.FindAll<Text>().Select(static text => ((Text)text).Content.Trim())];
}
