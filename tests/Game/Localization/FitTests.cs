using System.Numerics;
using System.Reflection;
using Engine.Content;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.Localization;

/// <summary>Every window, filled with its samples as for <c>--window</c>, on a screen as narrow as that of a handheld.</summary>
public sealed class FitTests : IDisposable
{
    private const float Readable = 0.79f;
    private const float Touch = 4; // canvas units
    private const float EmptyShareOfLine = 0.3f;

    private readonly Host _host = new(new HostOptions { IsHeadless = true, IsStepped = true, Width = 1280, Height = 720, ContentRoots = [GameContent.Folder] });

    public static TheoryData<int> Languages => [.. Enumerable.Range(0, MultiLanguages.GetLanguages().Length)];

    public void Dispose() => _host.Dispose();

    /// <summary>A text that shrinks further, is cut or runs into its neighbour needs shorter words or more room.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void Texts_have_room_for_their_words(int language)
    {
        _host.Scenes.Load("WindowStage");
        _host.Run(0.1f);
        MultiLanguages.SetLanguage(language);
        var windows = Directory.GetFiles(Path.Combine(GameContent.Folder, "windows"), "*.xml").Select(Path.GetFileNameWithoutExtension).Except(["styles", "words"]);
        var found = windows.Select(static name => "UI/" + name).Append("ui/main_menu").SelectMany(Faults).Concat(LongHints()).ToList();
        Assert.True(found.Count == 0, string.Join('\n', found));
    }

    /// <summary>Hints that would shrink in the small bubble beside what they explain.</summary>
    private List<string> LongHints()
    {
        var window = Resources.Prefab("UI/TutorialWindow")!.Copy(UIManager.Instance.CanvasTransform);
        window.GetComponent<ISampled>()!.ShowSample();
        _host.Run(0.1f);
        var bubble = window.GetComponentsBelow<Text>(withHidden: true).First(static text => text.Name == "words");
        var found = typeof(MultiLanguages).GetProperties().Where(hint => hint.Name.Contains("TUTORIAL") && FitOf(hint) < Readable).Select(static hint => hint.Name).ToList();
        Component.Destroy(window); // or the other windows would stand still behind it
        return found;

        float FitOf(PropertyInfo hint)
        {
            bubble.Content = (string)hint.GetValue(null)!;
            return bubble.Fit;
        }
    }

    private List<string> Faults(string window)
    {
        var shown = Resources.Prefab(window)!.Copy(UIManager.Instance.CanvasTransform);
        var sampled = shown.GetComponent<ISampled>();
        sampled?.ShowSample();
        List<string> found = [.. FaultsIn(shown)];
        if (sampled?.ShowOtherSample() == true)
            found.AddRange(FaultsIn(shown));
        Component.Destroy(shown);
        _host.Run(0.05f);
        return found.ConvertAll(fault => $"{window}: {fault}");
    }

    private IEnumerable<string> FaultsIn(GameObject window)
    {
        _host.Run(1);
        var texts = window.GetComponentsBelow<Text>().Where(static text => text.Content.Length > 0).ToList();
        return texts.Where(static text => text.Fit < Readable).Select(static text => $"\"{text.Content}\" {text.Fit:0.00}")
            .Concat(texts.Where(static text => LetterSize.Of(text) < LetterSize.Smallest).Select(static text => $"\"{text.Content}\" has letters of {LetterSize.Of(text):0.0} pixels"))
            .Concat(texts.Where(IsWiderThanItsButton).Select(static text => $"\"{text.Content}\" is wider than its button"))
            .Concat(window.GetComponentsBelow<Button>().Where(IsCovered).Select(static button => $"{button.Name} lies under something else"))
            .Concat(MixedTexts(texts, (RectTransform)window.Transform));
    }

    private static bool IsWiderThanItsButton(Text text) =>
        text.GetComponentAbove<Button>()?.Rect is { } button && Inked(text, button) is var ink && (ink.Low.X < button.LowerLeft.X || ink.High.X > button.UpperRight.X);

    /// <summary>One row too many pushes the last one under what stands below. Arrows beside cards are held now and then, and a list is scrolled.</summary>
    private static bool IsCovered(Button button) => button.IsUsable && !button.GetComponent<CarouselArrow>().Exists() && !button.GetComponentAbove<Scroll>().Exists()
        && !Engine.Interface.Pointer.Reaches(button.Rect);

    /// <summary>Texts on one plate that lie over each other. One that flies past is no label, and equal ones fade into each other.</summary>
    private static IEnumerable<string> MixedTexts(List<Text> texts, RectTransform window) =>
        from plate in texts.GroupBy(static text => (text.GetComponentAbove<Image>(), text.GetComponentAbove<Cutout>()))
        let labels = plate.Where(static text => text.GetComponentAbove<UIObjectGenerator>() is null).Select(text => (text.Content, Area: Inked(text, window))).ToList()
        from place in Enumerable.Range(0, labels.Count)
        from other in labels.Skip(place + 1)
        where other.Content != labels[place].Content && AreMixed(labels[place].Area, other.Area)
        select $"\"{labels[place].Content}\" lies over \"{other.Content}\"";

    private static Area Inked(Text text, RectTransform window)
    {
        var area = ((RectTransform)text.Transform).AreaIn(window);
        return new Area(area.At(text.Inked.Low), area.At(text.Inked.High));
    }

    private static bool AreMixed(Area one, Area other)
    {
        var shared = one.Within(other).Size;
        return shared.X > Touch && shared.Y > Math.Min(one.Size.Y, other.Size.Y) * EmptyShareOfLine;
    }
}
