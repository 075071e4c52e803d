namespace Korvath;

/// <summary>Holds the sets of the bank, and gives what of them is still owed or was lost.</summary>
public class CompleteSetOffer : Component
{
    /// <summary>Buying a set starts the sale of the pack of looks with its number. Sets of higher numbers are later stages of the starter pack and start the first.</summary>
    private const int SkinPacks = 3;

    public List<CompleteSetOfferData> offerDataList = [];

    public static CompleteSetOffer? Instance => SceneInstance<CompleteSetOffer>.Get();

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    private static StarterPackOffer? Starter => StarterPackOffer.Instance.OrNone();

    public bool HasSet(int id) => Find(id) is not null || Starter?.HasSet(id) == true;

    /// <summary>The caller saves.</summary>
    public void PurchaseSet(int id, bool firstPurchase)
    {
        if (Starter?.HasSet(id) == true)
            Starter.PurchaseSet(id, firstPurchase);
        else
            Find(id)?.CompletePurchase(firstPurchase);
        if (firstPurchase && AppConfigManager.Instance.OrNone()?.IsBigSaleNow() != true) // the sale waits until the player is at home and in no tutorial
            WeaponSkinPackOffer.Instance.OrNone()?.ActivateSaleOffer(id > SkinPacks ? 1 : id);
    }

    /// <summary>All sets. That for beginners is at the stage which its offer has reached.</summary>
    public IEnumerable<CompleteSetOfferData> GetSetsForSale() =>
        offerDataList.Select(static set => Starter is { } offer && offer.HasSet(set.id) && offer.IsOfferActive() ? offer.GetOfferData() ?? set : set);

    /// <summary>The set that the bank shows first.</summary>
    public CompleteSetOfferData? GetHotItem() => offerDataList.Count > 0 && IsAllSetsPurchased()
        ? offerDataList[Chance.Range(0, offerDataList.Count)]
        : Starter?.IsOfferActive() == true ? Starter.GetOfferData()
        : offerDataList.Find(static set => !set.IsPurchased);

    public bool IsAllSetsPurchased() => offerDataList.TrueForAll(static set => set.IsPurchased);

    public void CheckPendingRewards()
    {
        var sets = offerDataList.Concat(Starter?.offerDataList ?? []).DistinctBy(static set => set.id).ToList();
        var owed = sets.FindAll(static set => !set.IsPurchased && Store.IsCompleteSetOfferRewardPending(set.id));
        var lost = sets.FindAll(static set => set.IsPurchased);
        foreach (var set in lost)
            PurchaseSet(set.id, firstPurchase: false);
        foreach (var set in owed)
        {
            PurchaseSet(set.id, firstPurchase: true);
            Store.SetCompleteSetOfferRewardPending(set.id, false);
        }
        if (owed.Count + lost.Count > 0)
            _ = IAPManager.Keep();
    }

    protected override void OnStarted() => StartRoutine(CheckWhenReady());

    private CompleteSetOfferData? Find(int id) => offerDataList.Find(set => set.id == id);

    private IEnumerator<Wait> CheckWhenReady()
    {
        yield return Wait.Until(AbstractOffer.CanGiveGoods);
        CheckPendingRewards();
    }
}
