namespace Korvath;

/// <summary>Something in the hub that shows how far it is upgraded. A change takes a moment, behind whose middle it looks new.</summary>
public abstract class AbstractUpgradableView : Component
{
    private const float HalfTime = 1.25f;

    /// <summary>A change is over.</summary>
    public static readonly BindableEvent onAnimatorPlayed = new();

    private static AbstractUpgradableView? _playing;

    private Routine? _change;

    [Authored] private AbstractUpgradeData _upgradeData;

    /// <summary>What covers the change; it starts anew at each showing.</summary>
    [Authored, Optional] private GameObject? _animator;

    public static bool isAnimatorPlaying => _playing.Exists();

    public abstract void UpdateView();

    public void OnLevelUnlock()
    {
        StopRoutine(_change);
        _change = StartRoutine(Change());
    }

    protected T GetData<T>() where T : AbstractUpgradeData => (T)_upgradeData;

    protected override void OnStarted()
    {
        _upgradeData.onUpgradeInstalled.Add(OnLevelUnlock);
        UpdateView();
    }

    /// <summary>The data outlives the hub.</summary>
    protected override void OnDestroyed() => _upgradeData.onUpgradeInstalled.Remove(OnLevelUnlock);

    private IEnumerator<Wait> Change()
    {
        _animator.OrNone()?.SetActive(true);
        _playing = this;
        yield return Wait.Seconds(HalfTime);
        UpdateView();
        yield return Wait.Seconds(HalfTime);
        _animator.OrNone()?.SetActive(false);
        if (_playing == this)
            _playing = null;
        onAnimatorPlayed.Raise();
    }
}
