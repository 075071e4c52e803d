namespace Korvath;

/// <summary>Some stages of a tutorial.</summary>
public class TutorialCheckItem
{
    public TutorialType tutorialType;
    public List<int> tutorialSteps = [];

    /// <summary>The tutorial stands at one of them now.</summary>
    public bool CheckState() =>
        TutorialManager.Instance.OrNone() is { isInitialized: true } tutorials && tutorialSteps.Contains(StageIn(tutorials));

    private int StageIn(TutorialManager tutorials) => tutorialType switch
    {
        TutorialType.PrologueTutorial => tutorials.GetCurrentStage<PrologueTutorial>(),
        TutorialType.MainTutorial => tutorials.GetCurrentStage<MainTutorial>(),
        TutorialType.CarTutorial => tutorials.GetCurrentStage<CarTutorial>(),
        TutorialType.SecretTutorial => tutorials.GetCurrentStage<SecretTutorial>(),
        TutorialType.FastshopTutorial => tutorials.GetCurrentStage<FastShopTutorial>(),
        TutorialType.CannonTutorial => tutorials.GetCurrentStage<CannonTutorial>(),
        TutorialType.MainTutorialPart2 => tutorials.GetCurrentStage<MainTutorialPart2>(),
        TutorialType.RoguelikeTutorial_Part1 => tutorials.GetCurrentStage<RoguelikeTutorial_Part1>(),
        TutorialType.RoguelikeTutorial_Portals => tutorials.GetCurrentStage<RoguelikeTutorial_Portals>(),
        TutorialType.RoguelikeTutorial_LocationIntro => tutorials.GetCurrentStage<RoguelikeTutorial_LocationIntro>(),
        TutorialType.RoguelikeTutorial_Perks => tutorials.GetCurrentStage<RoguelikeTutorial_Perks>(),
        TutorialType.RoguelikeTutorial_Weapon => tutorials.GetCurrentStage<RoguelikeTutorial_MinibaseWeaponShop>(),
        TutorialType.BattlePassTutorial => tutorials.GetCurrentStage<BattlePassTutorial>(),
        _ => TutorialManager.NoStage,
    };
}
