using System.Globalization;

namespace Korvath;

/// <summary>A gain of a level: picture, amount and, for a skin, its name and grade.</summary>
public abstract class LevelRewardItem : AbstractWindowRewardItem
{
    public Image icon;
    public Text value;
    [Optional] public SkinGradeViewItem skinGradeView;
    [Optional] public Text headerText;
    [Optional] public Image smallIcon;

    public RewardType rewardType { get; protected set; }
    public int rewardValue { get; protected set; }

    /// <summary>The skin whose pieces this level gives.</summary>
    protected static Skin? LootSkin => SkinManager.Instance.OrNone()?.GetGeneratedWeaponLootSkin_AsSkin();

    public virtual void Init(RewardParams reward, int targetRewardValue)
    {
        rewardType = reward.type;
        rewardValue = targetRewardValue;
        icon.SpriteName = reward.spriteName;
        SetSmallIcon(reward.smallSpriteName);
        SetHeaderText(Localization.Instance.GetTextByKey(reward.nameKey) ?? "");
        SetRewardValueText();
        if (reward.type == RewardType.WeaponSkin && LootSkin is { } skin)
            ShowSkin(skin);
        else
            skinGradeView.OrNone()?.UpdateView(0);
    }

    public void SetHeaderText(string text)
    {
        if (headerText.Exists())
            headerText.Content = text;
    }

    public void SetSmallIcon(string spriteName)
    {
        if (!smallIcon.Exists())
            return;
        smallIcon.GameObject.SetActive(spriteName.Length > 0);
        smallIcon.SpriteName = spriteName;
    }

    protected override void SetRewardValueText() => value.Content = Format(rewardValue);

    protected string Format(int amount) => rewardType == RewardType.Money
        ? AppUtilities.FormatMoneyToString(amount)
        : amount.ToString(CultureInfo.InvariantCulture);

    protected void ShowSkin(Skin skin)
    {
        icon.SpriteName = skin.spriteName;
        skinGradeView.OrNone()?.UpdateView(skin.grade);
        SetHeaderText($"{MultiLanguages.SKIN} {Localization.Quoted(skin.name)}\n[{skin.weaponItemData.itemName}]");
    }
}
