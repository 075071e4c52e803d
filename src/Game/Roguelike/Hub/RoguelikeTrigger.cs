using Engine.Physics;

namespace Korvath;

/// <summary>The ring of the hub, through which runs begin.</summary>
public class RoguelikeTrigger : Component
{
    private const int Price = 1;

    private static RoguelikeData Saved => PlayerDataManager.Data.RoguelikeData;

    protected override void OnEntered(Collider other)
    {
        if (other.GameObject.Tag == "Player" && RoguelikeManager.CanActivatePortal && TutorialManager.Instance.OrNone()?.IsAnyTutorialNow != true
            && AbstractDialog.all.Count == 0 && LocationLoadManager.Instance.OrNone()?.IsBusy != true)
            Ask();
    }

    /// <summary>A run that waits comes first. Who doesn't want it gets what it has brought.</summary>
    private static void Ask()
    {
        if (!RoguelikeManager.ContinueGame)
            AskForNewRun();
        else if (!RoguelikeManager.CanContinue)
            Settle();
        else
            UIManager.PopupWindow("ROGUELIKE_MODE", TextOf("ROGUELIKE_POPUP_START"), "YES", "NO", static () => RoguelikeManager.StartMode(0), Settle);
    }

    private static void Settle()
    {
        if (!RoguelikeManager.ShowResultResetProgress(AskForNewRun))
            AskForNewRun();
    }

    private static void AskForNewRun()
    {
        if (Saved.Tickets < Price)
            UIManager.OneButtonDialog(TextOf("ROGUELIKE_MODE"), TextOf("ROGUELIKE_TUTORIAL_PART1_2"), "OK", singleWindow: true);
        else
            UIManager.PopupWindow("ROGUELIKE_MODE", Localization.Fill(TextOf("ROGUELIKE_START"), Saved.Tickets), "START", "CANCEL", Begin, null);
    }

    private static void Begin()
    {
        if (Saved.Tickets < Price || LocationLoadManager.Instance.OrNone()?.IsBusy == true)
            return;
        RoguelikeManager.ResetMission();
        RoguelikeManager.ResetProgress();
        Saved.Tickets -= Price;
        RoguelikeManager.StartMode(0);
    }

    private static string TextOf(string key) => Localization.Instance.GetTextByKey(key) ?? "";
}
