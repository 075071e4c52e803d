namespace Korvath;

/// <summary>The ring of the hub, through which runs begin: it leads into their hall.</summary>
public class RoguelikeTrigger : RingTrigger
{
    /// <summary>It lets the player through, and is lit. It doesn't while somebody explains something else to him.</summary>
    public static bool IsOpen => RoguelikeManager.CanActivatePortal && !IsBusyElsewhere;

    private static bool IsBusyElsewhere =>
        TutorialManager.Instance.OrNone() is { IsAnyTutorialNow: true } tutorials && !tutorials.IsActiveNow<RoguelikeTutorial_Part1>();

    public override bool HasQuestion => IsOpen;

    public override void Ask()
    {
        if (IsOpen && AbstractDialog.all.Count == 0 && LocationLoadManager.Instance.OrNone()?.IsBusy != true)
            GameGUIManager.Instance.OrNone()?.OpenRoguelikeModeWindow(RoguelikeModeWindow.StartTab);
    }
}
