using Engine.Content;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.Economy;

/// <summary>What a player can do in a shop, by what he owns, what he can pay and how large the shop is.</summary>
public sealed class ShopTests : ShopYard
{
    [Theory]
    [InlineData("Pump_Shotgun", 1200, "", "buy 1,200!")]
    [InlineData("Pump_Shotgun", 500, "", "buy 1,200, - 700")]
    [InlineData("Pump_Shotgun", 1000, "sale", "sale 840!")]
    [InlineData("Pump_Shotgun", 800, "sale", "sale 840, - 40")]
    [InlineData("Pump_Shotgun", 1000, "owned", "take!")]
    [InlineData("Pump_Shotgun", 1000, "owned held", "at hand")]
    [InlineData("Lever_Rifle", 100, "", "unlock!")]
    [InlineData("Lever_Rifle", 100, "owned", "take!")]
    [InlineData("Round_Hand_Grenade", 1000, "owned held", "at hand, magazine 60!")]
    [InlineData("Round_Hand_Grenade", 10, "owned held", "at hand, magazine 60")]
    public void The_arsenal_offers(string name, int money, string state, string expected)
    {
        var weapon = (WeaponItemData)Prepare(name, money, state);
        var window = OpenArsenal(weapon);
        Assert.Equal(expected, Offer(window,
            ("buy " + window.weaponPriceText.Content, window.buyWeapon.root, window.buyWeapon.button),
            ("sale " + window.bigSalePriceText.Content, window.bigSaleBuyWeapon.root, window.bigSaleBuyWeapon.button),
            ("take", window.selectWeapon.root, window.selectWeapon.button),
            ("at hand", window.selectedRoot, null),
            ("unlock", window.upgradeShopButton.root, window.upgradeShopButton.button),
            ("magazine " + window.ammoPriceText.Content, window.buyAmmo.root, window.buyAmmo.button)));
    }

    [Theory]
    [InlineData("First_Aid_Kit", 200, "", "buy 150!")]
    [InlineData("First_Aid_Kit", 100, "full", "buy MAX")]
    [InlineData("Wooden_Rotten", 0, "", "in use")]
    [InlineData("Wooden_Strong", 700, "", "buy 800, - 100")]
    [InlineData("Wooden_Strong", 700, "owned", "take!")]
    [InlineData("Wooden_Armored", 9000, "", "unlock!")]
    [InlineData("Health_1", 1500, "", "buy 1,500!")]
    [InlineData("Health_1", 1500, "owned", "bought")]
    public void The_workshop_offers(string name, int money, string state, string expected)
    {
        var window = OpenWorkshop(Prepare(name, money, state));
        Assert.Equal(expected, Offer(window,
            ("buy " + window.itemPriceText.Content, window.buyItem.root, window.buyItem.button),
            ("take", window.selectItem.root, window.selectItem.button),
            ("in use", window.selectedRoot, null),
            ("bought", window.purchasedRoot, null),
            ("unlock", window.upgradeShopButton.root, window.upgradeShopButton.button)));
    }

    /// <summary>Else he pays for a larger workshop, and then has neither the thing nor the money for it.</summary>
    [Theory]
    [InlineData("Health_1", "", false)]
    [InlineData("Health_2", "+20 5,000", true)]
    [InlineData("Wooden_Armored", " 2,500", true)]
    public void What_the_workshop_cannot_sell_yet_tells_its_worth_and_price(string name, string expected, bool isLocked)
    {
        var card = (AbstractWorkshopViewItem)OpenWorkshop(Prepare(name, 100, "")).currentItems.First(card => card.currentItemData == Item(name));
        Assert.Equal((isLocked, expected), (card.prospectRoot.ActiveSelf, isLocked ? $"{card.prospectGainText.Content} {card.prospectPriceText.Content}" : ""));
    }

    [Theory]
    [InlineData(1, 0, 700, "owned", "buy 600!")]
    [InlineData(1, 2, 100, "owned", "buy 200, - 100")]
    [InlineData(1, 3, 700, "owned", "take!")]
    [InlineData(1, 0, 700, "", "")] // no skin for a weapon that he doesn't have
    [InlineData(3, 0, 99000, "owned", "")] // comes whole, and not for money
    [InlineData(0, 0, 700, "owned", "worn")]
    public void The_skin_shop_offers(int skin, int pieces, int money, string state, string expected)
    {
        var weapon = (WeaponItemData)Prepare("Carbine", money, state);
        if (pieces > 0)
            SkinManager.Instance!.AddCollectDetailByItemID(weapon.itemID, skin, pieces);
        PlayerLocalDataController.Instance.SetSkinUnlockAnimationPlayed(weapon.itemID, skin, true);
        PlayerLocalDataController.Instance.SetPrevSkinPartsCount(weapon.itemID, skin, pieces);
        var window = OpenSkins(weapon, skin);
        Assert.Equal(expected, Offer(window,
            ("buy " + window.skinPriceView.priceText.Content, window.buySkin.root, window.buySkin.button),
            ("take", window.selectSkin.root, window.selectSkin.button),
            ("worn", window.selectedRoot, null)));
    }

