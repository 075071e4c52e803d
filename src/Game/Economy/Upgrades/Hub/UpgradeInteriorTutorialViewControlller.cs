namespace Korvath;

/// <summary>Shows a newcomer what the plans are for: one zone in one style after another.</summary>
public class UpgradeInteriorTutorialViewControlller : Component
{
    private const float StyleTime = 0.75f;

    public ZoneBaseUpgradableView upgradableView;

    private Routine? _demoCor;

    public static UpgradeInteriorTutorialViewControlller? Instance => SceneInstance<UpgradeInteriorTutorialViewControlller>.Get();

    public void StartDemo()
    {
        StopRoutine(_demoCor);
        _demoCor = StartRoutine(Demo());
    }

    public void StopDemo()
    {
        StopRoutine(_demoCor);
        upgradableView.ResetView();
    }

    private IEnumerator<Wait> Demo()
    {
        upgradableView.SetNextView();
        while (true)
        {
            yield return Wait.Seconds(StyleTime);
            MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.FREE_TUTORIAL_INTERIOR_STYLE_SWITCH);
            upgradableView.SetNextView();
        }
    }
}
