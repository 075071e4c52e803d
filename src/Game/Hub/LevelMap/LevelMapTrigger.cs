using Engine.Physics;

namespace Korvath;

/// <summary>The portal of the hub: who walks into it sees the map of levels.</summary>
public class LevelMapTrigger : Component
{
    private const int StageOfPortal = 18;

    protected override void OnEntered(Collider other)
    {
        if (other.GameObject.Tag != "Player")
            return;
        if (TutorialManager.Instance.OrNone() is { } tutorials)
        {
            if (tutorials.IsActiveNow<MainTutorial>() && tutorials.GetCurrentStage<MainTutorial>() < StageOfPortal)
                return;
            tutorials.NextStage<MainTutorial>(StageOfPortal);
        }
        GameGUIManager.Instance.OrNone()?.OpenLevelMapWindow("Portal", false);
    }
}
