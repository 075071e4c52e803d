using Korvath.Storage;

namespace Korvath;

/// <summary>The plans on the back of the level map.</summary>
public class ShopUpgradeTrigger : IntroducedShopTrigger
{
    public static ShopUpgradeTrigger? Instance => SceneInstance<ShopUpgradeTrigger>.Get();

    protected override string ShopTag => nameof(ShopUpgradeWindow);

    protected override AbstractTutorialZone? QuestionMark => UpgradeInteriorTutorialZone.Instance;

    protected override string Explanation => MultiLanguages.FREE_TUTORIAL_INTERIOR;

    protected override StoredBool WasUsed => _playerData.IsUpgradeShopOpened;

    protected override AbstractDialog? OpenShop() => UIManager.ShopUpgradeWindow(UpgradeCategoryType.ZoneBase, ShopCategoryType.Arsenal);

    protected override async Task Introduce()
    {
        var demo = !IsKnown && UpgradeInteriorTutorialZone.Instance.OrNone()?.IsFxVisible == true ? UpgradeInteriorTutorialViewControlller.Instance.OrNone() : null;
        demo?.StartDemo();
        await base.Introduce();
        demo.OrNone()?.StopDemo();
    }

    protected override string GetTutorialZoneKey() => "Interior";
}
