using Korvath.Storage;

namespace Korvath;

/// <summary>What the player may find in a run: the weapons that he owns. Marked until he has looked once.</summary>
public class AvelibleRoguelikeWaveWeapons : Component
{
    private const string SeenKey = "CurrentSettingWeaponID";

    public Rows<WeaponItemUI> weaponPrefab;
    public GameObject notification;
    [OnSameElement] public SlidePanelView slidePanel;

    protected override void OnStarted()
    {
        slidePanel.OnActiveChange.Add(OnSlidePanelActiveChange);
        notification.SetActive(!Preferences.Has(SeenKey) || Preferences.GetInt(SeenKey) != 0);
        OnSlidePanelActiveChange(slidePanel.isOpen); // a lesson opens it as soon as it is there
    }

    private void OnSlidePanelActiveChange(bool isOpen)
    {
        if (!isOpen || WeaponItemsManager.Instance.OrNone() is not { } weapons)
            return;
        notification.SetActive(false);
        Preferences.Set(SeenKey, 0);
        List<WeaponItemData> owned = [.. PlayerDataManager.Data.Items.GetOpenedWeapon().Select(weapons.GetItemDataByItemID).OfType<WeaponItemData>()
            .Where(static weapon => weapon.category != WeaponItemCategory.Other).OrderByDescending(static weapon => weapon.power)];
        weaponPrefab.Show(owned.Count, (card, i) => card.Init(owned[i]));
    }
}
