namespace Korvath;

/// <summary>Holds the sets of the bank, and gives what of them is still owed or was lost.</summary>
public class CompleteSetOffer : Component
{
    public List<CompleteSetOfferData> offerDataList = [];

    public static CompleteSetOffer? Instance => SceneInstance<CompleteSetOffer>.Get();

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    public bool HasSet(int id) => Find(id) is not null;

    /// <summary>The caller saves.</summary>
    public void PurchaseSet(int id, bool firstPurchase)
    {
        if (Find(id) is not { } set)
            return;
        set.CompletePurchase(firstPurchase);
        WeaponItemsManager.Instance.OrNone()?.UpdateWeaponsInSlots();
    }

    /// <summary>The set that the bank shows first.</summary>
    public CompleteSetOfferData? GetHotItem() => offerDataList.Count > 0 && IsAllSetsPurchased()
        ? offerDataList[Chance.Range(0, offerDataList.Count)]
        : offerDataList.Find(static set => !set.IsPurchased);

    public bool IsAllSetsPurchased() => offerDataList.TrueForAll(static set => set.IsPurchased);

    public void CheckPendingRewards()
    {
        var owed = offerDataList.FindAll(static set => !set.IsPurchased && Store.IsCompleteSetOfferRewardPending(set.id));
        var lost = offerDataList.FindAll(static set => set.IsPurchased);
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
        yield return Wait.Until(static () => SkinManager.Instance.OrNone()?.isLoaded == true && !RoguelikeManager.IsRoguelikeNow);
        CheckPendingRewards();
    }
}
