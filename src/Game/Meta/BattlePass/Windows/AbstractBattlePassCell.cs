using System.Globalization;

namespace Korvath;

/// <summary>What all cells of the pass show of a reward: picture, name, and of a skin grade and pieces.</summary>
public abstract class AbstractBattlePassCell : Component
{
    public Image iconImage;
    public Text nameText;
    public SkinGradeViewItem skinGradeView;
    public GameObject skinPartsRoot;
    public Text skinPartsCountText;

    /// <summary>The player gets its worth in money.</summary>
    public DuplicateMark duplicateMark;

    /// <summary>The sign beside an amount of money or coins.</summary>
    public Image countIconImage;

    [SpriteKey] public string moneySpriteName = "icon_money";
    [SpriteKey] public string rcoinSpriteName = "icon_coin";

    /// <summary>A reward's name, with its amount where that says something.</summary>
    public static string NameOf(RewardItemAsset reward) => reward.type switch
    {
        RewardItemType.Weapon when WeaponOf(reward) is { } weapon => weapon.isThrowingWeapon ? $"{weapon.itemName} × {reward.count}" : weapon.itemName,
        RewardItemType.WeaponSkin when SkinOf(reward) is { } skin => $"{MultiLanguages.SKIN} {Localization.Quoted(skin.name)}",
        RewardItemType.Currency or RewardItemType.RCoin => AppUtilities.FormatMoneyToString(reward.count),
        RewardItemType.Medkit => $"{MultiLanguages.MEDKIT} × {reward.count}",
        RewardItemType.Plank => OfferInfoLine.OfPlank(reward.plankType),
        RewardItemType.Detail => $"{MultiLanguages.NEW_DETAIL} × {reward.count}",
        RewardItemType.Portal => $"{Localization.Instance.GetTextByKey("MINI_PORTAL")} × {reward.count}",
        RewardItemType.Ticket => $"{MultiLanguages.TICKET_WHEEL_ITEM} × {reward.count}",
        _ => "",
    };

    protected void Show(RewardItemAsset reward)
    {
        var worth = reward.SplitSurplus()[0].AwardPlayerOrGetMoneyCompensation(awardPlayer: false, countForAd: 0); // none while he can carry a part of it
        duplicateMark.Show(worth > 0 ? reward : null);
        if (reward.sprite is not null)
            iconImage.Sprite = reward.sprite;
        nameText.Content = worth > 0 ? AppUtilities.FormatMoneyToString(worth) : NameOf(reward);
        skinGradeView.UpdateView(SkinOf(reward)?.grade ?? 0);
        skinPartsRoot.SetActive(reward.IsWeaponSkin() && worth == 0);
        skinPartsCountText.Content = reward.count.ToString(CultureInfo.InvariantCulture);
        countIconImage.GameObject.SetActive(worth > 0 || reward.IsCurrency() || reward.IsRCoin());
        countIconImage.SpriteName = reward.IsRCoin() ? rcoinSpriteName : moneySpriteName;
    }

    private static WeaponItemData? WeaponOf(RewardItemAsset reward) => Inventory.Instance.OrNone()?.itemsDataList.weaponsDataList.GetItemsByType(reward.weaponType);

    private static Skin? SkinOf(RewardItemAsset reward) =>
        reward.IsWeaponSkin() ? SkinManager.Instance.OrNone()?.GetSkinByWeaponType(reward.weaponType, reward.skinId) : null;
}
