/*
 * Fills a dialog from one perk, with the same picture rule as the perk cards, and plays the popup
 * sound.
 */
namespace Korvath;

/// <summary>Explains one perk.</summary>
public class AbilityDescriptionWindow : AbstractDialog
{
    public Image icon;
    public Text nameText;
    public PerkDescriptionView description;
    public Button exitButton;

    public void Init(AbstractBonus perk)
    {
        icon.SetAddressableSprite(BonusItemUI.PictureOf(perk));
        nameText.Content = Localization.Capitals(perk.GetText());
        description.Show(perk);
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ROGUELIKE_INFO_POPUP);
    }

    /// <summary>
    /// MaxBy gives null for an empty list, so at least one perk must exist.
    /// </summary>
    public override void ShowSample() => Init(RoguelikeManager.BonusData.bonuses.MaxBy(static perk => perk.GetDescription().Length)!);
}
