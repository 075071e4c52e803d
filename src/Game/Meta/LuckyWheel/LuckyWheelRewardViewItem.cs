using UI;

namespace Korvath;

/// <summary>A prize that the player has won: it takes its bonus by itself, or turns into money if he has it already.</summary>
public class LuckyWheelRewardViewItem : LuckyWheelViewItem
{
    private const float BonusDelay = 1;
    private const float CountDelay = 0.5f;

    /// <summary>Waits before, while and after the card turns.</summary>
    private static readonly (float Before, float Turn, float After) Duplication = (0.5f, 1.7f, 0.7f);

    [SpriteKey] public string compensationMoneyIconSprite = "rewards/money_middle";

    /// <summary>Says that he has it already.</summary>
    public DuplicateMark duplicateMark;

    /// <summary>Says where he finds a weapon, and what makes room for it.</summary>
    public Text placeText;

    public UIAnimationContainer duplicateAnimation;
    public UIAnimationContainer addAnimationController;

    /// <summary>A copy of the amount that the effect moves.</summary>
    public Text animCountText;

    public UnifiedAdButton adButton;

    /// <summary>Runs until the amount tells what he gets.</summary>
    [RunTime] public Routine? bonus;

    /// <summary>Shows what has been won. With a bonus the amount grows to <paramref name="value"/>.</summary>
    public void Init(RewardItemAsset reward, int value)
    {
        duplicateMark.Show(null);
        placeText.Content = reward.TellPlace();
        SetView(reward);
        bonus = null;
        adButton.SetActive(value > reward.count);
        if (value <= reward.count)
            return;
        adButton.SetAdButtonText($"+{AppUtilities.FormatMoneyToString(value - reward.count)}");
        bonus = StartRoutine(TakeBonus(value));
    }

    /// <summary>Turns into the money that it is worth to who owns it already.</summary>
    public IEnumerator<Wait> IEAnimateDuplication(int money)
    {
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.LUCKY_WHEEL_REWARD_SHOW);
        yield return Wait.Seconds(Duplication.Before);
        duplicateMark.Show(CurrentData);
        duplicateAnimation.Animate(this);
        yield return Wait.Seconds(Duplication.Turn);
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.LUCKY_WHEEL_REWARD_DUPLICATE);
        SetCompensationView(money);
        yield return Wait.Seconds(Duplication.After);
    }

    protected override void SetRewardValueText(string text)
    {
        base.SetRewardValueText(text);
        animCountText.Content = text;
    }

    private void SetCompensationView(int money)
    {
        iconImage.SpriteName = compensationMoneyIconSprite;
        nameText.GameObject.SetActive(false);
        skinPartsRoot.SetActive(false);
        skinGradeView.UpdateView(0);
        currencyRoot.SetActive(true);
        countText.GameObject.SetActive(true);
        SetRewardValueText(AppUtilities.FormatMoneyToString(money));
    }

    private IEnumerator<Wait> TakeBonus(int value)
    {
        yield return Wait.Seconds(BonusDelay);
        Report("Start");
        adButton.SetActive(false);
        _rewardValue = value;
        yield return Wait.Seconds(CountDelay);
        SetRewardValueText(ValueText);
        addAnimationController.Animate(this);
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.RESULT_WINDOW_AD_BUTTON_HIDE);
        Report("Finish");
    }

    private static void Report(string step) => UniversalEventManager.Instance.OrNone()?.LogCloudEvent($"Gift_DoubleReward_Advertisement_Rewarded_{step}");
}
