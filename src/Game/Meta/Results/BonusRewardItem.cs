using UI;

namespace Korvath;

/// <summary>A gain with a bonus beside it. When that is applied, the amount counts up.</summary>
public abstract class BonusRewardItem : LevelRewardItem
{
    private const float CountTime = 0.4f;
    private const float FirstBonus = 2;
    private const float BonusPace = 0.5f;

    public UnifiedAdButton adButton;

    /// <summary>Celebrates the added amount.</summary>
    public UIAnimationContainer addAnimationController;

    /// <summary>A copy of the amount that the effect moves.</summary>
    public Text animValue;

    private int _shownValue;

    /// <summary>Applies the bonus, once.</summary>
    public abstract void OnClickADButton();

    /// <summary>The player reads what he earned first, then sees one row after another grow.</summary>
    public static IEnumerator<Wait> ApplyAll(IEnumerable<BonusRewardItem> rows)
    {
        yield return Wait.Seconds(FirstBonus);
        foreach (var row in rows)
        {
            row.OnClickADButton();
            yield return Wait.Seconds(BonusPace);
        }
    }

    /// <summary>Whoever claims in a hurry loses nothing that a row promises.</summary>
    public static void ApplyRest(IEnumerable<BonusRewardItem> rows)
    {
        foreach (var row in rows)
            row.OnClickADButton();
    }

    protected void ShowBonus(AdRewardParams? bonus)
    {
        _adRewardParams = bonus;
        _shownValue = rewardValue;
        adButton.SetAdButtonText(GetRemoteConfigAdButtonText());
        adButton.SetButtonState(true);
        adButton.SetActive(bonus is { value: > 0 });
    }

    /// <summary>Applies the bonus and answers by how much it raised the amount.</summary>
    protected int Raise(AdRewardParams bonus)
    {
        adButton.SetButtonState(false);
        var gain = bonus.Apply(rewardValue) - rewardValue;
        rewardValue += gain;
        SetRewardValueText(true);
        return gain;
    }

    /// <summary>Always the amount that is added: "+137" in one row and "×2" in the next would look like two kinds of gift.</summary>
    protected override string GetAdButtonDefaultText() => _adRewardParams is { } bonus ? "+" + Format(bonus.Apply(rewardValue) - rewardValue) : "";

    protected override void Animate()
    {
        var from = _shownValue;
        _shownValue = rewardValue;
        Tween.CancelAll(value.GameObject);
        Tween.Value(value.GameObject, 0, 1, CountTime, share => value.Content = Format((int)double.Lerp(from, rewardValue, share))).Ease(EasingType.easeOutSine);
        animValue.Content = Format(rewardValue);
        addAnimationController.Animate(this);
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.RESULT_WINDOW_AD_BUTTON_HIDE);
    }
}
