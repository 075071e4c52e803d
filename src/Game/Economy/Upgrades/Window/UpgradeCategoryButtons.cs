namespace Korvath;

/// <summary>A tab for each value of an enumeration, called after the text key that its name begins.</summary>
public abstract class EnumButtonsManager<T> : AbstractCategoryButtonsManager where T : struct, Enum
{
    protected abstract string KeyEnd { get; }

    protected abstract void Open(T category);

    protected override void Init()
    {
        foreach (var category in Enum.GetValues<T>())
            AddButton((int)(object)category, Localization.Instance.GetTextByKey(category.ToString().ToUpperInvariant() + KeyEnd) ?? "");
    }

    protected override void OnCategorySelected(int id, bool firstLoad)
    {
        SelectButton(id);
        Open((T)(object)id);
    }
}

public class UpgradeCategoryButtonsManager : EnumButtonsManager<UpgradeCategoryType>
{
    public ShopUpgradeWindow upgradeWindow;

    protected override string KeyEnd => "_UPGRADE_CATEGORY";

    protected override void Open(UpgradeCategoryType category) => upgradeWindow.OnUpgradeCategorySelected((int)category);
}

public class ShopCategoryButtonsManager : EnumButtonsManager<ShopCategoryType>
{
    public ShopUpgradeView upgradeView;

    protected override string KeyEnd => "";

    protected override void Open(ShopCategoryType category) => upgradeView.OnShopCategorySelected(category);
}

public class ZoneBaseCategoryButtonsManager : EnumButtonsManager<ZoneBaseCategoryType>
{
    public ZoneBaseUpgradeView upgradeView;

    protected override string KeyEnd => "_ZONEBASE_CATEGORY";

    protected override void Open(ZoneBaseCategoryType category) => upgradeView.OnZoneCategorySelected(category);
}

public class ZoneStyleCategoryButtonsManager : EnumButtonsManager<ZoneStyleCategoryType>
{
    public ZoneBaseUpgradeView upgradeView;

    protected override string KeyEnd => "_ZONESTYLE_CATEGORY";

    protected override void Open(ZoneStyleCategoryType category) => upgradeView.OnStyleCategorySelected(category);
}
