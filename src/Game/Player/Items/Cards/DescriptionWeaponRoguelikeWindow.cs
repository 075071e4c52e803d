namespace Korvath;

/// <summary>Explains the perks of one weapon.</summary>
public class DescriptionWeaponRoguelikeWindow : AbstractDialog
{
    public Text nameWeapon;
    public Image imageWeapon;
    public List<GameObject> stars = [];
    public Button closeButton;
    public Rows<BonusView> bonusViewPrefab;

    public void Init(int weaponID, int skinID, IReadOnlyList<AbstractBonus> bonuses)
    {
        if (ShownWeapon.Find(weaponID, skinID) is { } shown)
        {
            nameWeapon.Content = shown.Data.itemName;
            imageWeapon.SpriteName = shown.Skin.imageSpriteName;
        }
        for (var i = 0; i < stars.Count; i++)
            stars[i].SetActive(i < bonuses.Count);
        bonusViewPrefab.Show(bonuses.Count, (view, place) => view.Init(bonuses[place]));
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ROGUELIKE_INFO_POPUP);
    }

    public override void ShowSample() => Init(WeaponSamples.Found.ID, 2, WeaponSamples.Found.Ability.Data);
}
