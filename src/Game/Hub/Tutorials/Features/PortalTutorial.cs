namespace Korvath;

/// <summary>Shows the dead player that a portal brings him home with his loot. He gets one if he has none.</summary>
public class PortalTutorial : FeatureTutorial
{
    /// <summary>Its stages in their order. Code and content name them; records hold the numbers.</summary>
    public static class Stage
    {
        public const int Talk = 1;
        public const int UsePortal = 2;
        public const int WayHome = 3;
        public const int Thanks = 4;
    }

    protected override string StageEvent => "Tutorial_Portal";

    protected override bool IsForTheDead => true;

    public override string GetStageEventName() => "MiniPortal";

    /// <summary>The way home is a part of it.</summary>
    public override void OnPlayerMoved()
    {
        if (!NextStage(Stage.WayHome))
            Finish();
    }

    protected override void MarkAsCompleted() => Saved.PortalsTutorialCompleted = true;

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case Stage.Talk:
                _tutorialManager?.HideMedicArrow();
                PlayerDataManager.Data.Portals = Math.Max(PlayerDataManager.Data.Portals, 1);
                DeathWindow.Instance.OrNone()?.ShowPortals();
                return SayAbout(ElementIds.PortalCountView, TutorialAssistantType.Gunsmith, MultiLanguages.PORTAL_TUTORIAL_1, "", delay: 0.1f, shadeLevel: 1)
                    && Report(1);
            case Stage.UsePortal:
                return PointInWindow(ElementIds.DeadSaveButton, isFree: true); // it may be his only one, and the loot a few coins
            case Stage.WayHome:
                return Report(2) && Report(3);
            case Stage.Thanks:
                Say(TutorialAssistantType.Banker, MultiLanguages.PORTAL_TUTORIAL_2, SoundKeys.TUTORIAL_OTHER_JINGLE, delay: 1);
                return Report(4) && Report(5);
            default:
                return End();
        }
    }
}