    /// <summary>The farm's secret has pieces of the first look. Of the second there are none in any level, and no pack holds the third.</summary>
    [Theory]
    [InlineData(1, "Find its parts in secrets and on bosses")]
    [InlineData(2, "Gifts and runs bring its parts")]
    [InlineData(3, "Win it in tournaments and races")]
    public void A_locked_skin_sends_nobody_where_there_is_none(int skin, string expected)
    {
        new GameObject("secrets").Copy().AddComponent<SecretsManager>().secretLootDataList = [Resources.Asset<SecretLootData>("Farm_Secret")!];
        var window = OpenSkins((WeaponItemData)Prepare("Combat_Shotgun", 0, "owned"), skin);
        var card = (SkinShopViewItem)window.currentItems[skin];
        Assert.Equal(expected, (card.requireRoot.ActiveSelf ? card.requireSource : card.partsSource).GetComponent<Text>()!.Content);
    }

    [Fact]
    public void Two_presses_in_one_frame_buy_once()
    {
        var shotgun = (WeaponItemData)Prepare("Pump_Shotgun", 5000, "");
        var arsenal = OpenArsenal(shotgun);
        Assert.Equal("money -1200", GainOf(() => Twice(arsenal.buyWeapon)));
        Assert.Contains(Log.Entries, static entry => entry.Text == "CANT PURCHASE ITEM");
        Run(60);
        Assert.Equal((shotgun, true), (WeaponItemsManager.Instance!.GetCurrentWeaponItem()!.weaponData, arsenal.selectedRoot.ActiveSelf));
        UIManager.CloseWindow("WeaponShopWindow");

        Assert.Equal("money -150, medkits 1", GainOf(() => Twice(OpenWorkshop(Item("First_Aid_Kit")).buyItem)));
        UIManager.CloseWindow("WorkshopWindow");

        var skins = OpenSkins(shotgun, 1);
        Assert.Equal("money -600, pieces 3", GainOf(() => Twice(skins.buySkin)));
    }

    [Fact]
    public void What_makes_the_player_stronger_counts_at_once()
    {
        var window = OpenWorkshop(Prepare("Health_1", 1500, ""));
        window.buyItem.button.Click();
        Assert.Equal((115f, 115f, 0), (Yard.Player.MaxHP, Yard.Player.HP.Health, Saved.Money));
    }

    [Fact]
    public void A_skin_that_is_bought_is_unveiled_and_worn_everywhere()
    {
        var carbine = (WeaponItemData)Prepare("Carbine", 1000, "owned held");
        SkinManager.Instance!.AddCollectDetailByItemID(carbine.itemID, 1, 2);
        var window = OpenSkins(carbine, 1);
        Run(120); // the price of the pieces rolls off
        Assert.Equal("200", window.skinPriceView.priceText.Content);
        window.buySkin.button.Click();
        Run(90);
        Assert.True(UIManager.IsActiveWindow("WeaponSkinUnlockWindow"));
        window.UpdateView(); // doesn't begin it anew
        Run(200);
        Assert.Equal((false, false), (UIManager.IsActiveWindow("WeaponSkinUnlockWindow"), window.blocker.ActiveSelf));

        window.selectSkin.button.Click();
        Run(30);
        Assert.Equal((800, 1, 1.1f), (Saved.Money, Saved.Skins.GetWeaponSkinUsed(carbine.itemID), WeaponItemsManager.Instance!.GetCurrentWeaponItem()!.damageMiltiplicator));
        UIManager.CloseWindow("SkinShopWindow");
        var card = (WeaponShopViewItem)OpenArsenal(carbine).currentItems[0];
        Assert.Equal(("Carbine\n\"Night Watch\"", "weapons/Carbine@1", "154"), (card.nameText.Content, card.icon.atlasImage.SpriteName, card.powerText.Content));
    }

    /// <summary>He moves on to a look with new pieces, and comes back.</summary>
    [Fact]
    public void A_lock_that_opens_does_so_though_the_player_looks_away()
    {
        var carbine = (WeaponItemData)Prepare("Carbine", 1000, "owned held");
        SkinManager.Instance!.AddCollectDetailByItemID(carbine.itemID, 2, 1);
        SkinManager.Instance.AddCollectDetailByItemID(carbine.itemID, 1, 3);
        var window = OpenSkins(carbine, 1);
        foreach (var card in (ReadOnlySpan<int>)[2, 1])
        {
            window.scrollRectSnap.GoToElement(card, forced: true);
            Run(300);
        }
        Assert.True(window.selectSkin.button.IsUsable);
    }

