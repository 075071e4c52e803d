using System.Globalization;

namespace Korvath;

/// <summary>A large card of one weapon: how strong it is and what its perks do.</summary>
public class SelectWeaponUI : Component
{
    private const int PercentOfPerk = 10;

    public Text nameItem;

    /// <summary>One for each perk.</summary>
    public List<GameObject> stars = [];

    public Image image;
    [Optional] public Text powerText;

    /// <summary>Only weapons of a run have a level.</summary>
    [Optional] public Text levelText;
    [Optional] public Image levelFill;

    /// <summary>The lines about its perks.</summary>
    public Rows<Text> bonusTextPrefab;

    /// <summary>Tells more about the perks.</summary>
    [Optional] public Button infoButton;

    public Weapon? Weapon { get; private set; }

    public IReadOnlyList<AbstractBonus> Abilities { get; private set; } = [];

    public int SkinID { get; private set; }

    public int Power { get; private set; }

    /// <summary>A weapon of a run, whose power grows with its level.</summary>
    public void Init(Weapon weapon, int skinID)
    {
        Weapon = weapon;
        if (Show(weapon.ID, weapon.Ability.Data, skinID) is not { } data)
            return;
        ShowPower(GetRunPower(data, weapon.Level, Abilities.Count));
        if (levelText.Exists())
            levelText.Content = $"{MultiLanguages.LEVEL} {weapon.Level}/{data.maxLevel}";
        if (levelFill.Exists())
            levelFill.FillAmount = (float)weapon.Level / data.maxLevel;
    }

    /// <summary>A weapon of the arsenal.</summary>
    public void Init(int weaponID, IReadOnlyList<AbstractBonus?> abilities, int skinID)
    {
        Weapon = null;
        if (Show(weaponID, abilities, skinID) is { } data)
            ShowPower(GetPower(data, Abilities.Count));
    }

    /// <summary>The same, sold with some pieces of the skin, unless pieces are of no use for it.</summary>
    public void Init(int weaponID, IReadOnlyList<AbstractBonus?> abilities, int skinID, int skinBonus)
    {
        Init(weaponID, abilities, skinID);
        if (SkinManager.Instance.OrNone()?.GetSkinsByItemID(weaponID).FirstOrDefault(skin => skin.ID == skinID) is { isCollected: false, exclusive: false } skin)
            AddLine($"{skinBonus} × {skin.name}");
    }

    public void ClearBonuses() => bonusTextPrefab.Clear();

    /// <summary>Each perk adds a tenth.</summary>
    public static int GetRunPower(WeaponItemData weapon, int level, int perks)
    {
        var power = weapon.basePower + weapon.increaseBasePower * (level - 1);
        return (int)MathF.Ceiling(power * (100 + PercentOfPerk * perks) / 100);
    }

    /// <summary>Each perk adds the whole points of a tenth.</summary>
    public static int GetPower(WeaponItemData weapon, int perks) => weapon.power + perks * (weapon.power * PercentOfPerk / 100);

    private WeaponItemData? Show(int weaponID, IReadOnlyList<AbstractBonus?> abilities, int skinID)
    {
        ClearBonuses();
        Abilities = [.. abilities.OfType<AbstractBonus>()];
        SkinID = skinID;
        var found = ShownWeapon.Find(weaponID, skinID);
        GameObject.SetActive(found is not null);
        if (found is not { } shown)
            return null;
        nameItem.Content = shown.Data.itemName;
        image.SpriteName = shown.Skin.imageSpriteName;
        for (var i = 0; i < stars.Count; i++)
            stars[i].SetActive(i < Abilities.Count);
        foreach (var bonus in Abilities)
            AddLine(bonus.GetText());
        ShowInfoButton(shown.Data.itemID);
        return shown.Data;
    }

    private void AddLine(string text) => bonusTextPrefab.Add().Content = "• " + text;

    private void ShowPower(int power)
    {
        Power = power;
        if (powerText.Exists())
            powerText.Content = power.ToString(CultureInfo.InvariantCulture);
    }

    private void ShowInfoButton(int weaponID)
    {
        if (!infoButton.Exists())
            return;
        infoButton.GameObject.SetActive(Abilities.Count > 0);
        infoButton.Clicked.RemoveAll();
        infoButton.Clicked.Add(() => UIManager.DescriptionWeaponRoguelikeWindow(weaponID, SkinID, Abilities));
    }
}
