using Services.Store;

namespace Korvath;

// From paid to owned. The store forgets a purchase only when its goods are on the disk, together with its number:
// one that comes again after that is known, and only confirmed.
public partial class IAPManager
{
    private const int RememberedPurchases = 32;

    /// <summary>What the purchase brings that is being given.</summary>
    private List<OfferInfoLine> _goods = [];

    /// <summary>The goods can be given now. During a run only money can: the run keeps balances, but the player's record isn't written. The same holds while weapons are lent,
    /// which lie where a bought one would go. Early tutorials must be over; later ones may last long, so they don't delay what was paid.</summary>
    private static bool CanGive(IAPConstantType type) => PlayerDataManager.IsInitialize && !PlayerDataManager.IsChoosing && !RunBalances.AreWaiting
        && TutorialManager.isPrologueTutorialCompleted && TutorialManager.isMainTutorialCompleted && TutorialManager.Instance.OrNone()?.IsFirstMinutesNow != true
        && !LocationLoadManager.IsLoading && (!RoguelikeManager.IsRoguelikeNow && !Inventory.AreWeaponsLent || type >= IAPConstantType.MoneyPack_01 && type <= IAPConstantType.MoneyPack_06_Sale);

    /// <summary>All that has changed in this frame reaches the disk together; true once it is there.</summary>
    public static Task<bool> Keep()
    {
        if (RoguelikeManager.IsRoguelikeNow)
            RoguelikeManager.SaveProgress();
        return PlayerDataManager.SaveAtOnce();
    }

    private async void OnDelivered(Purchase purchase)
    {
        if (catalogue.Find(purchase.Product) is not { } product)
        {
            Log.Warning($"Nobody knows the product '{purchase.Product}', which is paid. It waits for a version of the game that does.");
            return;
        }
        var isGiven = false;
        List<OfferInfoLine> goods = [];
        if (!IsKnown(purchase))
        {
            if (!CanGive(product.type))
                await Wait.Until(() => CanGive(product.type));
            if (!IsKnown(purchase)) // it may have come twice meanwhile
            {
                _goods = goods;
                isGiven = Give(product, purchase.IsFresh);
                Remember(purchase);
            }
        }
        if (!await Keep())
            return;
        OutsideServices.Store.Confirm(purchase.Number);
        if (isGiven && purchase.IsFresh && this.Exists()) // the program may have ended with this write
            Thank(product.type, goods);
    }

    /// <summary>What the player has just bought has brought this, and its thanks will show it.</summary>
    public void Note(IEnumerable<OfferInfoLine> goods)
    {
        if (purchaseByUser)
            _goods.AddRange(goods);
    }

    private static void Thank(IAPConstantType type, List<OfferInfoLine> goods)
    {
        MainSoundManager.Instance.OrNone()?.PlayUISound(type switch
        {
            >= IAPConstantType.MoneyPack_05 and <= IAPConstantType.MoneyPack_06 or >= IAPConstantType.MoneyPack_05_Sale and <= IAPConstantType.MoneyPack_06_Sale => SoundKeys.BANK_COINS_LARGE,
            >= IAPConstantType.MoneyPack_03 and <= IAPConstantType.MoneyPack_04 or >= IAPConstantType.MoneyPack_03_Sale and <= IAPConstantType.MoneyPack_04_Sale => SoundKeys.BANK_COINS_MIDDLE,
            >= IAPConstantType.MoneyPack_01 and <= IAPConstantType.TicketsPack_01 => SoundKeys.BANK_COINS_SMALL,
            _ => SoundKeys.BANK_SET,
        });
        GameGUIManager.Instance.OrNone()?.UpdateShops();
        if (goods.Count > 0)
            UIManager.PurchaseWindow(goods);
        else
            UIManager.OneButtonDialog(Localization.Capitals(MultiLanguages.PURCHASE_COMPLETED), MultiLanguages.PURCHASE_THANKS, MultiLanguages.OK, singleWindow: true);
    }

    private static bool IsKnown(Purchase purchase) => GivenPurchases().Contains(purchase.Number);

    private static void Remember(Purchase purchase) =>
        Store.GivenPurchases.Value = string.Join(' ', GivenPurchases().Append(purchase.Number).TakeLast(RememberedPurchases));

    private static string[] GivenPurchases() => (Store.GivenPurchases.Value ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>False if it brought nothing.</summary>
    private bool Give(StoreCatalogue.StoreItem product, bool isFresh)
    {
        purchaseByUser = isFresh;
        var money = PlayerDataManager.Data.Money;
        try
        {
            if (!Give(product.type))
            {
                Log.Warning($"'{product.name}' was paid, but there is nothing to give for it.");
                return false;
            }
            CloudCopy.PaidMoney.Value += PlayerDataManager.Data.Money - money;
            PlayerGroupManager.Instance.OrNone()?.OnRealPurchaseCompleted();
            Store.LastOfferTime.Value = Device.UtcNow; // who has just paid is left in peace
            if (isFresh)
                Report(product);
            return true;
        }
        finally
        {
            purchaseByUser = false;
        }
    }

    private void Report(StoreCatalogue.StoreItem product)
    {
        if (UniversalEventManager.Instance is not { } events)
            return;
        events.AddEvent($"IAPManager: Successful Buy {product.name}");
        events.LogCloudEvent("IAPManager_Successful_Buy", "Product", product.name);
        if (GameplayManager.Instance.OrNone()?.mission.OrNone() is RoguelikeBaseMission)
            events.AddEvent($"RogueLike: MiniBase.Bank.MoneyPack{product.name}.Success");
        if (purchaseSourceType != PurchaseSourceType.Bank)
            return;
        ResetPurchaseSource();
        events.AddEvent("bank_bought", new Dictionary<string, object?> { [$"bundle_id: {product.id}"] = $"last_level: {ShopReports.LastCompletedLevel}" });
    }
}
