using Engine.Content;
using Engine.Interface;
using Engine.Scenes;
using Korvath;
using Tests.Hud;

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

    private static bool IsShown(GameObject card, string name) => card.Transform.FindBelow(name)!.GameObject.ActiveSelf;
}
