namespace Korvath;

/// <summary>What a practice brought. Its bonus is applied by itself.</summary>
public class ShootingGalleryResultWindowRewardItem : BonusRewardItem
{
    public ShootingGalleryResultWindow resultWindow;

    public void Init(RewardItemAsset reward, int amount, string smallSpriteName)
    {
        rewardType = RewardType.Money;
        rewardValue = amount;
        icon.Sprite = reward.sprite;
        SetSmallIcon(smallSpriteName);
        SetHeaderText("");
        SetRewardValueText();
        skinGradeView.OrNone()?.UpdateView(0);
        // The reward is shared: what this practice doubles must not change it.
        ShowBonus(reward.hasAdRewardParams ? new AdRewardParams { modifierType = reward.adRewardParams.modifierType, value = amount } : null);
    }

    public override void OnClickADButton()
    {
        if (_adRewardParams is not { } bonus || isAdWatched)
            return;
        isAdWatched = true;
        resultWindow.AddedRewardFromAd(Raise(bonus));
    }
}
