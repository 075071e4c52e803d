using Engine.Physics;

namespace Korvath;

/// <summary>The ring of the hub, through which runs begin: it leads into their hall.</summary>
public class RoguelikeTrigger : Component
{
    protected override void OnEntered(Collider other)
    {
        if (other.GameObject.Tag == "Player" && RoguelikeManager.CanActivatePortal && TutorialManager.Instance.OrNone()?.IsAnyTutorialNow != true
            && AbstractDialog.all.Count == 0 && LocationLoadManager.Instance.OrNone()?.IsBusy != true)
            GameGUIManager.Instance.OrNone()?.OpenRoguelikeModeWindow(RoguelikeModeWindow.StartTab);
    }
}
