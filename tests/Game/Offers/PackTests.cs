using Engine.Content;
using Engine.Interface;
using Engine.Scenes;
using Korvath;
using Services.Store;
using Tests.Meta.Rewards;

namespace Tests.Offers;

/// <summary>What a set brings, by what the player has and whether he has just bought it.</summary>
public sealed class PackTests : RewardYard
{
    [Theory]
    [InlineData("Weapon", false, true, "rifle 1")]
    [InlineData("Weapon", true, true, "money 4500")]
    [InlineData("Weapon", true, false, "")]
    [InlineData("Weapon", false, false, "rifle 1")]
    [InlineData("Plank", false, true, "planks 1")]
    [InlineData("Plank", true, true, "money 3000")]
    [InlineData("Plank", true, false, "")]
    [InlineData("Currency", false, false, "money 7")]
    [InlineData("Medkit", false, true, "medkits 7")]
    [InlineData("Portal", false, true, "portals 7")]
    [InlineData("Detail", false, true, "gears 7")]
    public void An_item_gives(string type, bool isOwned, bool isFresh, string expected)
    {
        var item = new OfferItemAsset { type = Enum.Parse<OfferItemType>(type), weaponType = WeaponItemType.Bolt_Rifle, plankType = PlankItemType.Metal, count = 7 };
        WeaponOf(WeaponItemType.Bolt_Rifle).priceItem = 4500;
        PlankManager.Instance!.GetPlankDataByPlankID((int)PlankItemType.Metal)!.priceItem = 3000;
        if (isOwned)
            item.BuyItem();
        var store = Sell(new CompleteSetOfferData { id = 2, contents = [item] });
        Assert.Equal(expected, GainOf(() => store.Deliver("complete_set_master", "1", isFresh)));
        Assert.Equal("", GainOf(() => store.Deliver("complete_set_master", "1", isFresh))); // a purchase that comes again
        Yard.Run(0.2f);
        Assert.Equal(["1", "1"], store.Confirmed);
    }

    [Theory]
    [InlineData(WeaponItemType.Pump_Shotgun, false, WeaponItemType.Bolt_Rifle)]
    [InlineData(WeaponItemType.Combat_Shotgun, false, WeaponItemType.Combat_Shotgun)]
    [InlineData(WeaponItemType.Combat_Shotgun, true, WeaponItemType.Bolt_Rifle)]
    public void A_set_never_puts_a_better_weapon_away(WeaponItemType carried, bool hasLook, WeaponItemType expected)
    {
        var set = new CompleteSetOfferData { id = 2, contents = [new OfferItemAsset { type = OfferItemType.Weapon, weaponType = WeaponItemType.Bolt_Rifle }] };
        if (hasLook)
            set.contents.Add(new OfferItemAsset { type = OfferItemType.WeaponSkin, weaponType = WeaponItemType.Bolt_Rifle, skinId = 3 });
        Inventory.AddItem(WeaponOf(carried));
        RewardItemAsset.ApplyWeapon(WeaponOf(carried));
        set.GiveContents(firstPurchase: true);
        Assert.True(Inventory.IsItemPurchased(WeaponOf(WeaponItemType.Bolt_Rifle)));
        Assert.True(Inventory.IsAtHand(WeaponOf(expected)));
    }

    /// <summary>The main menu asks the record. The places of runs stand open for everybody there, under the same numbers.</summary>
    [Fact]
    public void The_free_pack_of_a_beginner_is_small_in_the_main_menu_too()
    {
        Saved.Locations.SetLevelOpened(LocationGroupType.Roguelike, 14, true);
        Saved.Locations.SetLevelOpened(LocationGroupType.Classic, 1, true);
        Assert.Equal(300, Resources.Asset<InAppMoneyData>("Money_Free")!.GetMoneyForAds());
    }

    [Fact]
    public void A_set_that_is_given_back_brings_what_was_lost_and_lasts()
    {
        var set = new CompleteSetOfferData
        {
            id = 2, hasBonusMoney = true, bonusMoneyCount = 50,
            contents = [new OfferItemAsset { type = OfferItemType.Weapon, weaponType = WeaponItemType.Bolt_Rifle }, new OfferItemAsset { type = OfferItemType.Medkit, count = 2 }],
        };
        var store = Sell(set);
        Assert.Equal("money 50, medkits 2, rifle 1", GainOf(() => store.Deliver("complete_set_master", "1", isFresh: true)));
        Inventory.RemoveItem(WeaponOf(WeaponItemType.Bolt_Rifle));
        Assert.Equal("rifle 1", GainOf(CompleteSetOffer.Instance!.CheckPendingRewards));
        Assert.Equal("", GainOf(() => store.Deliver("complete_set_master_sale", "2", isFresh: true))); // the same set at another price
        Yard.Run(0.2f);
    }

    [Fact]
    public void What_has_no_offer_yet_waits_for_it()
    {
        var store = Sell();
        Assert.Equal("", GainOf(() => store.Deliver("complete_set_master", "1", isFresh: true)));
        CompleteSetOffer.Instance!.offerDataList.Add(new CompleteSetOfferData { id = 2, contents = [new OfferItemAsset { type = OfferItemType.Portal, count = 3 }] });
        Assert.Equal("portals 3", GainOf(CompleteSetOffer.Instance.CheckPendingRewards));
        Assert.Equal("", GainOf(CompleteSetOffer.Instance.CheckPendingRewards));
        Yard.Run(0.2f);
    }

    [Theory]
    [InlineData(4.99, 50, "10.99  P$")]
    [InlineData(449, 50, "899 P$")]
    [InlineData(1234.5, 10, "1379 P$")]
    [InlineData(4.99, 0, "5.99  P$")]
    [InlineData(4.99, 100, "")]
    public void A_discount_tells_the_old_price(double price, int discount, string expected)
    {
        Sell().Price = (decimal)price;
        InternetChecker.internetOn = true;
        Assert.Equal(expected, IAPManager.Instance!.GetOldPrice(IAPConstantType.MoneyPack_01, discount));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_price_is_called_play_money_only_where_it_is(bool isPractice)
    {
        OutsideServices.Store = isPractice ? new PracticeStore([], folder: null, StoreMood.Sells) : new TrialStore();
        Assert.Equal(isPractice, Resources.Prefab("ui/practice_note")!.Copy().IsActive);
    }

    [Fact]
    public void The_store_knows_picture_and_name_of_each_product()
    {
        foreach (var product in Resources.Asset<StoreCatalogue>("StoreCatalogue")!.products)
        {
            var face = ProductFace.Of(product.id);
            Assert.True(Sprite.Find(face.Icon) is not null && face.Name.Length > 0 && face.Name != product.id, product.id);
        }
    }

    private TrialStore Sell(params CompleteSetOfferData[] sets)
    {
        var store = new TrialStore();
        OutsideServices.Store = store;
        new GameObject("offers").Copy().AddComponent<CompleteSetOffer>().offerDataList.AddRange(sets);
        var purchases = new GameObject("purchases").Copy().AddComponent<IAPManager>();
        purchases.catalogue = Resources.Asset<StoreCatalogue>("StoreCatalogue")!;
        Yard.Run(0.1f);
        return store;
    }
}
