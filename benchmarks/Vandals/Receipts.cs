using Engine.Content;
using Engine.Scenes;
using Korvath;
using Piloting;
using Services.Store;

namespace Benchmarks.Vandals;

/// <summary>What he pays for, earns on the pass or gets for a film is what he has read, with empty and with full pockets.</summary>
internal sealed class Receipts
{
    /// <summary>What comes later than so many seconds after its window has waited, and other things may have come with it.</summary>
    private const float Moment = 0.5f;

    private readonly Findings _findings;
    private AbstractDialog? _window;
    private Promise? _promise;
    private float _lastSeen;

    public Receipts(Evening evening, Findings findings)
    {
        _findings = findings;
        evening.Passed += Watch;
    }

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    private void Watch()
    {
        if (!PlayerDataManager.IsInitialize || Inventory.Instance.OrNone() is not { isLoaded: true } || !SkinManager.IsLoaded || LocationManager.Instance.OrNone() is null || PlankManager.Instance.OrNone() is null)
        {
            _promise = null;
            return;
        }
        if (_promise is { } promise && promise.Count() != promise.Counted)
            Judge(promise);
        if (_window.Exists())
            _lastSeen = _findings.Seconds;
        else if (_findings.Seconds - _lastSeen > Moment)
            _promise = null;
        if (AbstractDialog.all.Count == 0 || UIManager.Topmost is not (PracticeStoreWindow or BattlePassRewardWindow or TelevisionWindow) || UIManager.Topmost == _window)
            return;
        (_window, _lastSeen) = (UIManager.Topmost, _findings.Seconds);
        _promise = Read(_window);
    }

    private void Judge(Promise promise)
    {
        _promise = null;
        var (named, gain) = (promise.Named.ToString(), Goods.OfPlayer().Since(promise.Before).ToString());
        _findings.Note($"gets {gain}");
        if (named != gain)
            _findings.Tell($"{promise.Seller} brings something else than it names", $"named {named}\n   brought {gain}");
    }

    private static Promise? Read(AbstractDialog window) => window switch
    {
        PracticeStoreWindow question when ReadQuestion(question) is { } named => new Promise(question.nameText.Content, named, static () => (Store.GivenPurchases.Value ?? "").GetHashCode(StringComparison.Ordinal)),
        BattlePassRewardWindow prizes => new Promise("the pass", ReadPrizes(prizes), static () => PlayerDataManager.Data.BattlePass.FreeClaimedRewards.Count + PlayerDataManager.Data.BattlePass.PremiumClaimedRewards.Count),
        TelevisionWindow when AbstractDialog.all.OfType<AdOfferWindow>().FirstOrDefault() is { } films && ReadNextGift(films) is { } named => new Promise(films.windowTag, named, static () => WatchedFilms),
        _ => null,
    };

    private static int WatchedFilms => AbstractOffer.all.OfType<AbstractAdOffer>().Sum(static offer => offer.WatchedFilms);

    /// <summary>The store names money by its sum, and a pack whose contents are listed by its name.</summary>
    private static Goods? ReadQuestion(PracticeStoreWindow question)
    {
        var named = new Goods();
        if (char.IsAsciiDigit(question.nameText.Content.FirstOrDefault()))
        {
            named.Read(question.nameText.Content);
            return named;
        }
        if (IAPManager.Instance!.catalogue.products.Find(product => PracticeStore.Write(product.Price) == question.priceText.Content && ProductFace.Of(product.id).Name == question.nameText.Content) is not { } product
            || Resources.AllAssets<AbstractOfferData>().FirstOrDefault(pack => pack.IsSoldAs(product.type)) is not { } pack)
            return null;
        foreach (var item in pack.contents)
        {
            var line = OfferInfoLine.Of(item, 0);
            named.Read(line.Text, line.Addition);
        }
        if (pack is CompleteSetOfferData { BonusMoney: > 0 } set)
            named.Read(OfferInfoLine.OfMoney(set.BonusMoney).Text);
        return named;
    }

    private static Goods ReadPrizes(BattlePassRewardWindow window)
    {
        var named = new Goods();
        foreach (var cell in window.rewardDonor)
            named.Read(cell);
        return named;
    }

    private static Goods? ReadNextGift(AdOfferWindow window)
    {
        if (window.progressView.progressItemDonor.FirstOrDefault(static mark => !mark.reachedObject.ActiveSelf) is not { } mark)
            return null;
        var named = new Goods();
        if (mark.iconImage.SpriteName == mark.moneySprite || window is { itemsSprite: "icon_money" })
            named.Read(mark.label.Content);
        else
            named.Read(window.itemsSprite switch { "icon_medkit" => MultiLanguages.MEDKITS, "icon_portal" => MultiLanguages.PORTALS, _ => GrenadeOffer.Instance!.offerData.GetReward(GrenadeOffer.Instance.WatchedFilms + 1)!.FindWeapon()!.itemName }, mark.label.Content);
        return named;
    }

    /// <param name="Seller">Who names it.</param>
    /// <param name="Named">What he reads.</param>
    /// <param name="Count">Changes in the frame in which it comes.</param>
    private sealed record Promise(string Seller, Goods Named, Func<int> Count)
    {
        public Goods Before { get; } = Goods.OfPlayer();

        public int Counted { get; } = Count();
    }
}
