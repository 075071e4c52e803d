namespace Korvath;

/// <summary>A place on the way through the overrun base. Who comes here has done what his stage asks for, and its door opens.</summary>
public class PrologueTutorialDoorTrigger : PlayerVolume
{
    /// <summary>Whoever stands so near to its leaves waits for them to open, wherever he looks.</summary>
    private const float Doorstep = 0.6f;

    /// <summary>So long he stands before a shut door and looks at it, and then takes it for locked.</summary>
    private const float Patience = 1;

    /// <summary>The stages that end at a door, the last one first.</summary>
    private static readonly int[] StagesThatEnd =
    [
        PrologueTutorial.Stage.WayToMachine, PrologueTutorial.Stage.WayToCannon, PrologueTutorial.Stage.WayToHangar,
        PrologueTutorial.Stage.WayToStorage, PrologueTutorial.Stage.WayToArmory, PrologueTutorial.Stage.WayOutOfRoom,
    ];

    [Optional] public AbstractDoorController? doorController;
    public bool hasOpenTrigger = true;
    public bool hasCloseTrigger = true;

    private bool _isOpened;
    private float _waited;

    protected override void OnFixedUpdate()
    {
        if (!inTrigger || !hasOpenTrigger || _isOpened || !IsGoal())
            return;
        _isOpened = true;
        doorController.OrNone()?.Open();
        foreach (var stage in StagesThatEnd)
            if (TutorialManager.Instance.OrNone()?.NextStage<PrologueTutorial>(stage) == true)
                return;
    }

    protected override void OnPlayerLeft()
    {
        _waited = 0;
        if (!hasCloseTrigger)
            return;
        _isOpened = false;
        doorController.OrNone()?.Close();
    }

    /// <summary>Behind a door there may be no way back: it opens to whoever goes to it, and not to who walks past to something that lies there.</summary>
    private bool IsGoal()
    {
        if (!doorController.Exists() || FP_Controller.Instance.OrNone() is not { } player)
            return true;
        var distance = Transform.InversePoint(player.Transform.Position).Z;
        var way = Transform.Forward * -MathF.Sign(distance);
        _waited = player.IsLooking(way) ? _waited + Time.Delta : 0;
        return MathF.Abs(distance) < Doorstep || player.IsHeading(way) || _waited > Patience;
    }
}
