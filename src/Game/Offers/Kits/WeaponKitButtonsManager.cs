namespace Korvath;

/// <summary>The tabs of the weapon kits, one for each rank.</summary>
public class WeaponKitButtonsManager : AbstractCategoryButtonsManager
{
    public WeaponKitsOfferWindow offer;

    /// <summary>Only these ranks have a tab; with none the keys that turn the page go, too.</summary>
    public void Show(Predicate<WeaponSetType> isOffered)
    {
        foreach (var tab in buttonsList)
            tab.GameObject.SetActive(isOffered((WeaponSetType)tab.categoryID));
        GameObject.SetActive(buttonsList.Any(static tab => tab.GameObject.ActiveSelf));
    }

    protected override void Init()
    {
        foreach (var rank in Enum.GetValues<WeaponSetType>())
            AddButton((int)rank, Localization.Instance.GetTextByKey($"SET_{(int)rank}") ?? "");
    }

    protected override void OnCategorySelected(int id, bool firstLoad) => offer.ShowKit((WeaponSetType)id);
}
