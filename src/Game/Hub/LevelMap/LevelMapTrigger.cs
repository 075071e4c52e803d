using Engine.Physics;

namespace Korvath;

/// <summary>The portal of the hub: who walks into it sees the map of levels.</summary>
public class LevelMapTrigger : Component
{
    /// <summary>The views of the levels take a second to paint; the first look at the map isn't to find empty cards.</summary>
    protected override void OnStarted()
    {
        foreach (var level in LocationManager.Instance.OrNone()?.GetLocationGroupData(LevelMapWindow.startLocationGroupType)?.locationsList ?? [])
            if (Sprite.Find(level.levelImageSpriteName) is { } view)
                Canvas.Prepare(view);
    }

    protected override void OnEntered(Collider other)
    {
        if (!other.IsPlayer())
            return;
        if (TutorialManager.Instance.OrNone() is { } tutorials)
        {
            if (tutorials.IsActiveNow<MainTutorial>() && tutorials.GetCurrentStage<MainTutorial>() < MainTutorial.Stage.WayToPortal)
                return;
            tutorials.NextStage<MainTutorial>(MainTutorial.Stage.WayToPortal);
        }
        GameGUIManager.Instance.OrNone()?.OpenLevelMapWindow("Portal", false);
    }
}
