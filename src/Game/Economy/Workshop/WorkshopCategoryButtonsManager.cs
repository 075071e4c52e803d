namespace Korvath;

/// <summary>The tabs of the workshop. They lead to cards of the one row that has them all.</summary>
public class WorkshopCategoryButtonsManager : AbstractCategoryButtonsManager
{
    public WorkshopWindow shop;

    protected override void Init()
    {
        foreach (var category in Enum.GetValues<WorkshopItemCategory>())
            AddButton((int)category, Localization.Instance.GetTextByKey(Localization.Capitals(category.ToString())) ?? "");
    }

    protected override void OnCategorySelected(int id, bool firstLoad)
    {
        SelectButton(id);
        shop.OnCategorySelected((WorkshopItemCategory)id, firstLoad);
    }
}
