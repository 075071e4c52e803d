using Engine.Physics;

namespace Korvath;

/// <summary>Who walks up to the time machine sees what it still lacks, and walks away from it again.</summary>
public class CarDetailsTrigger : Component
{
    private const int StageOfBuying = 9;
    private const int StageAfterInstalling = 11;

    protected override void OnEntered(Collider other)
    {
        if (!other.IsPlayer() || IsBusyWithFirstPart())
            return;
        GameGUIManager.Instance.OrNone()?.OpenCarDetailsWindow();
        TutorialManager.Instance.OrNone()?.NextStage<MainTutorial>(8);
        TutorialManager.Instance.OrNone()?.NextStage<CarTutorial>(2);
    }

    protected override void OnLeft(Collider other)
    {
        if (other.IsPlayer())
            GameGUIManager.Instance.OrNone()?.CloseCarDetailsWindow();
    }

    private static bool IsBusyWithFirstPart() => TutorialManager.Instance is { } tutorials && tutorials.IsActiveNow<MainTutorial>()
        && tutorials.GetCurrentStage<MainTutorial>() is StageOfBuying or >= StageAfterInstalling;
}
