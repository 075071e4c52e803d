using System.Globalization;
using UI;

namespace Korvath;

/// <summary>A row of the result. Its bonus is applied by itself and counts up.</summary>
public class ResultWindowRewardItem : LevelRewardItem
{
    private const float CountTime = 0.4f;

    public ResultWindow resultWindow;
    public UnifiedAdButton adButton;

    /// <summary>Celebrates the added amount.</summary>
    public UIAnimationContainer addAnimationController;

    /// <summary>A copy of the amount that the effect moves.</summary>
    public Text animValue;

    private int _shownValue;

    /// <summary>A bought weapon, which has no amount.</summary>
    public void Init(int weaponID)
    {
        rewardType = RewardType.Weapon;
        adButton.SetActive(false);
        skinGradeView.OrNone()?.UpdateView(0);
        value.GameObject.SetActive(false);
        SetSmallIcon("");
        if (WeaponItemsManager.Instance.OrNone()?.GetItemDataByItemID(weaponID) is not { } weapon)
            return;
        icon.SpriteName = weapon.skins[0].imageSpriteName;
        SetHeaderText(weapon.itemName);
    }

    public void Init(RewardParams reward, int targetRewardValue, AdRewardParams bonus)
    {
        _adRewardParams = bonus;
        Init(reward, targetRewardValue);
        _shownValue = rewardValue;
        adButton.SetAdButtonText(GetRemoteConfigAdButtonText());
        adButton.SetButtonState(true);
        adButton.SetActive(bonus.value > 0 && !resultWindow.ResetRoguelikeMission && !resultWindow.IsLostRun);
    }

    /// <summary>Applies the row's bonus.</summary>
    public void OnClickADButton()
    {
        if (_adRewardParams is null || _isClicked || isAdWatched)
            return;
        _isClicked = true;
        resultWindow.LogEvent("RewardWindow_Advertisement_Rewarded_Start");
        OnAdShowed(_adRewardParams);
    }

    protected override string GetAdButtonDefaultText() => _adRewardParams is not { } bonus ? ""
        : (bonus.modifierType == RewardModifierType.Add ? "+" : "x") + (rewardType == RewardType.Money
            ? AppUtilities.FormatMoneyToString((int)bonus.value)
            : bonus.value.ToString(CultureInfo.InvariantCulture));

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

    private void OnAdShowed(AdRewardParams bonus)
    {
        _isClicked = false;
        isAdWatched = true;
        resultWindow.LogEvent("RewardWindow_Advertisement_Rewarded_Finish");
        resultWindow.AddRewardedVideoShowCount();
        adButton.SetButtonState(false);
        var raised = bonus.Apply(rewardValue);
        resultWindow.AddedRewardItem(rewardType, raised - rewardValue);
        rewardValue = raised;
        SetRewardValueText(true);
    }
}
