namespace Korvath;

/// <summary>The plans on the back of the level map.</summary>
public class ShopUpgradeTrigger : AbstractZoneTrigger
{
    private static bool _isShoping;

    public static ShopUpgradeTrigger? Instance => SceneInstance<ShopUpgradeTrigger>.Get();

    public override void OpenWindow()
    {
        base.OpenWindow();
        _isShoping = true;
        _playerData.IsUpgradeShopOpened.Value = true;
        if (!UIManager.ShopUpgradeWindow(UpgradeCategoryType.ZoneBase, ShopCategoryType.Arsenal).Exists())
            CloseWindow();
        UpgradeInteriorTutorialZone.Instance.OrNone()?.SetZoneTriggered();
        if (!isFreeTutorialNow)
            return;
        SendActionEvent();
        EndIntroduction();
    }

    public override void CloseWindow()
    {
        UIManager.CloseWindow("ShopUpgradeWindow");
        base.CloseWindow();
        _isShoping = false;
    }

    protected override void OnStartCustomAction()
    {
        ShowButton(false);
        if (_playerData.IsUpgradeShopOpened.Value)
            UpgradeInteriorTutorialZone.Instance.OrNone()?.SetZoneTriggered();
    }

    protected override async void OnTriggerEnterCustomAction()
    {
        var demo = UpgradeInteriorTutorialZone.Instance.OrNone()?.IsFxVisible == true ? UpgradeInteriorTutorialViewControlller.Instance.OrNone() : null;
        demo?.StartDemo();
        await Introduce(UpgradeInteriorTutorialZone.Instance, MultiLanguages.FREE_TUTORIAL_INTERIOR);
        demo.OrNone()?.StopDemo();
        if (!inTrigger || _guiManager is not { } hud)
            return;
        ShowButton(true);
        hud.shopButton.button.OrNone()?.onClick.RemoveAll();
        hud.shopButton.button.OrNone()?.onClick.Add(OpenWindow);
        if (!IsShoping())
            hud.ShowGUI();
    }

    protected override void OnTriggerExitCustomAction()
    {
        base.OnTriggerExitCustomAction();
        ShowButton(false);
    }

    protected override bool IsShoping() => _isShoping;

    protected override void ShopDestroyAction() => _isShoping = false;

    protected override string GetTutorialZoneKey() => "Interior";

    private static void ShowButton(bool show)
    {
        if (_guiManager is { } hud)
            hud.showShopButton = show;
    }
}
