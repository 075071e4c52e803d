using System.Globalization;

namespace Korvath;

/// <summary>Covers a card whose shop is still too small for it, says which level it needs and leads there. The picture stays in sight: it is the
/// next goal.</summary>
public class ItemLockView : Component
{
    /// <summary>The player wants to raise the shop.</summary>
    public BindableEvent onClick = new();

    [Authored] private float _fadeValue = 0.6f;
    [Authored] private GameObject _lockRoot;
    [Authored] private Text _lockLevelText;

    /// <summary>The shop's name before that: beside "Health LVL 2" a mere "Level 2" told nothing.</summary>
    [Authored] private LocalizationText _lockShopText;
    [Authored] private Button _upgradeButton;

    /// <summary>Hidden while it is locked.</summary>
    [Authored, Optional] private List<GameObject> _toDisable = [];

    [Authored, Optional] private List<AlphaGroup> _toFade = [];

    /// <summary>For each refresh of the card.</summary>
    public void UpdateView(AbstractItemData itemData, ShopUpgradeData? shopUpgradeData)
    {
        if (!itemData.hasShopLevelLock || shopUpgradeData is null)
            return;
        var isLocked = !itemData.IsItemPurchased() && shopUpgradeData.IsTooSmallFor(itemData);
        _lockRoot.SetActive(isLocked);
        foreach (var group in _toFade)
            group.Alpha = isLocked ? _fadeValue : 1;
        foreach (var hidden in _toDisable)
            hidden.SetActive(!isLocked);
        _lockShopText.ShowKey(shopUpgradeData.type == ShopCategoryType.Arsenal ? "ARSENAL" : "WORKSHOP");
        _lockLevelText.Content = itemData.shopLevelLock.ToString(CultureInfo.InvariantCulture);
    }

    protected override void OnStarted() => _upgradeButton.Clicked.Add(onClick.Raise);
}
