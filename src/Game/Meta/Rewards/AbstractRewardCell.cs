using System.Globalization;

namespace Korvath;

/// <summary>Shows one reward: its picture, its amount with a small sign, and of pieces for a skin whose they are.</summary>
public abstract class AbstractRewardCell : Component
{
    /// <summary>The amount or a name. What has neither is told by its picture.</summary>
    public Text text;
    public Image sprite;

    /// <summary>The sign beside the amount.</summary>
    [Optional] public Image spriteText;

    /// <summary>The badge that marks pieces of a skin.</summary>
    public GameObject partsSkin;
    public Text partsSkinText;
    [Optional] public SkinGradeViewItem skinGradeView;

    /// <summary>The signs of gears, money, tickets and coins.</summary>
    [SpriteKey] public List<string> miniSprite = [];

    protected void Show(RewardItemAsset reward, int money, bool namesSkin = true)
    {
        if (reward.sprite is not null)
            sprite.Sprite = reward.sprite;
        partsSkin.SetActive(reward.IsWeaponSkin() && !reward.exclusive);
        partsSkinText.Content = Number(reward.count);
        skinGradeView.OrNone()?.UpdateView(0);
        var sign = SignOf(reward.type);
        spriteText.OrNone()?.GameObject.SetActive(sign is not null);
        if (spriteText.Exists() && sign is not null)
            spriteText.SpriteName = sign;
        text.Content = reward.type switch
        {
            RewardItemType.Currency => AppUtilities.FormatMoneyToString(money),
            RewardItemType.Detail or RewardItemType.Ticket or RewardItemType.RCoin => Number(reward.count),
            RewardItemType.ConsumableSet => MultiLanguages.CONSUMABLE_SET,
            _ => "",
        };
        if (namesSkin && reward.IsWeaponSkin() && SkinManager.Instance.OrNone()?.GetSkinByWeaponType(reward.weaponType, reward.skinId) is { } skin)
            ShowSkin(skin);
    }

    private static string Number(int count) => count.ToString(CultureInfo.InvariantCulture);

    private string? SignOf(RewardItemType type) => miniSprite.ElementAtOrDefault(type switch
    {
        RewardItemType.Detail => 0,
        RewardItemType.Currency => 1,
        RewardItemType.Ticket => 2,
        RewardItemType.RCoin => 3,
        _ => -1,
    });

    private void ShowSkin(Skin skin)
    {
        text.Content = skin.name;
        sprite.SpriteName = skin.spriteName;
        skinGradeView.OrNone()?.UpdateView(skin.grade);
    }
}
