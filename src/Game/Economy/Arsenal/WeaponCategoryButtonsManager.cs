namespace Korvath;

/// <summary>The tabs of the arsenal.</summary>
public class WeaponCategoryButtonsManager : AbstractCategoryButtonsManager
{
    public WeaponShopWindow shop;

    protected override void Init()
    {
        foreach (var category in Enum.GetValues<WeaponItemCategory>())
            AddButton((int)category, Localization.Instance.GetTextByKey(Localization.Capitals(category.ToString()) + "_WEAPON_CATEGORY") ?? "");
    }

    protected override void OnCategorySelected(int id, bool firstLoad)
    {
        SelectButton(id);
        shop.OnCategorySelected((WeaponItemCategory)id, firstLoad);
    }
}
