namespace Korvath;

/// <summary>Spare: no stage but the first is ever open, <see cref="RoguelikeManager.IsStageActive"/>. Tells what a run brings that begins at one of the stages: by how much it pays more, and which weapons come there.</summary>
public class DescriptionStageWindow : AbstractDialog
{
    private const int WeaponsInLine = 9;

    public Text headerText;
    public Text rewardText;
    public Text moneyText;
    public Text rcoinText;
    public Text ratingText;
    public Text starText;
    public Text weaponDescText;

    /// <summary>Grey pictures are of weapons that the player doesn't own.</summary>
    public Rows<WeaponLine> weaponPrefab;
    public Button closeButton;

    public void Init(JumpLocation stage)
    {
        headerText.Content = LocationNumberView.NameOf(stage);
        rewardText.Content = Localization.Fill(Localization.Instance.GetTextByKey("STAGE_REWARD"), stage.rewardMult);
        moneyText.Content = $"{stage.moneyMult}%";
        rcoinText.Content = $"{stage.rcoinMult}%";
        ratingText.Content = $"{stage.ratingMult}%";
        var weapons = RoguelikeManager.WeaponRoguelikeSetting.GetWeaponRoguelikeLocationData(stage.locationNumber).weaponsWithHighPriority;
        var shown = weapons.Where(static weapon => weapon.category != WeaponItemCategory.Other).OrderBy(static weapon => weapon.power).Chunk(WeaponsInLine).ToList();
        weaponPrefab.Show(shown.Count, (line, i) => line.Init([.. shown[i]]));
        var owned = shown.Sum(static line => line.Count(static weapon => PlayerDataManager.Data.Items.GetOpenedWeapon().Contains(weapon.itemID)));
        starText.Content = $"{stage.weaponStarMult + owned * stage.oneWeaponStarMult}%";
        weaponDescText.Content = Localization.Fill(Localization.Instance.GetTextByKey("STAGE_WEAPON"), owned, weapons.Count);
    }

    public override void ShowSample() =>
        Init(new JumpLocation { locationNumber = 3, price = 3, rewardMult = 3, moneyMult = 250, rcoinMult = 200, ratingMult = 150, weaponStarMult = 120, oneWeaponStarMult = 5 });
}
