namespace Korvath;

/// <summary>Who walks up to the time machine sees what it still lacks, and walks away from it again.
/// The finished one opens the map, which would stop whoever only passes: it waits until he turns to it and comes nearer.</summary>
public class CarDetailsTrigger : PlayerVolume
{
    private bool _waits;

    protected override void OnPlayerEntered()
    {
        var isBusy = IsBusyWithFirstPart();
        _waits = !isBusy && CarBuildManager.Instance.OrNone()?.IsBuildFinished() == true;
        if (!isBusy && !_waits)
            Open();
    }

    protected override void OnUpdate()
    {
        if (!inTrigger || !_waits || !CharacterKeys.AreHeard || FP_Controller.Instance.OrNone() is not { } player || !IsGoal(player))
            return;
        _waits = false;
        Open();
    }

    protected override void OnPlayerLeft() => GameGUIManager.Instance.OrNone()?.CloseCarDetailsWindow();

    private static void Open()
    {
        GameGUIManager.Instance.OrNone()?.OpenCarDetailsWindow();
        TutorialManager.Instance.OrNone()?.NextStage<MainTutorial>(MainTutorial.Stage.WayToMachine);
        TutorialManager.Instance.OrNone()?.NextStage<CarTutorial>(CarTutorial.Stage.WayToMachine);
    }

    /// <summary>He looks at the machine, from whichever side he comes.</summary>
    private bool IsGoal(FP_Controller player) =>
        player.IsHeading(-Transform.Forward, Vector3.Normalize((Transform.Parent!.Position - player.Transform.Position) with { Y = 0 }));

    private static bool IsBusyWithFirstPart() => TutorialManager.Instance is { } tutorials && tutorials.IsActiveNow<MainTutorial>()
        && tutorials.GetCurrentStage<MainTutorial>() is MainTutorial.Stage.BuyBody or >= MainTutorial.Stage.SendForGun;
}
