namespace Korvath;

/// <summary>The way through a run's ring: to the choice of a perk, or straight on from a place to rest.</summary>
public class LoadLevelRoguelikeTrigger : RingTrigger
{
    private static RoguelikeMission? OpenMission =>
        TutorialManager.isRoguelikePortalsTutorialCompleted && GameplayManager.Instance.OrNone()?.mission.OrNone() is RoguelikeMission { IsWaveEnded: true } mission
            ? mission : null;

    public override bool HasQuestion => OpenMission is not null and not RoguelikeBaseMission;

    public override void Ask()
    {
        if (RoguelikeManager.IsLoadNextMission || LocationLoadManager.Instance.OrNone()?.IsBusy == true || OpenMission is null)
            return;
        if (HasQuestion)
        {
            UIManager.SelectionBonusWindow();
            return;
        }
        RoguelikeManager.NextLocation();
        UniversalEventManager.Instance.OrNone()?.AddEvent("RogueLike: MiniBase.Continue");
    }
}
