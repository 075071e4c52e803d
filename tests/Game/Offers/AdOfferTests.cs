using Engine.Content;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Korvath.Storage;

namespace Tests.Offers;

/// <summary>What is given for films, in the hub.</summary>
public sealed class AdOfferTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("videos").FullName;
    private GameWorld? _world;

    private static SaveData Saved => PlayerDataManager.Data;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    private static AdOfferWindow? Window => GameObject.FindFirst<AdOfferWindow>();

    public void Dispose()
    {
        _world?.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>The road of a player: the offer comes by itself after the first level, goes on after a restart, and ends with its last gift.</summary>
    [Fact]
    public void Three_films_bring_three_gifts()
    {
        Start();
        Saved.Locations.SetStoryWavesOnLevels(LocationGroupType.Classic, 1, 7);
        foreach (var packs in (AbstractOffersManager[])[PaidOffersManager.Instance!, SpecialOffersManager.Instance!])
            packs.offers.Clear(); // they would come first
        _world!.EnterLevel();
        _world.GoHome();
        _world.RunUntil(() => Window is not null, atMost: 10);
        var money = Saved.Money;
        Watch();
        Assert.Equal((money + 150, 1), (Saved.Money, Store.MoneyOfferWatchCount.Value));
        Assert.Equal("button", GameObject.FindFirst<RemoteConfigButtonItem>()!.buttonIcon!.atlasImage.SpriteName);
        Watch();
        Assert.Equal((money + 375, 2), (Saved.Money, Store.MoneyOfferWatchCount.Value));

        Start();
        _world.Run(4);
        Assert.True(MoneyOffer.Instance!.offerButtonView!.isShowingNow);
        MoneyOffer.Instance.offerButtons[0].Click();
        MoneyOffer.Instance.offerButtons[0].Click(); // both in a long frame
        _world.Run(0.2f);
        Assert.Single(AbstractDialog.all);
        Assert.Equal([true, true, false], Window!.progressView.progressItemDonor.Select(static mark => mark.reachedObject.ActiveSelf));
        Watch();
        Assert.Equal((money + 750, 3), (Saved.Money, Store.MoneyOfferWatchCount.Value));
        _world.Run(6);
        Assert.Equal((null, false, 0), (Window, MoneyOffer.Instance.IsOfferActive(), Store.MoneyOfferWatchCount.Value));
        Assert.True(MoneyOffer.Instance.offerTimer!.culldownSeconds > 79000);
    }

    /// <summary>The border of each reason. Before the first offer of money no other kind comes.</summary>
    [Fact]
    public void An_offer_comes_for_a_reason()
    {
        Start();
        var player = _world!.Player;
        Assert.Equal("", Due());
        Store.AdOfferBaseEnterCount.Value = 8;
        Assert.Equal("", Due());
        Saved.Locations.SetStoryWavesOnLevels(LocationGroupType.Classic, 1, 6);
        LocationManager.Instance!.InitWavesData();
        Assert.Equal("money 0", Due());
        Store.IsMoneyOfferShowedEver.Value = true;
        Assert.Equal("money 3, medkit 3, grenade 1, portal 3", Due());
        Store.AdOfferBaseEnterCount.Value = 7;
        Assert.Equal("grenade 1", Due());

        var grenade = Resources.Asset<WeaponItemData>("Round_Hand_Grenade")!;
        Inventory.Instance!.AddItem(grenade);
        Inventory.Instance.SetItemToShortcut(grenade.availableShortcut, grenade.itemID, purchased: true);
        WeaponItemsManager.Instance!.UpdateWeaponsInSlots();
        Inventory.Instance.AddItemCount(grenade.itemID, 1 - GrenadeOffer.Instance!.Owned);
        Assert.Equal("grenade 1", Due());
        Inventory.Instance.AddItemCount(grenade.itemID, 1);
        Assert.Equal("", Due());

        player.usedMedkitLastGame = true;
        Saved.Items.SetItemsCount(MedkitItemData.FirstAidKit, 10);
        Assert.Equal("", Due());
        Saved.Items.SetItemsCount(MedkitItemData.FirstAidKit, 9);
        Assert.Equal("medkit 2", Due());
        player.isDeadLastGame = true;
        _world.Game.finishedLevel = false;
        Assert.Equal("medkit 1, portal 2", Due());
        _world.Game.savedLevelResult = true;
        Saved.Portals = 1;
        Assert.Equal("medkit 1", Due());
        Saved.Portals = 0;
        Assert.Equal("medkit 1, portal 1", Due());
        player.isDeadLastGame = player.usedMedkitLastGame = false;

        Saved.Money = 2100;
        WeaponShopWindow.onWindowOpened.Raise();
        Saved.Money = 2000;
        Assert.Equal("", Due());
        Saved.Money = 1999;
        Assert.Equal("money 1", Due());
    }

    /// <summary>He carries five at most, and four when the offer begins.</summary>
    [Fact]
    public void A_gift_that_he_cant_carry_is_money_and_looks_like_it()
    {
        Start();
        var grenade = Resources.Asset<WeaponItemData>("Round_Hand_Grenade")!;
        Inventory.Instance!.AddItem(grenade);
        RewardItemAsset.ApplyWeapon(grenade);
        _world!.Run(0.1f);
        Inventory.Instance.AddItemCount(grenade.itemID, 4 - GrenadeOffer.Instance!.Owned);
        GrenadeOffer.Instance.ActivateOffer();
        GrenadeOffer.Instance.OpenWindow();
        _world.Run(0.5f);
        var money = Saved.Money;
        Assert.Equal(("1", "+1 +60 +120"), (Window!.offerItemsCountText.Content, Gifts()));
        Watch();
        _world.Run(1);
        Assert.Equal(("+1 +60 +120", 5, money), (Gifts(), GrenadeOffer.Instance.Owned, Saved.Money));
        Watch();
        Assert.Equal((5, money + 60), (GrenadeOffer.Instance.Owned, Saved.Money));

        static string Gifts() => string.Join(' ', Window!.progressView.progressItemDonor.Select(static mark => mark.label.Content));
    }

    /// <summary>Who has died early is helped early. The film comes when the window is gone, and the level is open before anybody presses anything.</summary>
    [Fact]
    public void A_film_opens_the_second_level_once()
    {
        Start();
        var offer = LevelOffer.Instance!;
        foreach (var (wave, diedIn, isDue) in ((int, int, bool)[])[(5, 0, false), (4, 5, false), (4, 4, true), (5, 3, false), (6, 7, true)])
        {
            (_world!.Game.currentGlobalWave, Store.LastWavePlayerDead.Value) = (wave, diedIn);
            Assert.Equal(isDue, offer.CanActivate());
        }
        offer.OpenWindow();
        _world!.Run(0.2f);
        Press();
        Assert.False(UIManager.IsActiveWindow("LevelOfferWindow"));
        _world.Run(8.5f);
        Assert.True(Saved.Locations.IsLevelOpened(LocationGroupType.Classic, 2));
        Assert.Equal((true, false), (UIManager.IsActiveWindow("LevelMapWindow"), offer.CanActivate()));
        _world.Run(1);
        Assert.Equal(2, LevelMapWindow.Instance!.currentItems.Single(static card => card._selected).locationContainer.serialNumber);
    }

    /// <summary>What is over when he comes back doesn't greet him for a second, evening after evening.</summary>
    [Theory]
    [InlineData(20, true)]
    [InlineData(26, false)]
    public void A_packs_button_ends_with_its_time(int hours, bool expected)
    {
        Start();
        StarterPackOffer.Instance!.ActivateOffer();
        Store.SetTimer("StarterPackTimer", PackedDate.Write(Device.UtcNow.AddHours(-hours)));
        for (var evening = 0; evening < 2; evening++)
        {
            _world!.Dispose();
            _world = new GameWorld(_folder);
            var wasShown = false;
            for (var i = 0; i < 30; i++)
            {
                _world.Run(0.1f);
                wasShown |= StarterPackOffer.Instance!.offerButtonView!.isShowingNow;
            }
            Assert.Equal(expected, wasShown);
        }
    }

    /// <summary>What he found in the secret room was written over them.</summary>
    [Fact]
    public void Gains_are_told_below_the_offers()
    {
        Start();
        MoneyOffer.Instance!.ActivateOffer();
        HudMessages.ShowMoneyNotification(50);
        _world!.Run(1);
        var gain = MessageViewManager.Instance!.notifications.First(static view => view.type == GameMessageType.CollectMoney);
        Assert.True(gain.message.Rect.GetWorldCorners()[2].Y <= MoneyOffer.Instance.offerButtonView!.timerText.Rect.GetWorldCorners()[0].Y);
    }

    private static string Due()
    {
        (string Name, AbstractOffer Offer)[] offers = [("money", MoneyOffer.Instance!), ("medkit", MedkitOffer.Instance!), ("grenade", GrenadeOffer.Instance!), ("portal", PortalOffer.Instance!)];
        return string.Join(", ", offers.Where(static item => item.Offer.CanActivate()).Select(static item => $"{item.Name} {item.Offer.showTriggerId}"));
    }

    private void Watch()
    {
        _world!.RunUntil(static () => UniversalAdManager.Instance!.isRewardedVideoReady && OfferTimer.SecondsLeft(AbstractAdOffer.DelayKey, AbstractAdOffer.DelaySeconds) < 1, atMost: 12);
        _world.Run(0.1f);
        Press();
        _world.Run(8.5f);
    }

    private void Press()
    {
        GameObject.FindFirst<RemoteConfigButtonItem>()!.button.Click();
        _world!.Run(0.1f);
    }

    private void Start()
    {
        _world?.Dispose();
        _world = new GameWorld(_folder);
        Store.IsPersonalDataUsageDialogShowed.Value = true;
        Saved.SetLastDailyReward(Device.UtcNow);
        _world.RunUntil(static () => UniversalAdManager.Instance!.isInitialized, atMost: 5);
    }
}
