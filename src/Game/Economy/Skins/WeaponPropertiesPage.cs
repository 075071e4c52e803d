using System.Globalization;

namespace Korvath;

/// <summary>What a weapon can do, and what the player has done with it.</summary>
public class WeaponPropertiesPage : Component
{
    public WeaponShopViewItem weaponShopView;

    /// <summary>A star for each perk.</summary>
    public SkinGradeViewItem skinGradeView;
    public Rows<Text> weaponBonusPrefab;

    /// <summary>Says that it has none.</summary>
    public GameObject weaponNonBonus;

    /// <summary>Explains them.</summary>
    [Optional] public Button infoButton;

    public Text killZombieText;
    public Text usageTimeText;
    public GameObject ammoInMagRoot;
    public Text ammoInMagText;
    public GameObject ammoInPackRoot;
    public Text ammoInPackText;

    private WeaponItemData? _weapon;

    private static SaveData Saved => PlayerDataManager.Data;

    public void Show(WeaponItemData weapon)
    {
        _weapon = weapon;
        weaponShopView.Init(weapon);
        ShowPerks(Saved.AbilityWeapons.GetAbilityByWeaponID(weapon.itemID).Data);
        killZombieText.Content = "• " + Localization.Labelled(MultiLanguages.WEAPON_KILL_ZOMBIE, Saved.StatisticWeapons.GetWeaponKill(weapon.itemID));
        usageTimeText.Content = "• " + Localization.Labelled(MultiLanguages.WEAPON_USAGE_TIME, UsageText(Saved.StatisticWeapons.GetWeaponUsageTime(weapon.itemID)));
        ShowAmmo(weapon);
    }

    /// <summary>Hours, minutes and seconds; a day is 24 hours more.</summary>
    public static string UsageText(int seconds) =>
        string.Create(CultureInfo.InvariantCulture, $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}");

    protected override void OnStarted() => infoButton.OrNone()?.Clicked.Add(Explain);

    private void ShowPerks(List<AbstractBonus> perks)
    {
        weaponBonusPrefab.Show(perks.Count, (row, place) => row.Content = "• " + perks[place].GetText());
        weaponNonBonus.SetActive(perks.Count == 0);
        skinGradeView.UpdateView(perks.Count);
        infoButton.OrNone()?.GameObject.SetActive(perks.Count > 0);
    }

    private void ShowAmmo(WeaponItemData weapon)
    {
        var isCounted = !weapon.isMeleeWeapon && weapon.category != WeaponItemCategory.Other && !weapon.IsInfiniteAmmo();
        ammoInMagRoot.SetActive(isCounted);
        ammoInPackRoot.SetActive(isCounted);
        if (!isCounted)
            return;
        var percent = GameplayManager.Abilities.GetParameterWeapon<AmmoMaxInMagIncreaseBonus>(weapon.itemID);
        var magazine = weapon.maxAmmoInMag + (int)(weapon.maxAmmoInMag / 100f * percent);
        ammoInMagText.Content = magazine.ToString(CultureInfo.InvariantCulture);
        ammoInPackText.Content = Saved.Items.GetAllAmmoInPack(weapon.itemID).ToString(CultureInfo.InvariantCulture);
    }

    private void Explain()
    {
        if (_weapon is not null)
            UIManager.DescriptionWeaponRoguelikeWindow(_weapon.itemID, SkinManager.GetDataInUse(_weapon).ID, Saved.AbilityWeapons.GetAbilityByWeaponID(_weapon.itemID).Data);
    }
}
