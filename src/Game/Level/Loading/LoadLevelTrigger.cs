using Engine.Physics;

namespace Korvath;

/// <summary>The way out of a level, behind its gate.</summary>
public class LoadLevelTrigger : Component
{
    protected override void OnEntered(Collider other)
    {
        if (!other.IsPlayer() || LocationManager.Instance.OrNone()?.GetCurrentLocationContainer() is not { serialNumber: >= 1 })
            return;
        if (GameplayManager.Instance.OrNone() is not { } game || game.mission.OrNone() is not { } mission)
            return;
        if (mission is RoguelikeMission run)
        {
            AskToEndRun(game, run);
            return;
        }
        if (mission.isWaveActive)
        {
            game.BringBack(); // he slipped through the closing gate, which would keep him out of the fight
            return;
        }
        if (LocationLoadManager.Instance.OrNone() is not { IsBusy: false } loader)
            return;
        mission.CancelCountdown();
        if (game.NeedShowResultWindow && mission.IsPaid)
            game.KeepResult(game.levelResultData);
        PlayerDataManager.SaveAtOnce(); // from here on all that he brings is his, whatever ends the program on the way
        loader.LoadBase(showExitCutscene: true, offsetTime: 2, playTeleportSound: true);
        if (game.levelResultData.battleWavesPassed < 1)
            return;
        game.SendLevelExitAnalytics(win: true);
        mission.SendWinLevelAnalytics();
    }

    /// <summary>Only the rings of a won fight lead anywhere.</summary>
    private static void AskToEndRun(GameplayManager game, RoguelikeMission run)
    {
        if (!run.IsWaveEnded || !TutorialManager.isRoguelikePortalsTutorialCompleted || RoguelikeManager.IsLoadNextMission || UIManager.IsActiveWindow("PopupWindow"))
            return;
        game.HideIndicatorDoor();
        UIManager.PopupWindow("", Localization.Instance.GetTextByKey("ROGUELIKE_EXIT_MODE") ?? "", "YES", "NO", () => EndRun(run), () => Stay(game, run));
    }

    private static void EndRun(RoguelikeMission run)
    {
        if (RoguelikeManager.GoHome() && run is RoguelikeBaseMission)
            UniversalEventManager.Instance.OrNone()?.AddEvent("RogueLike: MiniBase.Exit");
    }

    private static void Stay(GameplayManager game, RoguelikeMission run)
    {
        if (!RoguelikeManager.IsRoguelikeNow)
            return; // he has died under the question, and is on his way home
        game.MoveToSpawnPosition();
        if (run is not RoguelikeBaseMission)
            game.ShowIndicatorDoor();
    }
}
