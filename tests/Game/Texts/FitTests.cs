using Engine.Content;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.Texts;

/// <summary>Every window, filled with its samples as for <c>--window</c>.</summary>
public sealed class FitTests : IDisposable
{
    private const float Readable = 0.79f;

    private readonly Host _host = new(new HostOptions { IsHeadless = true, IsStepped = true, Width = 1920, Height = 1080, ContentRoots = [GameContent.Folder] });

    public static TheoryData<int> Languages => [.. Enumerable.Range(0, MultiLanguages.GetLanguages().Length)];

    public void Dispose() => _host.Dispose();

    /// <summary>A text that shrinks further or is cut needs shorter words or more room.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void Texts_have_room_for_their_words(int language)
    {
        _host.Scenes.Load("WindowStage");
        _host.Run(0.1f);
        MultiLanguages.SetLanguage(language);
        var windows = Directory.GetFiles(Path.Combine(GameContent.Folder, "windows"), "*.xml").Select(Path.GetFileNameWithoutExtension).Except(["styles", "words"]);
        Assert.Empty(windows.Select(static name => "UI/" + name).Append("ui/main_menu").SelectMany(TooLongTexts));
    }

    private List<string> TooLongTexts(string window)
    {
        var shown = Resources.Prefab(window)!.Copy(UIManager.Instance.CanvasTransform);
        shown.GetComponent<ISampled>()?.ShowSample();
        _host.Run(1);
        var found = shown.GetComponentsBelow<Text>()
            .Where(static text => text.Content.Length > 0 && text.Fit < Readable)
            .Select(text => $"{window}: \"{text.Content}\" {text.Fit:0.00}")
            .ToList();
        Component.Destroy(shown);
        _host.Run(0.05f);
        return found;
    }
}
