namespace Korvath;

/// <summary>The way through a run's ring: to the choice of a perk, or straight on from a place to rest.</summary>
public class LoadLevelRoguelikeTrigger : RingTrigger
{
    protected override void Ask()
    {
        if (RoguelikeManager.IsLoadNextMission || LocationLoadManager.Instance.OrNone()?.IsBusy == true)
            return;
        if (GameplayManager.Instance.OrNone()?.mission.OrNone() is not RoguelikeMission { IsWaveEnded: true } mission
            || !TutorialManager.isRoguelikePortalsTutorialCompleted)
            return;
        if (mission is not RoguelikeBaseMission)
        {
            UIManager.SelectionBonusWindow();
            return;
        }
        RoguelikeManager.NextLocation();
        UniversalEventManager.Instance.OrNone()?.AddEvent("RogueLike: MiniBase.Continue");
    }
}
