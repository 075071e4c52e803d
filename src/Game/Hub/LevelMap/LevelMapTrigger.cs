namespace Korvath;

/// <summary>The portal of the hub: who walks up to its board sees the map of levels. It stands in the middle of the hall,
/// so whoever only crosses it, or steps back from a counter, is let pass.</summary>
public class LevelMapTrigger : PlayerVolume
{
    /// <summary>From the middle of the disc before the board to its rim.</summary>
    private const float DiscSize = 2.6f;

    private const float Patience = 0.5f;
    private const float Slow = 0.5f;

    /// <summary>Metres from the middle of the volume to the board, which it looks away from, and to either end of that.</summary>
    [Authored] private float _boardDistance = 1.2f;
    [Authored] private float _boardReach = 1.9f;

    /// <summary>He has come to the board and hasn't seen the map yet.</summary>
    private bool _waits;
    private bool _hasShown;
    private float _stood;

    /// <summary>The views of the levels take a second to paint; the first look at the map isn't to find empty cards.</summary>
    protected override void OnStarted()
    {
        foreach (var level in LocationManager.Instance.OrNone()?.GetLocationGroupData(LevelMapWindow.startLocationGroupType)?.locationsList ?? [])
            if (Sprite.Find(level.levelImageSpriteName) is { } view)
                Canvas.Prepare(view);
    }

    protected override void OnPlayerEntered() => _waits = true;

    /// <summary>Who has closed the map goes away before it opens again.</summary>
    protected override void OnUpdate()
    {
        if (!CharacterKeys.AreHeard || FP_Controller.Instance.OrNone() is not { } player || !(IsAwaited(player) || inTrigger && _waits && IsGoal(player)) || !IsOpen())
            return;
        (_waits, _hasShown) = (false, true);
        TutorialManager.Instance.OrNone()?.NextStage<MainTutorial>(MainTutorial.Stage.WayToPortal);
        GameGUIManager.Instance.OrNone()?.OpenLevelMapWindow("Portal", false);
    }

    /// <summary>A mark leads the new player to the disc: there he stands, looks wherever he likes, and knows no key for it yet.</summary>
    private bool IsAwaited(FP_Controller player)
    {
        var isThere = ((player.Transform.Position - Transform.Position) with { Y = 0 }).Length() < DiscSize;
        _hasShown &= isThere;
        _stood = isThere && !_hasShown && (player.WantedVelocity with { Y = 0 }).Length() < Slow ? _stood + Time.Delta : 0;
        return (_stood > Patience || isThere && !_hasShown && IsSentHere) && !TutorialManager.isMainTutorialPart2Completed && TutorialObject.GetObjectTransform(TutorialPlaces.MainPortal) is { } mark
            && (PathIndicator.LeadsTo(mark.Position) || OffScreenIndicator.Instance.OrNone()?.Targets.Contains(mark) == true);
    }

    /// <summary>"Go to level one": he has nothing else to do, and walks right over the disc to see what happens.</summary>
    private static bool IsSentHere => TutorialManager.Instance.OrNone() is { } tutorials
        && tutorials.IsActiveNow<MainTutorial>() && tutorials.GetCurrentStage<MainTutorial>() == MainTutorial.Stage.WayToPortal;

    private static bool IsOpen() => TutorialManager.Instance.OrNone() is not { } tutorials
        || !tutorials.IsActiveNow<MainTutorial>() || tutorials.GetCurrentStage<MainTutorial>() >= MainTutorial.Stage.WayToPortal;

    /// <summary>He looks at the board, and his way ends there, also if he has come up to it sideways before.</summary>
    private bool IsGoal(FP_Controller player)
    {
        if (!player.IsHeading(-Transform.Forward))
            return false;
        var (place, pace) = (Transform.InversePoint(player.Transform.Position), Transform.InverseDirection(player.WantedVelocity));
        var end = place.X + pace.X * (place.Z + _boardDistance) / -pace.Z;
        return MathF.Abs(end) < _boardReach;
    }
}