    [Fact]
    public void The_quick_shop_fills_up_what_is_carried()
    {
        Prepare("Round_Hand_Grenade", 1000, "owned held");
        Run(60);
        Yard.Player.OnArmorChanged(50);
        UIManager.FastShopWindow();
        Run(3);
        var rows = FastShopWindow.Instance!.donorViewItem;
        Assert.Equal(["Medkit 1 150", "Armor 50/50 MAX", "Round Hand Grenade 3 60"], rows.Select(static row =>
            $"{row.nameText.Content} {row.countText.Content} {(row.maxTextRoot.ActiveSelf ? "MAX" : row.priceText.Content)}"));
        Twice(rows[2].buyButton);
        Assert.Equal(("4", 940), (rows[2].countText.Content, Saved.Money));
    }

    [Fact]
    public void A_free_pack_is_taken_once_in_an_hour()
    {
        Saved.Money = 0;
        var pack = new InAppMoneyData { isAdvertisementPurchase = true, timerKey = "trial", productIconSpriteName = "packs/heap_1" };
        UIManager.FastShopWindow();
        FastShopWindow.Instance!.moneyInappsDataList = new MoneyInAppsList { inAppsList = [pack] };
        Run(3);
        var take = Assert.Single(FastShopWindow.Instance.donorViewMoney).adButton.button;
        take.Clicked.Raise();
        take.Clicked.Raise();
        Assert.Equal((100, false), (Saved.Money, take.IsUsable));
    }

    [Theory]
    [InlineData("Service_Pistol", 400, 0, 600, 1200)]
    [InlineData("Katana", 21000, 5, 10500, 21000)]
    [InlineData("Rocket_Launcher", 10000, 3, 5000, 10000)]
    [InlineData("Oval_Hand_Grenade", 2500, 1)]
    public void Prices_and_locks_follow_the_power(string name, int price, int level, params int[] skins)
    {
        var weapon = (WeaponItemData)Item(name);
        Assert.Equal((price, level), (weapon.priceItem, weapon.shopLevelLock));
        Assert.Equal(skins, weapon.skins.Where(static skin => skin.price > 0).Select(static skin => skin.price));
    }

    [Fact]
    public void Hours_of_use_go_on_after_a_day() => Assert.Equal("25:00:07", WeaponPropertiesPage.UsageText(25 * 3600 + 7));

    private static void Twice(ButtonItem button)
    {
        button.button.Clicked.Raise();
        button.button.Clicked.Raise();
    }

    /// <summary>The free money lay over its end.</summary>
    [Fact]
    public void Who_lacks_money_can_read_the_discount()
    {
        var window = OpenArsenal((WeaponItemData)Prepare("Pump_Shotgun", 800, "sale"));
        var (ribbon, pack) = (window.bigSaleShield.GetComponent<Image>()!.Rect.GetWorldCorners(), GameObject.FindFirst<SoloInappButton>()!.adButton.button.Rect.GetWorldCorners());
        Assert.True(ribbon[2].X <= pack[0].X);
    }

    /// <summary>The big sale ends while he looks at the weapon, or as he presses the button.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_pays_more_than_the_shop_shows(bool isPressed)
    {
        var window = OpenArsenal((WeaponItemData)Prepare("Pump_Shotgun", 5000, "sale"));
        Assert.True(window.bigSaleBuyWeapon.root.ActiveSelf);
        PlayerLocalDataController.Instance.IsBigSaleStarted.Value = false;
        if (isPressed)
            Assert.Equal("", GainOf(() => window.bigSaleBuyWeapon.button.Click()));
        else
            new GameObject("sale").Copy().AddComponent<BigSaleOffer>().OnOfferCompleted();
        Assert.Equal((false, "1,200"), (window.bigSaleBuyWeapon.root.ActiveSelf, window.weaponPriceText.Content));
        Assert.Equal("money -1200", GainOf(() => window.buyWeapon.button.Click()));
    }

    /// <summary>A player with so much money, and what he has of one thing.</summary>
    private static AbstractItemData Prepare(string name, int money, string state)
    {
        var item = Item(name);
        foreach (var given in (ReadOnlySpan<string>)["Carbine", "Pump_Shotgun", "Round_Hand_Grenade"])
            Inventory.RemoveItem(Item(given));
        Saved.Money = money;
        if (state.Contains("owned"))
            Inventory.AddItem(item);
        if (state.Contains("held"))
            Inventory.UseItemByID(item.itemID);
        if (state.Contains("full"))
            Saved.Items.SetItemsCount(item.itemID, ((MedkitItemData)item).maxCount);
        if (state.Contains("sale"))
            StartSale(item.itemID);
        return item;
    }

    private static void StartSale(int itemID)
    {
        var sale = AppConfigManager.Instance!.GetConfig();
        (sale.needSale, sale.saleStartDate.year, sale.saleEndDate.year) = (true, 2000, 2999);
        sale.arsenalDiscountArray.Add(new DiscountItem { id = itemID, discount = 30 });
        PlayerLocalDataController.Instance.IsBigSaleStarted.Value = true;
    }
}
