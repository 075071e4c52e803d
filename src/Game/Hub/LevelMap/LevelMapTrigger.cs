using Engine.Physics;

namespace Korvath;

/// <summary>The portal of the hub: who walks up to its board sees the map of levels. It stands in the middle of the hall,
/// so whoever only crosses it, or steps back from a counter, is let pass.</summary>
public class LevelMapTrigger : Component
{
    /// <summary>Metres from the middle of the volume to the board, which it looks away from, and to either end of that.</summary>
    [Authored] private float _boardDistance = 1.2f;
    [Authored] private float _boardReach = 1.9f;

    private bool _isNear;

    /// <summary>The views of the levels take a second to paint; the first look at the map isn't to find empty cards.</summary>
    protected override void OnStarted()
    {
        foreach (var level in LocationManager.Instance.OrNone()?.GetLocationGroupData(LevelMapWindow.startLocationGroupType)?.locationsList ?? [])
            if (Sprite.Find(level.levelImageSpriteName) is { } view)
                Canvas.Prepare(view);
    }

    protected override void OnEntered(Collider other) => _isNear |= other.IsPlayer();

    protected override void OnLeft(Collider other) => _isNear &= !other.IsPlayer();

    protected override void OnDisabled() => _isNear = false;

    /// <summary>Who has closed the map goes away before it opens again.</summary>
    protected override void OnUpdate()
    {
        if (!_isNear || !CharacterKeys.AreHeard || FP_Controller.Instance.OrNone() is not { } player || !IsGoal(player) || !IsOpen())
            return;
        _isNear = false;
        TutorialManager.Instance.OrNone()?.NextStage<MainTutorial>(MainTutorial.Stage.WayToPortal);
        GameGUIManager.Instance.OrNone()?.OpenLevelMapWindow("Portal", false);
    }

    private static bool IsOpen() => TutorialManager.Instance.OrNone() is not { } tutorials
        || !tutorials.IsActiveNow<MainTutorial>() || tutorials.GetCurrentStage<MainTutorial>() >= MainTutorial.Stage.WayToPortal;

    /// <summary>He looks at the board, and his way ends there, also if he has come up to it sideways before.</summary>
    private bool IsGoal(FP_Controller player)
    {
        if (!player.IsHeadingFor(Transform))
            return false;
        var (place, pace) = (Transform.InversePoint(player.Transform.Position), Transform.InverseDirection(player.WantedVelocity));
        var end = place.X + pace.X * (place.Z + _boardDistance) / -pace.Z;
        return MathF.Abs(end) < _boardReach;
    }
}
