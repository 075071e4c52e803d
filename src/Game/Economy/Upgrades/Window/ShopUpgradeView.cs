namespace Korvath;

/// <summary>The shops, which rise by one level at a time.</summary>
public class ShopUpgradeView : AbstractUpgradeView
{
    public ShopUpgradeLevelItemView fromLevelItemView;
    public ShopUpgradeLevelItemView toLevelItemView;
    public UpgradeProgressBar progressBar;

    /// <summary>Shown while the shop can still be raised, and what stands in their place at the top.</summary>
    public List<GameObject> upgradeCompleteDisableObjects = [];
    public GameObject topLevelObject;

    public List<ShopUpgradeData> shopUpgradeDataList = [];

    private ShopUpgradeData Shop => (ShopUpgradeData)_currentUpgradeData!;

    public void OnShopCategorySelected(ShopCategoryType type)
    {
        _currentUpgradeData = shopUpgradeDataList.Find(shop => shop.type == type);
        progressBar.Init(Shop);
        UpdateView();
        categoryButtonsManager.SelectButton((int)type);
    }

    protected override void OnEnabled() => AbstractUpgradableView.onAnimatorPlayed.Add(UpdateButtonsView);

    protected override void OnStarted() => OnShopCategorySelected(ShopUpgradeWindow.startShopCategoryType);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        AbstractUpgradableView.onAnimatorPlayed.Remove(UpdateButtonsView);
    }

    protected override void UpdateButtonsView()
    {
        var isInstalled = Shop.IsUpgradeInstalled;
        var level = Shop.CurrentLevel;
        var hasNext = level < Shop.GetLevelsNumber();
        foreach (var shown in upgradeCompleteDisableObjects)
            shown.SetActive(hasNext);
        topLevelObject.SetActive(!hasNext);
        buyButton.GameObject.SetActive(isInstalled && hasNext);
        installButton.GameObject.SetActive(!isInstalled);
        if (Shop.nextLevelData is { } next)
            buyButton.SetCost(next.cost);
        SetBuyButton(Shop.nextLevelData is { CanBuy: true } && !AbstractUpgradableView.isAnimatorPlaying);
        SetInstallButton(!isInstalled && !AbstractUpgradableView.isAnimatorPlaying);
        var name = Localization.Instance.GetTextByKey(Shop.type.ToString().ToUpperInvariant()) ?? "";
        fromLevelItemView.Show(name, level, isInstalled && hasNext);
        toLevelItemView.Show(name, level + 1, !isInstalled);
        progressBar.UpdateView();
    }

    protected override void OnBuyUpgradeButtonClick()
    {
        if (Shop is not { IsUpgradeInstalled: true, nextLevelData: { CanBuy: true } next })
            return;
        PlayerDataManager.Data.Money -= next.cost;
        Shop.UnlockNextLevel();
        Report($"{Shop.type}: Upgrade.LVL{next.level}");
        SetBuyButton(false);
        OnInstallUpgradeButtonClick();
        UpdateShops();
        UniversalEventManager.Instance.OrNone()?.AddEvent(Shop.type == ShopCategoryType.Arsenal ? "arsenal_lvlUp" : "workshop_lvlUp", new Dictionary<string, object?>
        {
            [$"upgrade_lvl: {next.level}"] = new Dictionary<string, object?>
            {
                [$"last_level: {LocationManager.Instance.OrNone()?.GetSerialNumberOfLastCompletedLevel() ?? 0}"] = null,
                [$"day: {PlayerDataManager.Data.CohortDays.GetCohortDay()}"] = null,
            },
        });
    }

    protected override void OnInstallUpgradeButtonClick()
    {
        if (Shop.IsUpgradeInstalled)
            return;
        Shop.ShowNextLevel();
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.UPGRADE_SHOP_DOOR);
        UpdateView();
    }
}
