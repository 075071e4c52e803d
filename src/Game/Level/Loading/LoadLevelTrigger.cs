using Engine.Navigation;
using Engine.Physics;

namespace Korvath;

/// <summary>The way out of a level, behind its gate; +z leads out.</summary>
public class LoadLevelTrigger : Component
{
    /// <summary>Metres from its middle back to where one stands before the gate.</summary>
    private const float WayInside = 5;

    /// <summary>Metres from the ground to the player's middle, with room to land.</summary>
    private const float Height = 1.1f;

    /// <summary>Metres from its middle back to where who runs out needs another moment.</summary>
    private const float RunUp = 7;

    private const float HalfWidth = 2.5f;

    /// <summary>The player stands right before the way out or in its gate, and looks out.</summary>
    public static bool IsPlayerLeaving
    {
        get
        {
            if (SceneInstance<LoadLevelTrigger>.Get()?.Transform is not { } exit || FP_Controller.Instance.OrNone()?.Transform is not { } player)
                return false;
            var place = exit.InversePoint(player.Position);
            return place.Z is > -RunUp and < 0 && Math.Abs(place.X) < HalfWidth && Vector3.Dot(player.Forward, exit.Forward) > 0;
        }
    }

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
            PushInside(game); // he slipped through the closing gate, which would keep him out of the fight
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

    /// <summary>Back into the level, as the closing gate would push him.</summary>
    private void PushInside(GameplayManager game)
    {
        if (FP_Controller.Instance.OrNone() is { } player && Navigation.FindPlace(Transform.Position - Transform.Forward * WayInside, Height * 2, out var ground))
            player.Transform.Position = ground + Vector3.UnitY * Height;
        else
            game.BringBack();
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
