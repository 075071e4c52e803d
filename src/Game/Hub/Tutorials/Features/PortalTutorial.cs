namespace Korvath;

/// <summary>He lies dead with something in his pockets: a portal, given if he has none, brings both home.</summary>
public class PortalTutorial : FeatureTutorial
{
    private const int StageOnTheWay = 3;

    protected override string StageEvent => "Tutorial_Portal";

    public override string GetStageEventName() => "MiniPortal";

    /// <summary>The way home is a part of it.</summary>
    public override void OnPlayerMoved()
    {
        if (!NextStage(StageOnTheWay))
            Finish();
    }

    protected override void MarkAsCompleted() => Saved.PortalsTutorialCompleted = true;

    protected override bool ShowStage()
    {
        switch (stage)
        {
            case 1:
                _tutorialManager?.HideMedicArrow();
                PlayerDataManager.Data.Portals = Math.Max(PlayerDataManager.Data.Portals, 1);
                DeathWindow.Instance.OrNone()?.ShowPortals();
                return SayAbout(ElementIds.PortalCountView, TutorialAssistantType.Gunsmith, MultiLanguages.PORTAL_TUTORIAL_1, "", delay: 0.1f, shadeLevel: 1)
                    && Report(1);
            case 2:
                return PointInWindow(ElementIds.DeadSaveButton, shade: true);
            case StageOnTheWay:
                return Report(2) && Report(3);
            case 4:
                Say(TutorialAssistantType.Banker, MultiLanguages.PORTAL_TUTORIAL_2, SoundKeys.TUTORIAL_OTHER_JINGLE, delay: 1);
                return Report(4) && Report(5);
            default:
                return End();
        }
    }
}
