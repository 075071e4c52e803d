using System.Globalization;

namespace Korvath;

/// <summary>A prize on a card that tells by colour and shape how rare it is. Secret ones show nothing else.</summary>
public class LuckyWheelViewItem : Component
{
    private const float PaleAlpha = 0.5f;

    public AlphaGroup subCG;
    public Image subImage;
    public GameObject standardCardRoot;
    public Image iconImage;

    /// <summary>What it is, where the picture and the amount don't tell.</summary>
    public Text nameText;

    public Text countText;
    public GameObject currencyRoot;
    public GameObject skinPartsRoot;
    public SkinGradeViewItem skinGradeView;

    public GameObject secretCardRoot;
    public Image secretCardQuestionImage;
    public GameObject jackpotCardRoot;
    public float animationSingleFlickTime = 0.1f;

    protected int _rewardValue;

    public RewardItemAsset? CurrentData { get; private set; }

    private static LuckyWheelData? Wheel => LuckyWheelWindow.Instance.OrNone()?.data;

    public virtual void SetView(RewardItemAsset reward)
    {
        (CurrentData, _rewardValue) = (reward, reward.count);
        UpdateView();
    }

    public virtual void UpdateView()
    {
        if (CurrentData is not { } reward)
            return;
        var isSecret = reward.IsLuckyWheelSecretItem();
        standardCardRoot.SetActive(!isSecret);
        secretCardRoot.SetActive(isSecret && !reward.isJackpot);
        jackpotCardRoot.SetActive(isSecret && reward.isJackpot);
        if (isSecret)
            ShowSecret(reward);
        else
            ShowPrize(reward);
    }

    /// <summary>Flickers for some seconds.</summary>
    public void PlaySelectAnimation(float time) => StartRoutine(Flicker((int)(time / animationSingleFlickTime), time));

    public static string GetName(RewardItemAsset reward) => reward.type switch
    {
        RewardItemType.Detail => MultiLanguages.NEW_DETAIL,
        RewardItemType.Medkit => MultiLanguages.MEDKIT,
        RewardItemType.Weapon => Inventory.Instance.OrNone()?.itemsDataList.weaponsDataList.GetItemsByType(reward.weaponType)?.itemName ?? "",
        RewardItemType.Plank => OfferInfoLine.OfPlank(reward.plankType, '\n'),
        RewardItemType.Portal => MultiLanguages.PORTAL_WHEEL_ITEM,
        RewardItemType.Ticket => MultiLanguages.TICKET_WHEEL_ITEM,
        RewardItemType.RCoin => MultiLanguages.RCOIN,
        RewardItemType.WeaponSkin => SkinOf(reward) is { } skin ? $"{MultiLanguages.SKIN} {Localization.Quoted(skin.name)}" : MultiLanguages.SKIN,
        _ => "",
    };

    protected virtual void SetRewardValueText(string text) => countText.Content = text;

    protected string ValueText => CurrentData?.IsCurrency() == true ? AppUtilities.FormatMoneyToString(_rewardValue) : $"× {_rewardValue}";

    private static Skin? SkinOf(RewardItemAsset reward) =>
        reward.isGeneratedSkin ? SkinManager.Instance.OrNone()?.GetSkinByWeaponType(reward.weaponType, reward.skinId) : null;

    private void ShowSecret(RewardItemAsset reward)
    {
        var rarity = Wheel?.GetRarityItemData(reward);
        var colour = rarity?.GetColorSpriteItem(reward.secretItemColor);
        subImage.SpriteName = (reward.isJackpot ? rarity?.jackpotSubSpriteName : colour?.subSpriteName) ?? "";
        if (!reward.isJackpot && colour is not null)
            secretCardQuestionImage.SpriteName = colour.questionIconSpriteName;
    }

    private void ShowPrize(RewardItemAsset reward)
    {
        subImage.SpriteName = Wheel?.GetCardSubSpriteName(reward.chance) ?? "";
        var skin = SkinOf(reward);
        if (skin is not null)
            iconImage.SpriteName = skin.spriteName;
        else if (reward.sprite is not null)
            iconImage.Sprite = reward.sprite;
        nameText.Content = GetName(reward);
        nameText.GameObject.SetActive(nameText.Content.Length > 0); // an empty line would push money out of its plate's middle
        countText.GameObject.SetActive(reward.HasCount());
        currencyRoot.SetActive(reward.IsCurrency());
        skinPartsRoot.SetActive(reward.IsWeaponSkin());
        skinGradeView.UpdateView(skin?.grade ?? 0);
        SetRewardValueText(ValueText);
    }

    private IEnumerator<Wait> Flicker(int flicks, float time)
    {
        for (var i = 0; i < 2 * flicks; i++)
        {
            subCG.Alpha = i % 2 == 0 ? PaleAlpha : 1;
            yield return Wait.Seconds(time / (2 * flicks));
        }
        subCG.Alpha = 1;
    }
}
