namespace UniUnit;

/// <summary>Spare: units die by <see cref="Death_Ragdolled"/>. Dies in a clip and lies there for a while.</summary>
public class Death_Animated : Death
{
    private Routine? completion;

    public override bool NeedsAnimator => true;

    /// <summary>Twice for each death: the end is told once.</summary>
    protected override void OnRIP()
    {
        unit.animationController.Death();
        StopRoutine(completion);
        completion = StartRoutine(IEComplete());
    }

    private IEnumerator<Wait> IEComplete()
    {
        yield return Wait.Seconds(7);
        SendDeathCompleted();
    }
}
