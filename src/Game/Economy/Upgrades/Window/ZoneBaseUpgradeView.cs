namespace Korvath;

/// <summary>The zones of the base and the styles in which they can be furnished. The player sees a style in its place before he buys it.</summary>
public class ZoneBaseUpgradeView : AbstractUpgradeView
{
    /// <summary>Every zone shows its installed style again.</summary>
    public static readonly BindableEvent onStateReset = new();

    public ZoneStyleCategoryButtonsManager styleCategoryButtonsManager;

    /// <summary>Marks the installed style.</summary>
    public GameObject installedObj;

    public List<ZoneBaseUpgradeData> upgradeDataList = [];

    private ZoneStyleCategoryType _style;

    private ZoneBaseUpgradeData Zone => (ZoneBaseUpgradeData)_currentUpgradeData!;

    public void OnZoneCategorySelected(ZoneBaseCategoryType type)
    {
        onStateReset.Raise(); // no zone keeps a style that was only looked at
        _currentUpgradeData = upgradeDataList.Find(zone => zone.type == type);
        categoryButtonsManager.SelectButton((int)type);
        OnStyleCategorySelected(Zone.GetInstalledUpgrade());
    }

    public void OnStyleCategorySelected(ZoneStyleCategoryType style)
    {
        _style = style;
        styleCategoryButtonsManager.SelectButton((int)style);
        UpdateView();
    }

    protected override void OnStarted()
    {
        foreach (var zone in upgradeDataList)
            zone.currentLevelData = zone.installedLevelData = zone.GetUpgradeData(zone.GetInstalledUpgrade());
        OnZoneCategorySelected(ZoneBaseCategoryType.Portals);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        onStateReset.Raise();
    }

    protected override void UpdateButtonsView()
    {
        var isPurchased = Zone.IsUpgradePurchased(_style);
        var installed = Zone.GetInstalledUpgrade();
        var selected = Zone.GetUpgradeData(_style);
        buyButton.GameObject.SetActive(!isPurchased);
        installButton.GameObject.SetActive(isPurchased && _style != installed);
        installedObj.SetActive(isPurchased && _style == installed);
        buyButton.SetCost(selected?.cost ?? 0);
        SetBuyButton(selected is { CanBuy: true });
        SetInstallButton(true);
        Zone.currentLevelData = selected;
        Zone.OnStateChanged();
        Zone.installedLevelData = Zone.GetUpgradeData(installed);
    }

    protected override void OnBuyUpgradeButtonClick()
    {
        if (Zone.IsUpgradePurchased(_style) || Zone.GetUpgradeData(_style) is not { CanBuy: true } style)
            return;
        PlayerDataManager.Data.Money -= style.cost;
        Zone.BuyUpgrade(_style);
        SetBuyButton(false);
        OnInstallUpgradeButtonClick();
        ReportStyle("Buy");
        PlayerDataManager.Save();
    }

    protected override void OnInstallUpgradeButtonClick()
    {
        if (!Zone.IsUpgradePurchased(_style) || Zone.GetInstalledUpgrade() == _style)
            return;
        Zone.InstallUpgrade(_style);
        ReportStyle("Use");
        UpdateView();
        PlayerDataManager.Save();
    }

    private static string NameOf(ZoneBaseCategoryType zone) => zone switch
    {
        ZoneBaseCategoryType.Portals => "PortalZone",
        ZoneBaseCategoryType.Garage => "Garage",
        _ => $"{zone}Zone",
    };

    private void ReportStyle(string what)
    {
        Report($"{NameOf(Zone.type)}.{_style}.{what}");
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent($"Interior_{what}");
    }
}
