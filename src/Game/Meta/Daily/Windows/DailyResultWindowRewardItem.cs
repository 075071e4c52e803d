namespace Korvath;

/// <summary>A prize of a level of the day. Its bonus is applied by itself.</summary>
public class DailyResultWindowRewardItem : BonusRewardItem
{
    public DailyResultWindow resultWindow;

    public void Init(RewardItemAsset reward, string smallSpriteName)
    {
        rewardType = reward.IsCurrency() ? RewardType.Money : RewardType.TimeMachinePart;
        rewardValue = reward.count;
        icon.Sprite = reward.sprite;
        SetSmallIcon(smallSpriteName);
        SetHeaderText(reward.type switch
        {
            RewardItemType.Currency => MultiLanguages.MONEY,
            RewardItemType.Detail => MultiLanguages.DETAILS,
            _ => LuckyWheelViewItem.GetName(reward),
        });
        SetRewardValueText();
        if (reward.IsWeaponSkin() && SkinManager.Instance.OrNone()?.GetSkinByWeaponType(reward.weaponType, reward.skinId) is { } skin)
            ShowSkin(skin);
        else
            skinGradeView.OrNone()?.UpdateView(0);
        // The reward is shared: what is doubled here must not change it.
        ShowBonus(reward is { hasAdRewardParams: true } && reward.IsCurrency()
            ? new AdRewardParams { modifierType = reward.adRewardParams.modifierType, value = reward.count } : null);
    }

    public override void OnClickADButton()
    {
        if (_adRewardParams is not { } bonus || isAdWatched)
            return;
        isAdWatched = true;
        resultWindow.AddedRewardItem(Raise(bonus));
    }
}
