namespace Korvath;

/// <summary>The player's gears, in the hub.</summary>
public class BaseDetailsCountView : AbstractDetailsCountView
{
    private const float SpendDelay = 0.3f;

    /// <summary>Seconds for each gear that was there.</summary>
    [Authored] private float _detailSpendAnimationTime = 0.2f;

    private readonly FollowedValue _gears;
    private Routine? _spending;

    public BaseDetailsCountView() => _gears = new FollowedValue(this, static save => save.DetailsValue, SetCountText);

    /// <summary>Counts down what a part has just cost.</summary>
    public void SpendCount(int toSpend)
    {
        StopRoutine(_spending);
        _spending = StartRoutine(Spend(toSpend));
    }

    protected override bool GetShowState() => IsHome && !TutorialManager.isStartTutorialBattle;

    protected override void OnStarted() => _gears.Begin();

    protected override void OnDestroyed()
    {
        _gears.End();
        base.OnDestroyed();
    }

    private IEnumerator<Wait> Spend(int toSpend)
    {
        var before = PlayerDataManager.Data.Details + toSpend;
        SetCountText(Math.Max(0, before));
        if (before <= 0)
            yield break;
        yield return Wait.Seconds(SpendDelay);
        Tween.CancelAll(GameObject);
        Tween.Value(GameObject, 0, 1, Math.Min(1, _detailSpendAnimationTime * before), // a gear may come meanwhile
            share => SetCountText((int)double.Lerp(before, PlayerDataManager.Data.Details, share)));
    }
}
