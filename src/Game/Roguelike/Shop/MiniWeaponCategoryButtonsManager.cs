namespace Korvath;

/// <summary>What the counter of a camp shows; the numbers are those of the tabs.</summary>
public enum MiniArsenalCategory
{
    /// <summary>The weapons that the player carries, with their effects.</summary>
    Properties = 1,

    /// <summary>What the next places favour.</summary>
    Weapons = 2,
}

/// <summary>The tabs of that counter.</summary>
public class MiniWeaponCategoryButtonsManager : AbstractCategoryButtonsManager
{
    public MiniWeaponShopWindow shop;

    protected override void Init()
    {
        foreach (var category in Enum.GetValues<MiniArsenalCategory>())
            AddButton((int)category, Localization.Instance.GetTextByKey($"{category.ToString().ToUpperInvariant()}_WEAPON_CATEGORY") ?? "");
        SelectButton((int)MiniArsenalCategory.Properties);
    }

    protected override void OnCategorySelected(int id, bool firstLoad)
    {
        SelectButton(id);
        shop.LoadItems((MiniArsenalCategory)id);
    }
}
