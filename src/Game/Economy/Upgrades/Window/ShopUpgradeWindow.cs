namespace Korvath;

/// <summary>What the upgrade window is about.</summary>
public enum UpgradeCategoryType
{
    ZoneBase = 0,
    Shops = 1,
}

/// <summary>Where the player has the shops of the hub raised and its zones furnished. He sees them from a fixed place,
/// and all other windows are away until he has done.</summary>
public class ShopUpgradeWindow : AbstractDialog, IPurchaseListener
{
    /// <summary>On what the next window opens.</summary>
    public static UpgradeCategoryType startUpgradeCategoryType;
    public static ShopCategoryType startShopCategoryType;

    public UpgradeCategoryButtonsManager upgradeCategoryManager;
    public List<UpgradeViewItem> upgradeViews = [];

    private List<AbstractDialog> _prevDialogs = [];
    private AbstractUpgradeView? _currentUpgradeView;

    public static ShopUpgradeWindow? Instance => SceneInstance<ShopUpgradeWindow>.Get();

    private static GameGUIManager? Hud => GameGUIManager.Instance.OrNone();

    public void UpdateView() => _currentUpgradeView.OrNone()?.UpdateView();

    public void OnUpgradeCategorySelected(int id)
    {
        _currentUpgradeView = upgradeViews.Find(item => (int)item.type == id)?.view ?? _currentUpgradeView;
        foreach (var item in upgradeViews)
            item.view.GameObject.SetActive(item.view == _currentUpgradeView);
        UpdateView();
        upgradeCategoryManager.SelectButton(id);
        if (id == (int)UpgradeCategoryType.ZoneBase)
            PlayerLocalDataController.Instance.IsUpgradeShopOpened.Value = true; // he needs nobody to tell him of the styles
    }

    void IPurchaseListener.OnPurchase() => UpdateView();

    protected override void OnStarted()
    {
        _prevDialogs = all.FindAll(window => window != this && window.IsActiveAndEnabled);
        foreach (var window in _prevDialogs)
            window.GameObject.SetActive(false);
        Hud?.HideHUD();
        Hud?.SwitchView(Hud.shopButton.view, false);
        Hud?.ShowMoney();
        OnUpgradeCategorySelected((int)startUpgradeCategoryType);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (GameObject.Scene is not { IsLoaded: true })
            return;
        _prevDialogs.RemoveAll(static window => !window.Exists() || window.IsDoomed);
        foreach (var window in _prevDialogs)
            window.GameObject.SetActive(true);
        Hud?.ShowHUD();
        Hud?.SwitchView(Hud.shopButton.view, Hud.showShopButton); // a lesson may have given back the controls before
        Hud?.UpdateShops();
    }

    public class UpgradeViewItem
    {
        public UpgradeCategoryType type;
        public AbstractUpgradeView view;
    }
}
