namespace Korvath;

/// <summary>All of one currency with which the player can pay in a camp of a run. It is written as a sum of what the run has brought and what he has at home:
/// else his savings would look like a gain when he arrives, and like a loss when he goes on.</summary>
public abstract class AbstractCampCountView : AbstractMoneyCountView
{
    private const float RiseTime = 2;
    private const float FallTime = 1;

    /// <summary>The parts of the sum; not for who has nothing at home.</summary>
    public GameObject sources;

    public Text gainsText;
    public Text savingsText;

    private readonly FollowedValue _savings;

    protected AbstractCampCountView() => _savings = new FollowedValue(this, FindSavings, ShowSavings);

    protected abstract EventValue<int> Purse { get; }

    /// <summary>What the run has brought.</summary>
    protected abstract EventValue<int> Gains { get; }

    protected abstract EventValue<int> FindSavings(SaveData save);

    protected override bool GetShowState() => Mission is RoguelikeBaseMission;

    /// <summary>Nothing was won on the way here, so nothing counts up.</summary>
    protected override void OnShow()
    {
        base.OnShow();
        Tween.CancelAll(GameObject);
        ShowStep(Purse.Value);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        CurrentMoneyCount = Purse.Value;
        Purse.AddListenerAndRun(this, now => RollTo(now, now > CurrentMoneyCount ? RiseTime : FallTime));
        Gains.AddListenerAndRun(this, gains => gainsText.Content = AppUtilities.FormatMoneyToString(gains));
        _savings.Begin();
    }

    protected override void OnDestroyed()
    {
        _savings.End();
        base.OnDestroyed();
    }

    private void ShowSavings(int savings)
    {
        sources.SetActive(savings > 0);
        savingsText.Content = AppUtilities.FormatMoneyToString(savings);
    }
}
