using Engine.Physics;

namespace Korvath;

/// <summary>The same for the cannon.</summary>
public class CannonDetailsTrigger : Component
{
    protected override void OnEntered(Collider other)
    {
        var tutorials = TutorialManager.Instance.OrNone();
        if (!other.IsPlayer() || tutorials?.IsActiveNow<MainTutorial>() == true || tutorials?.IsActiveNow<CarTutorial>() == true)
            return;
        GameGUIManager.Instance.OrNone()?.OpenCannonDetailsWindow();
        tutorials?.NextStage<CannonTutorial>(CannonTutorial.Stage.WayToCannon);
    }

    protected override void OnLeft(Collider other)
    {
        if (other.IsPlayer())
            GameGUIManager.Instance.OrNone()?.CloseCannonDetailsWindow();
    }
}
