namespace Korvath;

/// <summary>The plans on the back of the level map.</summary>
public class ShopUpgradeTrigger : AbstractShopTrigger
{
    public static ShopUpgradeTrigger? Instance => SceneInstance<ShopUpgradeTrigger>.Get();

    protected override string ShopTag => nameof(ShopUpgradeWindow);

    public override void OpenWindow()
    {
        _playerData.IsUpgradeShopOpened.Value = true;
        base.OpenWindow();
        UpgradeInteriorTutorialZone.Instance.OrNone()?.SetZoneTriggered();
        ReportUse();
    }

    protected override AbstractDialog? OpenShop() => UIManager.ShopUpgradeWindow(UpgradeCategoryType.ZoneBase, ShopCategoryType.Arsenal);

    protected override async Task Introduce()
    {
        var demo = UpgradeInteriorTutorialZone.Instance.OrNone()?.IsFxVisible == true ? UpgradeInteriorTutorialViewControlller.Instance.OrNone() : null;
        demo?.StartDemo();
        await Introduce(UpgradeInteriorTutorialZone.Instance, MultiLanguages.FREE_TUTORIAL_INTERIOR);
        demo.OrNone()?.StopDemo();
    }

    protected override void OnStartCustomAction()
    {
        base.OnStartCustomAction();
        if (_playerData.IsUpgradeShopOpened.Value)
            UpgradeInteriorTutorialZone.Instance.OrNone()?.SetZoneTriggered();
    }

    protected override string GetTutorialZoneKey() => "Interior";
}
