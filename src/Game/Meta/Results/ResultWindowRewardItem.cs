namespace Korvath;

/// <summary>A row of the result. Its bonus is applied by itself and counts up.</summary>
public class ResultWindowRewardItem : BonusRewardItem
{
    public ResultWindow resultWindow;

    /// <summary>Says that the amount counts pieces of a skin.</summary>
    public GameObject skinSign;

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

    /// <summary>A weapon of a run whose effects are the player's now, with pieces of the skin that it wore.</summary>
    public void Init(Weapon weapon)
    {
        Init(weapon.ID);
        if (GameplayManager.GetPiecesOfSkin(weapon) is > 0 and var pieces)
        {
            value.GameObject.SetActive(true);
            value.Content = $"+{pieces}";
            skinSign.SetActive(true);
        }
        skinGradeView.OrNone()?.UpdateView(weapon.Ability.Count);
        if (ShownWeapon.Find(weapon.ID, weapon.Skin) is not { } shown)
            return;
        icon.SpriteName = shown.Skin.imageSpriteName;
        SetHeaderText(Localization.Labelled(shown.Data.itemName, string.Join(", ", weapon.Ability.Data.ConvertAll(static perk => perk.GetText().TrimEnd()))));
    }

    public void Init(RewardParams reward, int targetRewardValue, AdRewardParams bonus)
    {
        Init(reward, targetRewardValue);
        ShowBonus(resultWindow.ResetRoguelikeMission || resultWindow.IsLostRun ? null : bonus);
    }

    public override void OnClickADButton()
    {
        if (_adRewardParams is null || _isClicked || isAdWatched)
            return;
        _isClicked = true;
        resultWindow.LogEvent("RewardWindow_Advertisement_Rewarded_Start");
        OnAdShowed(_adRewardParams);
    }

    private void OnAdShowed(AdRewardParams bonus)
    {
        _isClicked = false;
        isAdWatched = true;
        resultWindow.LogEvent("RewardWindow_Advertisement_Rewarded_Finish");
        resultWindow.AddRewardedVideoShowCount();
        resultWindow.AddedRewardItem(rewardType, Raise(bonus));
    }
}
