using Engine.Physics;

namespace Korvath;

/// <summary>Who walks up to the time machine sees what it still lacks, and walks away from it again.</summary>
public class CarDetailsTrigger : Component
{
    protected override void OnEntered(Collider other)
    {
        if (!other.IsPlayer() || IsBusyWithFirstPart())
            return;
        GameGUIManager.Instance.OrNone()?.OpenCarDetailsWindow();
        TutorialManager.Instance.OrNone()?.NextStage<MainTutorial>(MainTutorial.Stage.WayToMachine);
        TutorialManager.Instance.OrNone()?.NextStage<CarTutorial>(CarTutorial.Stage.WayToMachine);
    }

    protected override void OnLeft(Collider other)
    {
        if (other.IsPlayer())
            GameGUIManager.Instance.OrNone()?.CloseCarDetailsWindow();
    }

    private static bool IsBusyWithFirstPart() => TutorialManager.Instance is { } tutorials && tutorials.IsActiveNow<MainTutorial>()
        && tutorials.GetCurrentStage<MainTutorial>() is MainTutorial.Stage.BuyBody or >= MainTutorial.Stage.SendForGun;
}
