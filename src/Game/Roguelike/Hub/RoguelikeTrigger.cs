using Engine.Physics;

namespace Korvath;

/// <summary>The ring of the hub, through which runs begin: it leads into their hall.</summary>
public class RoguelikeTrigger : Component
{
    /// <summary>Somebody explains something to the player that isn't this ring.</summary>
    private static bool IsBusyElsewhere =>
        TutorialManager.Instance.OrNone() is { IsAnyTutorialNow: true } tutorials && !tutorials.IsActiveNow<RoguelikeTutorial_Part1>();

    protected override void OnEntered(Collider other)
    {
        if (other.IsPlayer() && RoguelikeManager.CanActivatePortal && !IsBusyElsewhere
            && AbstractDialog.all.Count == 0 && LocationLoadManager.Instance.OrNone()?.IsBusy != true)
            GameGUIManager.Instance.OrNone()?.OpenRoguelikeModeWindow(RoguelikeModeWindow.StartTab);
    }
}
