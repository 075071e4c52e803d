using System.Xml;
using System.Xml.Linq;
using Engine.Content;

namespace Korvath;

/// <summary>Some stages of a tutorial, by the names that its class gives them.</summary>
public class TutorialCheckItem
{
    public TutorialType tutorialType;
    public List<string> tutorialSteps = [];

    /// <summary>This stage and all that follow.</summary>
    public string from = "";

    /// <summary>All stages before this one.</summary>
    public string before = "";

    private static readonly Dictionary<TutorialType, Lesson> Lessons = new()
    {
        [TutorialType.PrologueTutorial] = Of<PrologueTutorial>(),
        [TutorialType.MainTutorial] = Of<MainTutorial>(),
        [TutorialType.CarTutorial] = Of<CarTutorial>(),
        [TutorialType.SecretTutorial] = Of<SecretTutorial>(),
        [TutorialType.FastshopTutorial] = Of<FastShopTutorial>(),
        [TutorialType.CannonTutorial] = Of<CannonTutorial>(),
        [TutorialType.MainTutorialPart2] = Of<MainTutorialPart2>(),
        [TutorialType.RoguelikeTutorial_Part1] = Of<RoguelikeTutorial_Part1>(),
        [TutorialType.RoguelikeTutorial_Portals] = Of<RoguelikeTutorial_Portals>(),
        [TutorialType.RoguelikeTutorial_LocationIntro] = Of<RoguelikeTutorial_LocationIntro>(),
        [TutorialType.RoguelikeTutorial_Perks] = Of<RoguelikeTutorial_Perks>(),
        [TutorialType.RoguelikeTutorial_Weapon] = Of<RoguelikeTutorial_MinibaseWeaponShop>(),
        [TutorialType.BattlePassTutorial] = Of<BattlePassTutorial>(),
    };

    /// <summary>The tutorial stands at one of them now.</summary>
    public bool CheckState()
    {
        if (TutorialManager.Instance.OrNone() is not { isInitialized: true } tutorials || !Lessons.TryGetValue(tutorialType, out var lesson))
            return false;
        var stage = lesson.Now(tutorials);
        if (stage == TutorialManager.NoStage)
            return false;
        foreach (var name in tutorialSteps)
            if (NumberOf(name) == stage)
                return true;
        return from.Length > 0 && stage >= NumberOf(from) || before.Length > 0 && stage < NumberOf(before);
    }

    private int? NumberOf(string name) => Lessons[tutorialType].Stages.TryGetValue(name, out var number) ? number : null;

    private static Lesson Of<T>() where T : AbstractTutorial =>
        new(static tutorials => tutorials.GetCurrentStage<T>(), typeof(T).GetNestedType("Stage")!.GetFields().ToDictionary(static stage => stage.Name, static stage => (int)stage.GetRawConstantValue()!));

    private sealed record Lesson(Func<TutorialManager, int> Now, Dictionary<string, int> Stages);

    /// <summary>A stage that its tutorial doesn't have would never come.</summary>
    private sealed class StageNamesCheck : IContentCheck
    {
        public void Check(ContentStore content)
        {
            foreach (var file in content.Files)
                if (file.EndsWith(".xml", StringComparison.Ordinal) && ContentPath.Kind(file) is "prefabs" or "scenes" && content.OpenXml(file) is { } root)
                    foreach (var list in root.Descendants())
                        if (Enum.TryParse<TutorialType>((string?)list.Attribute(nameof(tutorialType)), out var tutorial))
                            foreach (var name in NamesIn(list))
                                if (Lessons.GetValueOrDefault(tutorial)?.Stages.ContainsKey(name) != true)
                                    content.Report(new ContentFault(file, ((IXmlLineInfo)list).LineNumber, $"{tutorial} has no stage '{name}'"));
        }

        private static IEnumerable<string> NamesIn(XElement list) =>
            new[] { nameof(tutorialSteps), nameof(from), nameof(before) }.SelectMany(field => ((string?)list.Attribute(field) ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries));
    }
}
