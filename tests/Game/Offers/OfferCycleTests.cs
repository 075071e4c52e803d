using Engine.Platform;
using Engine.Scenes;
using Engine.Storage;
using Korvath;
using Services.Events;
using Services.Store;

namespace Tests.Offers;

/// <summary>The offers of the game with their real settings: what comes when, and that what was paid stays.</summary>
public sealed class OfferCycleTests : IDisposable
{
    private readonly Host _host = new(new HostOptions { IsHeadless = true, IsStepped = true, ContentRoots = [GameContent.Folder] });

    public OfferCycleTests() => Start();

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    private static SaveData Data => PlayerDataManager.Data;

    public void Dispose() => _host.Dispose();

    /// <summary>A star marks a kit on sale.</summary>
    [Theory]
    [InlineData(4, 1, "", "Captain")]
    [InlineData(4, 2, "", "")]
    [InlineData(4, 10, "", "Captain Major")]
    [InlineData(4, 10, "Captain", "Major")]
    [InlineData(4, 19, "", "Sergeant* Captain Major")]
    [InlineData(2, 19, "", "Sergeant* Captain")]
    [InlineData(9, 10, "General", "Colonel")]
    [InlineData(4, 1, "Captain", "")]
    public void Kits_suit_the_level(int level, int turn, string bought, string expected)
    {
        Reach(level);
        Store.WeaponKitOfferMainCyleStepId.Value = turn - 1;
        foreach (var kit in bought.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Store.SetWeaponKitPurchased((int)Enum.Parse<WeaponSetType>(kit), true);
        var offer = WeaponKitsOffer.Instance!;
        Assert.Equal(expected, Write(offer.GetActualWeaponKitWrappedList(stepDelta: 1)));
        Assert.Equal(expected.Length > 0, offer.CanActivate());
        if (expected.Length > 0)
            offer.ActivateOffer();
        Assert.Equal(expected, Write(offer.GetActualWeaponKitWrappedList(stepDelta: 0)));
    }

    /// <summary>What the test expects and what the window shows must not part where all kits are on sale.</summary>
    [Fact]
    public void No_turn_of_the_kits_opens_an_empty_window()
    {
        Reach(4);
        var offer = WeaponKitsOffer.Instance!;
        var (shown, onSale) = (0, 0);
        for (var arrival = 0; arrival < 120; arrival++)
        {
            if (!offer.CanActivate())
                continue;
            offer.ActivateOffer();
            var kits = offer.GetActualWeaponKitWrappedList(stepDelta: 0);
            Assert.NotEmpty(kits);
            (shown, onSale) = (shown + 1, onSale + (kits.Count == 5 ? 1 : 0));
            offer.offerTimer!.ClearTimer();
        }
        Assert.Equal((14, 3), (shown, onSale));
    }

    /// <summary>The big sale shows all of them at once, also those that he has.</summary>
    [Fact]
    public void Who_has_all_kits_is_offered_none_in_the_big_sale()
    {
        Reach(4);
        var sale = AppConfigManager.Instance!.GetConfig();
        (sale.needSale, sale.saleStartDate.year, sale.saleEndDate.year) = (true, 2000, 2999);
        var offer = WeaponKitsOffer.Instance!;
        foreach (var kit in offer.offerDataList)
            Store.SetWeaponKitPurchased((int)kit.setType, true);
        BigSaleOffer.Instance!.ActivateOffer();
        Store.BaseLoadCountOnBigSale.Value = 3;
        Assert.Equal((false, false), (offer.IsOfferActive(), offer.CanActivate()));
        Store.SetWeaponKitPurchased((int)WeaponSetType.Major, false);
        Assert.True(offer.CanActivate());
    }

    /// <summary>A higher rank brings the next kit at once, and for its whole time.</summary>
    [Fact]
    public void A_kit_outlasts_the_rest_that_it_cuts_short()
    {
        var offer = WeaponKitsOffer.Instance!;
        Reach(4);
        offer.ActivateOffer();
        offer.OnOfferCompleted();
        Assert.True(offer.IsCulldownActive());
        offer.ActivateOffer();
        Assert.Equal((true, false), (offer.IsTimerActive(), offer.IsCulldownActive()));
    }

    /// <summary>He wins two levels and watches his fifth film.</summary>
    [Fact]
    public void Kits_stay_what_they_were_when_their_offer_began()
    {
        Reach(4);
        Store.WeaponKitOfferMainCyleStepId.Value = 18;
        WeaponKitsOffer.Instance!.ActivateOffer();
        for (var change = 0; change < 3; change++)
        {
            Assert.Equal("Sergeant* Captain Major", Write(WeaponKitsOffer.Instance!.GetActualWeaponKitWrappedList(stepDelta: 0)));
            if (change == 0)
                Reach(6);
            PlayerGroupManager.Instance!.OnAdvertisementWatched();
            Store.WatchAdTotalCount.Value = 5;
            PlayerGroupManager.Instance.UpdatePlayerLoyalityStats();
            if (change == 1)
                Start();
        }
    }

    [Fact]
    public void The_hot_pack_changes_and_every_fourth_time_all_are_hot()
    {
        var offer = HotOffer.Instance!;
        Data.SessionNumber = 3;
        Data.Tutorial.SetTutorial(new TutorialSave(true));
        foreach (var settings in _host.Content.AllAssets<PlayerOfferSettingsData>())
            settings.hotOfferSettings.discountOfferTimerSeconds = 60;
        var packs = new List<string>();
        for (var i = 0; i < 12; i++)
        {
            if (i == 9)
                BuyPack(2);
            Assert.True(offer.CanActivate());
            offer.ActivateOffer();
            Assert.Equal(offer.sale || offer.IsExtraHotOffer(), offer.GetTimerSeconds() <= 60);
            packs.Add(Write(offer));
            PlayerDataManager.SaveAllData();
            Start();
            offer = HotOffer.Instance!;
            Assert.Equal(packs[^1], Write(offer)); // also in another scene, before he has come home
            offer.OnOfferCompleted();
            offer.offerTimer!.ClearCulldown();
        }
        Assert.Equal("1+ 2+ 1* all 2+ 3+ 2* all 1+ 3+ 4+ all", string.Join(' ', packs));
    }

    /// <summary>In all other windows a bonus comes on top of the large number.</summary>
    [Fact]
    public void What_stands_over_the_hot_money_adds_up_to_it()
    {
        var window = UIManager.HotOfferWindow()!;
        foreach (var pack in HotOffer.Instance!.extraOfferInappsList)
        {
            window.Init(pack, isSale: false);
            Assert.Equal(SumOf(window.moneyCountText.Content), SumOf(window.bonusText.Content));
        }
    }

    [Fact]
    public void A_hot_pack_that_arrives_after_its_offer_ends_it_no_second_time()
    {
        var offer = HotOffer.Instance!;
        Data.Tutorial.SetTutorial(new TutorialSave(true));
        offer.ActivateOffer();
        var pack = offer.GetActualMoneyPack()!;
        offer.OnOfferCompleted(); // while the store asks
        var (count, rest) = (Store.ExtraHotOfferTriggerStepId.Value, offer.offerTimer!.culldownSeconds);
        _host.Run(30);
        pack.CompletePurchase(new OfferPromise());
        Assert.Equal(count, Store.ExtraHotOfferTriggerStepId.Value);
        Assert.True(offer.offerTimer!.culldownSeconds < rest - 20);
    }

    [Fact]
    public void A_hot_pack_that_was_bought_is_hot_no_more()
    {
        var offer = HotOffer.Instance!;
        Data.Tutorial.SetTutorial(new TutorialSave(true));
        offer.ActivateOffer();
        Assert.True(offer.IsOfferActive());
        offer.GetActualMoneyPack()!.CompletePurchase(new OfferPromise());
        Assert.False(offer.IsOfferActive());
    }

    [Fact]
    public void A_new_start_gives_the_starter_pack_no_more_time()
    {
        StarterPackOffer.Instance!.ActivateOffer();
        _host.Run(100);
        var left = StarterPackOffer.Instance.offerTimer!.timerSeconds;
        PlayerDataManager.SaveAllData();
        Start();
        Assert.InRange(StarterPackOffer.Instance!.offerTimer!.timerSeconds, left - 5, left);
    }

    /// <summary>What he buys or watches meanwhile brings him into a group with another cycle.</summary>
    [Fact]
    public void A_hot_pack_stays_what_it_was_when_it_began()
    {
        Store.HotOfferMainCycleStepId.Value = 2;
        HotOffer.Instance!.ActivateOffer();
        Assert.Equal("1*", Write(HotOffer.Instance));
        PlayerGroupManager.Instance!.OnRealPurchaseCompleted();
        PlayerGroupManager.Instance.UpdatePlayerLoyalityStats();
        Assert.Equal("1*", Write(HotOffer.Instance));
        Start();
        Assert.Equal("1*", Write(HotOffer.Instance));
    }

    /// <summary>Earlier versions noted the pack alone.</summary>
    [Fact]
    public void A_hot_pack_keeps_its_discount_when_the_game_is_renewed()
    {
        Store.HotOfferMainCycleStepId.Value = 2;
        HotOffer.Instance!.ActivateOffer();
        Preferences.Delete("IsLastHotOfferOnSale");
        Start();
        Assert.Equal("1*", Write(HotOffer.Instance!));
        Store.HotOfferMainCycleStepId.ResetValue(); // he has come into another group
        Start();
        Assert.Equal("1*", Write(HotOffer.Instance!));
    }

    /// <summary>The program ends after the last film, before its window has closed.</summary>
    [Fact]
    public void A_round_of_films_that_is_over_doesnt_come_again()
    {
        var offer = MoneyOffer.Instance!;
        offer.ActivateOffer();
        for (var film = 0; film < offer.offerData.GetMaxViewsCount(); film++)
            offer.ClaimReward();
        Start();
        Assert.Equal((false, false), (MoneyOffer.Instance!.IsOfferActive(), MoneyOffer.Instance.IsEverythingClaimed));
    }

    /// <summary>In the bank they stand in front and among the others, to which the shop of looks leads.</summary>
    [Fact]
    public void Looks_on_sale_have_one_price()
    {
        var sale = WeaponSkinPackOffer.Instance!.saleOffers[0];
        sale.ActivateOffer();
        sale.OpenWindow();
        var bank = (BankWindow)UIManager.BankWindow()!;
        _host.Run(0.5f);
        Assert.Equal([40, 40], bank.currentItems.OfType<BankWeaponSkinPackViewItem>().Where(card => card.currentData == sale.offerData).Select(static card => card.GetDeal().Discount));
    }

    /// <summary>37 finished looks lay in no pack and were no prize, so nobody ever saw them.</summary>
    [Fact]
    public void Each_look_that_money_cannot_buy_is_sold_or_won()
    {
        AbstractOfferData[] sold = [.. WeaponSkinPackOffer.Instance!.offerDataList, .. WeaponKitsOffer.Instance!.offerDataList, .. CompleteSetOffer.Instance!.offerDataList];
        var skins = SkinManager.Instance!;
        var unsold = skins.weaponSkins.SelectMany(static weapon => weapon.skins)
            .Where(skin => skin.exclusive && !sold.Any(pack => pack.HasSkin(skin.weaponItemData.type, skin.ID))).ToHashSet();
        var prize = TournamentManager.TournamentGroupData.tournament.GetReward(0)!.rewards.Single(static reward => reward.IsWeaponSkin());
        foreach (var weapon in skins.weaponSkins)
            Inventory.Instance!.AddItem(weapon.weaponData);
        for (var wins = unsold.Count; wins > 0; wins--)
        {
            var won = prize.Draw();
            RewardCredit.Give(won, 1);
            var skin = skins.GetSkinByWeaponType(won.weaponType, won.skinId)!;
            Assert.True(skin.isCollected && unsold.Remove(skin), $"{skin.weaponItemData.itemName} {skin.name}");
        }
        Assert.Equal((false, 5), (prize.Draw().exclusive, prize.Draw().count)); // who has them all gets pieces of others
    }

    /// <summary>What is offered in front stands among the others, too: the hot money, and the starter set at the stage that its offer has reached.</summary>
    [Fact]
    public void Nobody_pays_more_for_the_same_a_few_cards_further()
    {
        _host.RunUntil(static () => IAPManager.IsSelling, atMost: 10);
        Store.HotOfferMainCycleStepId.Value = 2;
        HotOffer.Instance!.ActivateOffer();
        StarterPackOffer.Instance!.ActivateOffer();
        StarterPackOffer.Instance.ActivateOffer();
        var bank = (BankWindow)UIManager.BankWindow()!;
        _host.Run(0.5f);
        AssertPrices(set: "2.99 P$", money: "5.59 P$");
        HotOffer.Instance.DeactivateOffer(); // before his eyes
        AssertPrices(set: "2.99 P$", money: "6.99 P$");

        void AssertPrices(string set, string money)
        {
            var cards = bank.currentItems.OfType<AbstractBankViewItem>().ToLookup(static card => card.category, static card => card.GetDeal().Price);
            Assert.Equal([set, money], cards[BankItemCategory.Hot]);
            Assert.Equal((set, money), (cards[BankItemCategory.Packs].First(), cards[BankItemCategory.Money].ElementAt(1)));
        }
    }

    /// <summary>The purchase itself keeps offers away for half an hour, and by then he has left and come back.</summary>
    [Fact]
    public void Who_has_bought_a_set_sees_the_sale_of_looks_that_belongs_to_it()
    {
        Data.Tutorial.SetTutorial(new TutorialSave(true));
        for (var start = 0; start < 3; start++, Start())
        {
            if (start == 0)
                WeaponSkinPackOffer.Instance!.ActivateSaleOffer(2);
            Store.LastOfferTime.Value = Device.UtcNow.AddMinutes(start == 0 ? 0 : -31);
            var home = new GameObject("home").Copy().AddComponent<BaseMission>();
            (GameplayManager.Instance!.mission, GameplayManager.Instance.previousMission) = (home, typeof(StoryMission));
            _host.Run(3);
            Assert.Equal(start == 1, UIManager.IsActiveWindow("WeaponSkinPackOfferWindow"));
        }
    }

    /// <summary>Every fourth time all packs are hot at once, and after a hot offer the next larger pack may be mega.</summary>
    [Theory]
    [InlineData(false, "40000 for 6.99 P$, 60000 for 7.49 P$, 160000 for 14.99 P$, 300000 for 17.49 P$, 1040000 for 49.99 P$, 1800000 for 79.99 P$", "money_pack_03 + 40000")]
    [InlineData(true, "30000 for 6.99 P$, 60000 for 9.99 P$, 180000 for 10.49 P$, 300000 for 24.99 P$, 780000 for 49.99 P$, 1800000 for 79.99 P$", "money_pack_03_sale + 60000")]
    public void The_bank_knows_of_all_hot_packs_and_of_the_mega_pack(bool isMega, string expected, string third)
    {
        _host.RunUntil(static () => IAPManager.IsSelling, atMost: 10);
        var asked = "";
        ((PracticeStore)OutsideServices.Store).Cashier = order =>
        {
            asked = $"{order.Product.Id} + {IAPManager.Instance!.PromisedMoney}";
            return Task.FromResult(false);
        };
        Store.LastHotOfferId.Value = 2;
        Store.ExtraHotOfferTriggerStepId.Value = 4;
        AbstractOffer offer = isMega ? MegaHotOffer.Instance! : HotOffer.Instance!;
        offer.ActivateOffer();
        var bank = (BankWindow)UIManager.BankWindow()!;
        _host.Run(0.5f);
        var cards = bank.currentItems.OfType<BankMoneyViewItem>().Where(static card => card.FreePack is null).ToArray();
        Assert.Equal(expected, string.Join(", ", cards.Select(static card =>
            $"{SumOf(card.headerText.Content) + (card.bonusTextRoot.ActiveSelf ? SumOf(card.bonusCountText.Content) : 0)} for {card.GetDeal().Price}")));
        cards[2].Buy();
        Assert.Equal(third, asked);
    }

    /// <summary>The small bank of a run has a free pack, packs of the store, and coins for money.</summary>
    [Fact]
    public void The_bank_speaks_of_play_money_only_where_it_asks_for_it()
    {
        _host.RunUntil(static () => IAPManager.IsSelling, atMost: 10);
        var bank = (MiniBankWindow)UIManager.MiniBankWindow()!;
        _host.Run(0.5f);
        Assert.Equal([false, true, false], new[] { bank.currentItems[0], bank.currentItems[1], bank.currentItems[^1] }.Select(IsTold));

        bool IsTold(AbstractShopViewItem card)
        {
            bank.scrollRectSnap.GoToElement(card.rectTransform, true);
            _host.Run(1);
            return bank.practiceNote.ActiveSelf;
        }
    }

    /// <summary>Who stands before the bank when the offer ends reads what he would pay and get now.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_hot_pack_cools_down_in_the_open_bank(bool isMega)
    {
        _host.RunUntil(static () => IAPManager.IsSelling, atMost: 10);
        Store.LastHotOfferId.Value = 2;
        Store.ExtraHotOfferTriggerStepId.Value = 4;
        AbstractOffer offer = isMega ? MegaHotOffer.Instance! : HotOffer.Instance!;
        var bank = (BankWindow)UIManager.BankWindow()!;
        _host.Run(0.5f);
        var cold = Read();
        UIManager.CloseWindow(bank.windowTag);
        offer.ActivateOffer();
        bank = (BankWindow)UIManager.BankWindow()!;
        _host.Run(0.5f);
        Assert.NotEqual(cold, Read());
        offer.DeactivateOffer();
        _host.Run(0.5f);
        Assert.Equal(cold, Read());

        string Read() => string.Join(", ", bank.currentItems.OfType<BankMoneyViewItem>().Where(static card => card.FreePack is null)
            .Select(static card => card.bonusTextRoot.ActiveSelf ? card.bonusCountText.Content : ""));
    }

    /// <summary>From the next start on the HUD praised it again. The reports still tell which stage has sold it.</summary>
    [Fact]
    public void A_starter_set_that_is_bought_is_offered_no_more()
    {
        var reports = new Reports();
        OutsideServices.FirstTracker = reports;
        var offer = StarterPackOffer.Instance!;
        offer.ActivateOffer();
        Assert.True(offer.IsOfferActive());
        offer.PurchaseSet(offer.GetOfferData()!.id, firstPurchase: true);
        Assert.False(offer.IsOfferActive());
        Assert.Contains("Offer: StarterPack.Stage1.Window.Buy.Success", reports.Names);
    }

    /// <summary>While the old price bursts, the pointer is blocked; a key reaches the button all the same.</summary>
    [Fact]
    public void Nobody_pays_the_price_of_the_stage_before()
    {
        _host.RunUntil(static () => IAPManager.IsSelling, atMost: 10);
        var asked = new List<string>();
        ((PracticeStore)OutsideServices.Store).Cashier = order =>
        {
            asked.Add(order.Product.Id);
            return Task.FromResult(false);
        };
        var offer = StarterPackOffer.Instance!;
        offer.ActivateOffer();
        offer.ActivateOffer();
        offer.OpenWindow();
        for (var second = 0; second < 6; second++)
        {
            _host.Run(1);
            GameObject.FindFirst<StarterPackOfferWindow>()!.buyButton.Click();
        }
        Assert.Equal(["complete_set_starter_sale"], asked.Distinct());
    }

    [Theory]
    [InlineData("kit")]
    [InlineData("looks")]
    [InlineData("super")]
    [InlineData("starter")]
    public void What_was_paid_before_a_crash_is_given_at_the_next_start_and_what_is_lost_later_comes_back(string family)
    {
        AbstractOfferData pack = family switch
        {
            "kit" => WeaponKitsOffer.Instance!.offerDataList[2],
            "looks" => WeaponSkinPackOffer.Instance!.offerDataList[1],
            "super" => SuperPackOffer.Instance!.offerData!,
            _ => StarterPackOffer.Instance!.offerDataList[1],
        };
        Store.SetWeaponKitOfferRewardPending(2, family == "kit");
        Store.SetWeaponSkinPackOfferRewardPending(2, family == "looks");
        Store.IsSuperPackOfferPurchasePending.Value = family == "super";
        Store.SetCompleteSetOfferRewardPending(4, family == "starter");
        Assert.Contains(pack.contents, static item => !item.HasItem());
        Start();
        Assert.All(pack.contents, static item => Assert.True(item.HasItem()));

        var money = Data.Money;
        var lasting = pack.contents.Find(static item => item.IsWeaponSkin() || item.IsWeapon())!;
        if (lasting.IsWeapon())
            Inventory.Instance!.RemoveItem(lasting.FindWeapon()!);
        else
            Data.Skins.SetWeaponSkinCollected(lasting.FindWeapon()!.itemID, lasting.skinId, false);
        Assert.False(lasting.HasItem());
        Start();
        Assert.True(lasting.HasItem());
        Assert.Equal(money, Data.Money);
        if (family == "starter")
            Assert.True(IAPManager.IsOwned(IAPConstantType.CompleteSet_Starter));
    }

    private static int SumOf(string text) => text.Replace(",", "").Split(' ').Sum(static word => int.TryParse(word, out var number) ? number : 0);

    private static string Write(HotOffer offer) => offer.IsExtraHotOffer() ? "all" : $"{offer.GetActualMoneyPack()!.id}{(offer.sale ? "*" : "+")}";

    private static string Write(List<WrappedWeaponKitOfferData> kits) => string.Join(' ', kits.Select(static kit => kit.data.setType + (kit.hasDiscount ? "*" : "")));

    /// <summary>The player comes into another group, whose cycle goes on from what he bought.</summary>
    private static void BuyPack(int id)
    {
        Store.LastPurchasedMoneyPackId.Value = id;
        PlayerGroupManager.Instance!.OnRealPurchaseCompleted();
        PlayerGroupManager.Instance.UpdatePlayerLoyalityStats();
    }

    private static void Reach(int level)
    {
        var levels = LocationManager.Instance!.GetLocationGroupData(LocationGroupType.Classic)!;
        for (var i = 1; i < levels.locationsList.Count; i++)
            (levels.locationsList[i].isOpened, levels.storyWavesOnLevels[i]) = (i <= level, i < level ? 99 : 1);
    }

    private void Start()
    {
        _host.Scenes.Load("WindowStage");
        _host.Run(0.5f);
    }

    private sealed class Reports : IEventTracker
    {
        public List<string> Names { get; } = [];

        public void Report(string name, IReadOnlyDictionary<string, object?>? parameters) => Names.Add(name);
    }
}
