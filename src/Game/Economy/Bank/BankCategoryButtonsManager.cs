namespace Korvath;

/// <summary>The tabs of the bank.</summary>
public class BankCategoryButtonsManager : AbstractCategoryButtonsManager
{
    public AbstractPackWindow shop;

    /// <summary>In the order of the cards.</summary>
    public List<BankItemCategory> categories = [];

    protected override void Init()
    {
        foreach (var category in categories)
            AddButton((int)category, Localization.Instance.GetTextByKey(category == BankItemCategory.Skins ? "WEAPON_SKIN_PACKS" : Localization.Capitals(category.ToString())) ?? "");
    }

    protected override void OnCategorySelected(int id, bool firstLoad)
    {
        SelectButton(id);
        shop.OnCategorySelected((BankItemCategory)id, firstLoad);
    }
}
