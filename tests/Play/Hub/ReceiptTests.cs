using Engine.Content;
using Engine.Interface;
using Engine.Scenes;
using Korvath;
using Piloting;
using Services.Store;

namespace Tests.Hub;

/// <summary>What a window names is what the player has afterwards, with empty and with full pockets.</summary>
public sealed class ReceiptTests : IDisposable
{
    private readonly GameWorld _world = new();
    private readonly List<string> _wrong = [];

    /// <summary>What the thanks for the last purchase have named.</summary>
    private List<string> _thanked = [];

    public ReceiptTests()
    {
        _world.RunUntil(static () => IAPManager.IsSelling && CharacterKeys.AreHeard && SkinManager.IsLoaded, atMost: 8);
        var payday = new DateTime(2100, 1, 1);
        var store = (PracticeStore)OutsideServices.Store;
        store.Clock = () => payday = payday.AddYears(1); // he can pay for each of them
        _ = store.Balance;
    }

    public void Dispose() => _world.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_pack_brings_what_it_names(bool isFull)
    {
        if (isFull)
            Goods.FillPockets();
        BuyPacksOfBank();
        BuyHotPacks();
        foreach (var set in CompleteSetOffer.Instance!.offerDataList.Concat(StarterPackOffer.Instance!.offerDataList).DistinctBy(static set => set.id))
        {
            BuyListed(set.name, () => UIManager.StarterPackOfferWindow()!.Init(set));
            foreach (var stage in StarterPackOffer.Instance.offerDataList)
                PlayerLocalDataController.Instance.SetCompleteSetPurchased(stage.id, false); // each of the three is sold to somebody
        }
        foreach (var kit in WeaponKitsOffer.Instance!.offerDataList)
            BuyListed(kit.name, () => UIManager.WeaponKitsOfferWindow()!.Init([new WrappedWeaponKitOfferData(kit, hasDiscount: false)]));
        foreach (var looks in WeaponSkinPackOffer.Instance!.offerDataList)
            BuyListed(looks.name, () => UIManager.WeaponSkinPackOfferWindow()!.Init(looks));
        BuyListed("super", static () => UIManager.SuperPackOfferWindow()!.Init(SuperPackOffer.Instance!.offerData!));
        Assert.True(_wrong.Count == 0, string.Join('\n', _wrong));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_prize_of_the_pass_is_what_its_cell_names(bool isFull)
    {
        PlayerDataManager.Data.BattlePass.Level = BattlePassManager.Instance!.GetMaxLevel();
        foreach (var level in BattlePassManager.Instance.config.items)
            foreach (var isPremium in (bool[])[false, true])
            {
                if (level.CellOf(isPremium).rewards.Count == 0)
                    continue;
                if (isFull)
                    Goods.FillPockets();
                var window = UIManager.BattlePassRewardWindow(level, isPremium)!;
                _world.Run(0.1f);
                var (named, before) = (new Goods(), Goods.OfPlayer());
                foreach (var cell in window.rewardDonor)
                    named.Read(cell);
                window.claimButton.Click();
                _world.Run(0.1f);
                Judge($"level {level.level} {isPremium}", named, Goods.OfPlayer().Since(before));
            }
        Assert.True(_wrong.Count == 0, string.Join('\n', _wrong));
    }

    /// <summary>Portals and weapons can't come into a run.</summary>
    [Theory, MemberData(nameof(LessonTests.Lessons), MemberType = typeof(LessonTests))]
    public void What_is_bought_on_the_way_to_a_lesson_comes_at_once(Lesson lesson)
    {
        ((PracticeStore)OutsideServices.Store).Cashier = static _ => Task.FromResult(true);
        _world.Game.StartRoutine(lesson.Begin());
        var player = new Newcomer(_world.Device, PilotSkill.Fair) { SkipsFilms = true, Surprise = 5 };
        for (var frame = 0; !Lesson.IsShown(lesson.Seen.Split(' ')[0]); frame++)
        {
            Assert.True(frame < 160 * 60);
            player.Act();
            _world.Host.Frame();
        }
        var before = Goods.OfPlayer();
        foreach (var product in (IAPConstantType[])[IAPConstantType.MoneyPack_01, IAPConstantType.PortalsPack_01, IAPConstantType.WeaponSet_Sergeant])
        {
            IAPManager.Instance!.Buy(product);
            _world.Run(0.2f);
        }
        var gain = Goods.OfPlayer().Since(before).ToString();
        Assert.Equal(RoguelikeManager.IsRoguelikeNow ? "money 30000" : "Compact SMG 1, Pump Shotgun 1, medkits 3, money 32000, portals 5, skin 'Poison' of Compact SMG 1", gain);
    }

    private void BuyPacksOfBank()
    {
        for (var place = 0; ; place++)
        {
            var bank = (BankWindow)UIManager.BankWindow()!;
            _world.Run(0.1f);
            if (place == bank.currentItems.Count)
                break;
            bank.scrollRectSnap.GoToElement(place, forced: true);
            _world.Run(0.1f);
            var named = new Goods();
            switch (bank.currentItems[place])
            {
                case BankMoneyViewItem { FreePack: null } money:
                    named.Read(money.headerText.Content);
                    if (money.bonusTextRoot.ActiveSelf)
                        named.Read(money.bonusCountText.Content);
                    break;
                case BankPortalViewItem { FreePack: null } supplies:
                    named.Read(supplies.smallIconImage.SpriteName == "icon_ticket" ? MultiLanguages.TICKET_WHEEL_ITEM : MultiLanguages.PORTALS, supplies.countText.Content[1..]);
                    break;
                default:
                    continue;
            }
            Compare($"card {place} of the bank", named, bank.buyButton.button.Click);
            bank.Close();
            _world.Run(0.1f);
        }
        UIManager.CloseWindow("BankWindow");
        _world.Run(0.1f);
    }

    private void BuyHotPacks()
    {
        var packs = HotOffer.Instance!.extraOfferInappsList;
        foreach (var pack in packs)
            foreach (var isSale in (bool[])[false, true])
            {
                var hot = UIManager.HotOfferWindow()!;
                hot.Init(pack, isSale);
                Buy($"hot {pack.name} {isSale}", hot, hot.buyButton, hot.moneyCountText);
            }
        foreach (var pack in packs)
        {
            var mega = UIManager.MegaHotOfferWindow()!;
            mega.Init(pack);
            Buy($"mega {pack.name}", mega, mega.buyButton, mega.moneyCountText, mega.moneyBonusCountText);
        }
        for (var place = 0; place < packs.Count; place++)
        {
            var all = UIManager.ExtraHotOfferWindow()!;
            all.Init(packs);
            _world.Run(0.1f);
            var card = all.moneyItems[place];
            Buy($"extra {packs[place].name}", all, card.buyButton, [card.moneyCountText, .. card.moneyBonusRoot.ActiveSelf ? (Text[])[card.moneyBonusText] : []]);
        }
    }

    private void Buy(string seller, AbstractDialog window, Button button, params Text[] texts)
    {
        _world.Run(0.1f);
        var named = new Goods();
        foreach (var text in texts)
            named.Read(text.Content);
        Compare(seller, named, button.Click);
        if (window.Exists())
            window.Close();
        _world.Run(0.1f);
    }

    /// <summary>A press on a cell lists it, also when it has been bought.</summary>
    private void BuyListed(string pack, Action open)
    {
        open();
        _world.Run(8);
        var window = AbstractDialog.all.OfType<AbstractPackOfferWindow>().Single();
        var list = ListContents(window);
        var named = new Goods();
        foreach (var row in list.rows)
            named.Read(row.mainText.Content, row.additionalText.Content);
        var listed = list.rows.Where(static row => row.duplicateMark.GameObject.ActiveSelf).Select(static row => row.additionalText.Content.Split("→ ")[1].Split(' ')[0]);
        var marked = window.offerItemViews.Where(static cell => cell.refundRoot.ActiveSelf).Select(static cell => cell.refundText.Content);
        if (!marked.Order().SequenceEqual(listed.Order()))
            _wrong.Add($"{pack} marks {string.Join(' ', marked)} on its cells and lists {string.Join(' ', listed)}");
        var names = list.rows.Select(static row => row.mainText.Content).Order().ToList();
        list.Close();
        _world.Run(0.1f);
        Compare(pack, named, window.buyButton.Click);
        if (!_thanked.Order().SequenceEqual(names))
            _wrong.Add($"{pack} lists {string.Join(", ", names)}\n    and its thanks show {string.Join(", ", _thanked)}");
        CloseAll();
        open();
        if (ListContents(AbstractDialog.all.OfType<AbstractPackOfferWindow>().Single()).refundRoot.ActiveSelf)
            _wrong.Add($"{pack} is bought and still lists money for what it has brought");
        CloseAll();
    }

    private OfferInfoWindow ListContents(AbstractPackOfferWindow pack)
    {
        _world.Run(0.1f);
        pack.offerItemViews[0].button.Click();
        _world.Run(0.1f);
        return AbstractDialog.all.OfType<OfferInfoWindow>().Single();
    }

    private void CloseAll()
    {
        AbstractDialog.all.ToList().ForEach(static window => window.Close());
        _world.Run(0.1f);
    }

    private void Compare(string seller, Goods named, Action press)
    {
        var before = Goods.OfPlayer();
        press();
        _world.RunUntil(static () => UIManager.IsActiveWindow("PracticeStoreWindow"), atMost: 1);
        _world.Run(0.1f);
        ((PracticeStoreWindow)UIManager.GetActiveWindow("PracticeStoreWindow")!).buyButton.Click();
        _world.Run(1);
        Assert.True(OneButtonDialog.Instance.Exists(), $"{seller} {named}: {string.Join(' ', AbstractDialog.all.Select(static w => w.windowTag))} / {((PracticeStore)OutsideServices.Store).Balance} {OutsideServices.Store.IsAsking}");
        _thanked = AbstractDialog.all.OfType<PurchaseWindow>().SelectMany(static thanks => thanks.cards.Concat(thanks.furtherCards)).Select(static card => card.mainText.Content).ToList();
        OneButtonDialog.Instance!.Close();
        _world.Run(0.1f);
        Judge(seller, named, Goods.OfPlayer().Since(before));
        foreach (var slot in WeaponItemsManager.Instance!.weaponSlots)
            if (Inventory.Instance!.GetCarriedWeapon(slot.shortcutID) is { } carried && WeaponItemsManager.Instance.GetWeaponFromSlot(slot.shortcutID) != carried)
                _wrong.Add($"{seller} leaves the player without his {carried.itemName}");
    }

    private void Judge(string seller, Goods named, Goods gain)
    {
        if (named.ToString() != gain.ToString())
            _wrong.Add($"{seller} names {named}\n    and brings {gain}");
    }
}
