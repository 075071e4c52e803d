namespace Korvath;

/// <summary>Explains one perk.</summary>
public class AbilityDescriptionWindow : AbstractDialog
{
    public Image icon;
    public Text nameText;
    public Text description;
    public Button exitButton;

    /// <summary>What a perk that pays pays in.</summary>
    public GameObject money;
    public GameObject rcoin;

    public void Init(AbstractBonus perk)
    {
        icon.SetAddressableSprite(BonusItemUI.PictureOf(perk));
        nameText.Content = Localization.Capitals(perk.GetText());
        description.Content = perk.GetDescription();
        money.SetActive(perk is MoneyBonus);
        rcoin.SetActive(perk is MoneyBonus);
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ROGUELIKE_INFO_POPUP);
    }

    public override void ShowSample() => Init(RoguelikeManager.BonusData.bonuses.MaxBy(static perk => perk.GetDescription().Length)!);
}
