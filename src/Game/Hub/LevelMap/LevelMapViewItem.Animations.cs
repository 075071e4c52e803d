namespace Korvath;

// The card shows once how its level opens, and once that it is done.
public partial class LevelMapViewItem
{
    private const float LockBreakTime = 0.5f;
    private const float LockFallTime = 0.2f;

    public GameObject lockIconRoot;

    /// <summary>The lock breaks.</summary>
    public UIAnimationContainer lockAnimation;

    /// <summary>Shines over the card when the level is done.</summary>
    public AlphaGroup freePlayFxCG;

    /// <summary>Seconds in which it comes and goes.</summary>
    public float freePlayFxAnimationTime = 1;

    [SoundKey] public string unlockSoundKey = "";
    [SoundKey] public string completeSoundKey = "";

    private Routine? _unlocking;

    public bool NeedsUnlockAnimation => locationContainer.IsLevelOpened() && !IsUnlockPlayed;

    public bool NeedsCompleteAnimation => IsShownOpen && locationContainer.IsCurrentLevelPassed() && !IsCompletePlayed;

    /// <summary>Several may ask for it: it plays once.</summary>
    public Routine PlayUnlockAnimation() => _unlocking is { IsRunning: true } ? _unlocking : _unlocking = StartRoutine(IEPlayUnlockAnimation());

    public Routine PlayCompleteAnimation() => StartRoutine(IEPlayCompleteAnimation());

    /// <summary>He has seen enough of what opens and ends.</summary>
    public void ShowAtOnce()
    {
        Saved.SetLevelUnlockAnimationPlayed(Group, locationContainer.serialNumber, true);
        if (locationContainer.IsCurrentLevelPassed())
            ShowComplete();
        PlayerDataManager.Save();
        UpdateView();
    }

    /// <summary>The card has its tick from now on.</summary>
    public void ShowComplete()
    {
        Saved.SetLevelCompleteAnimationPlayed(Group, locationContainer.serialNumber, true);
        PlayerDataManager.Save();
        SetLevelStateView();
    }

    private IEnumerator<Wait> IEPlayCompleteAnimation()
    {
        var half = freePlayFxAnimationTime / 2;
        MainSoundManager.Instance.OrNone()?.PlayUISound(completeSoundKey);
        Tween.CancelAll(freePlayFxCG.GameObject);
        AppUtilities.AnimateAlpha(freePlayFxCG, 0, 1, half, 0, EasingType.linear, true);
        yield return Wait.RealSeconds(half);
        AppUtilities.AnimateAlpha(freePlayFxCG, 1, 0, half, 0, EasingType.linear, true);
        ShowComplete();
        yield return Wait.RealSeconds(0.5f);
    }

    private IEnumerator<Wait> IEPlayUnlockAnimation()
    {
        if (NeedsUnlockAnimation)
        {
            lockAnimation.Animate(this);
            MainSoundManager.Instance.OrNone()?.PlayUISound(unlockSoundKey);
            yield return Wait.RealSeconds(LockBreakTime);
            Saved.SetLevelUnlockAnimationPlayed(Group, locationContainer.serialNumber, true);
            PlayerDataManager.Save();
            SetLevelStateView();
            yield return Wait.RealSeconds(LockFallTime);
        }
        SetLockView();
    }

    private void SetLockView() => lockIconRoot.SetActive(!IsShownOpen);
}
