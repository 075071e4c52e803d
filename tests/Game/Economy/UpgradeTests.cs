using Engine.Content;
using Engine.Interface;
using Engine.Scenes;
using Korvath;

namespace Tests.Economy;

/// <summary>The base grows by what the player pays, and not by more.</summary>
public sealed class UpgradeTests : HudFixture
{
    public UpgradeTests()
    {
        Host.Scenes.Load("WindowStage");
        Run(30);
    }

    private static ShopUpgradeData Arsenal => Resources.Asset<ShopUpgradeData>("ArsenalUpgrade")!;

    private static Shops Saved => PlayerDataManager.Data.Shops;

    [Theory]
    [InlineData(0, true, 0, 1, true)]
    [InlineData(1, true, 1, 2, true)]
    [InlineData(2, false, 1, 2, true)] // paid, and the program ended before it stood
    [InlineData(2, true, 2, 3, false)]
    [InlineData(5, true, 5, null, false)]
    [InlineData(9, true, 5, null, false)] // of a version with more levels
    public void What_a_shop_sells_follows_its_installed_level(int level, bool isInstalled, int current, int? next, bool isLocked)
    {
        Saved.Add(new ShopSave(Arsenal.id, level, isInstalled));
        Assert.Equal((current, next), (Arsenal.CurrentLevel, Arsenal.nextLevelData?.level));

        var card = Show("""
            <box name="price"/><box name="face" group="true"/>
            <box name="lockView"><ItemLockView _toFade="#face" _toDisable="#price"/><include part="parts/shop_lock"/></box>
            """);
        card.GetComponentBelow<ItemLockView>()!.UpdateView(new MedkitItemData { itemID = 499, hasShopLevelLock = true, shopLevelLock = 2 }, Arsenal);
        var face = card.GetComponentBelow<AlphaGroup>()!;
        Assert.Equal((isLocked, isLocked ? 0.6f : 1, !isLocked), (IsShown(card, "_lockRoot"), face.Alpha, IsShown(card, "price")));
    }

    [Fact]
    public void A_paid_level_is_installed_as_it_was_paid_after_a_restart()
    {
        Saved.Add(new ShopSave(Arsenal.id, 3, false));
        Arsenal.ShowNextLevel();
        Assert.Equal((3, 3), (Saved.GetLevel(Arsenal.id), Arsenal.CurrentLevel));
    }

    [Fact]
    public void A_style_is_bought_once_and_free_ones_never()
    {
        var garage = Resources.Asset<ZoneBaseUpgradeData>("GarageZone")!;
        Assert.Equal([true, false, false, false], Enum.GetValues<ZoneStyleCategoryType>().Select(garage.IsUpgradePurchased));
        garage.BuyUpgrade(ZoneStyleCategoryType.Fantasy);
        garage.InstallUpgrade(ZoneStyleCategoryType.Fantasy);
        garage.InstallUpgrade(ZoneStyleCategoryType.Default);
        Assert.Equal([true, false, false, true], Enum.GetValues<ZoneStyleCategoryType>().Select(garage.IsUpgradePurchased));
        Assert.Equal(ZoneStyleCategoryType.Default, garage.GetInstalledUpgrade());
    }

    /// <summary>Its change is still under way when he looks at another one and goes.</summary>
    [Fact]
    public void A_bought_style_stays_whatever_he_looks_at_afterwards()
    {
        var garage = Resources.Prefab("hub/zones/Garage")!.Copy().GetComponentBelow<ZoneBaseUpgradableView>(withHidden: true)!;
        PlayerDataManager.Data.Money = 100_000;
        var styles = UIManager.ShopUpgradeWindow(UpgradeCategoryType.ZoneBase, ShopCategoryType.Arsenal)!.GetComponentBelow<ZoneBaseUpgradeView>(withHidden: true)!;
        Run(5);
        styles.OnZoneCategorySelected(ZoneBaseCategoryType.Garage);
        styles.OnStyleCategorySelected(ZoneStyleCategoryType.Military);
        styles.buyButton.button.Click();
        Run(30);
        styles.OnStyleCategorySelected(ZoneStyleCategoryType.Fantasy);
        Run(5);
        UIManager.CloseWindow(nameof(ShopUpgradeWindow));
        Run(200);
        Assert.Equal((int)ZoneStyleCategoryType.Military, garage.levelViews.FindIndex(static style => style.objs.TrueForAll(static shown => shown.ActiveSelf)));
    }

    [Fact]
    public void A_weapon_of_a_run_tells_how_many_pieces_of_its_skin_come_with_it()
    {
        var window = (ResultWindow)UIManager.ResultWindow()!;
        window.ShowSample();
        Run(30);
        Assert.Equal(["", "+3"], window.rewardItems.OfType<ResultWindowRewardItem>().Take(2).Select(static row => row.value.GameObject.ActiveSelf ? row.value.Content : ""));
    }

    private static bool IsShown(GameObject card, string name) => card.Transform.FindBelow(name)!.GameObject.ActiveSelf;
}
