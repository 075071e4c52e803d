namespace Korvath;

// Which goods belong to a product. Those of an offer that isn't there wait for it under a flag, which is safe with the purchase's number.
public partial class IAPManager
{
    private const int NoSet = 0;

    /// <summary>The stages of the starter pack: whoever has one has all.</summary>
    private static readonly int[] StarterSets = [1, 4, 5];

    /// <summary>The player has what can be had only once, or will get it as soon as its offer is there.</summary>
    public static bool IsOwned(IAPConstantType type)
    {
        if (type == IAPConstantType.SuperPack)
            return Store.IsSuperPackOfferPurchased.Value || Store.IsSuperPackOfferPurchasePending.Value;
        if (KitOf(type) is { } kit)
            return Store.IsWeaponKitPurchased(kit) || Store.IsWeaponKitOfferRewardPending(kit);
        if (SkinPackOf(type) is { } skins)
            return Store.IsWeaponSkinPackPurchased(skins) || Store.IsWeaponSkinPackOfferRewardPending(skins);
        return SetOf(type) is not NoSet and var set
            && (StarterSets.Contains(set) ? StarterSets : [set]).Any(static set => Store.IsCompleteSetPurchased(set) || Store.IsCompleteSetOfferRewardPending(set));
    }

    private bool Give(IAPConstantType type)
    {
        if (IsOwned(type))
            return false;
        if (KitOf(type) is { } kit)
            return PurchaseWeaponSet(kit);
        if (SkinPackOf(type) is { } skins)
            return PurchaseWeaponSkinPack(skins, isSale: type >= IAPConstantType.WeaponSkinPack_01_Sale);
        if (SetOf(type) is not NoSet and var set)
            return PurchaseCompleteSet(set);
        return type switch
        {
            IAPConstantType.SuperPack => PurchaseSuperPack(),
            IAPConstantType.BattlePass_Level => PurchaseBattlePassLevel(),
            _ => PurchasePack(type),
        };
    }

    private bool PurchaseWeaponSet(int kit)
    {
        var offer = FindOffer(WeaponKitsOffer.Instance);
        offer?.SendBuyAnalytics(isValid: true);
        if (offer is null)
            Store.SetWeaponKitOfferRewardPending(kit, true);
        else
            offer.PurchaseWeaponKit(kit, firstPurchase: true);
        WinContest();
        UniversalEventManager.Instance.OrNone()?.AddEvent("Offer: AllSets.Buy.Success");
        if (offer is not null)
            UniversalEventManager.Instance.OrNone()?.AddEvent($"Offer: {(offer.sale ? "Sale." : "")}{(WeaponSetType)kit}Set.Buy.Success");
        return true;
    }

    private static bool PurchaseSuperPack()
    {
        var offer = FindOffer(SuperPackOffer.Instance);
        offer?.SendBuyAnalytics(isValid: true);
        if (offer is null)
            Store.IsSuperPackOfferPurchasePending.Value = true;
        else
            offer.PurchasePack(firstPurchase: true);
        return true;
    }

    /// <summary>None while it can't give anything.</summary>
    private static T? FindOffer<T>(T? offer) where T : Component => AbstractOffer.CanGiveGoods() ? offer.OrNone() : null;

    private static bool PurchaseWeaponSkinPack(int pack, bool isSale)
    {
        if (FindOffer(WeaponSkinPackOffer.Instance) is { } offer)
            offer.PurchasePack(pack, isSale, firstPurchase: true);
        else
            Store.SetWeaponSkinPackOfferRewardPending(pack, true);
        UniversalEventManager.Instance.OrNone()?.AddEvent($"Bank: skinpack{pack}.buy");
        return true;
    }

    private static bool PurchaseCompleteSet(int set)
    {
        if (StarterSets.Contains(set))
            StarterPackOffer.Instance.OrNone()?.SendBuyAnalytics(isValid: true);
        if (FindOffer(CompleteSetOffer.Instance) is { } offer && offer.HasSet(set))
            offer.PurchaseSet(set, firstPurchase: true);
        else
            Store.SetCompleteSetOfferRewardPending(set, true);
        return true;
    }

    /// <summary>Those that come while no pass is there wait for it.</summary>
    private static bool PurchaseBattlePassLevel()
    {
        if (BattlePassManager.Instance.OrNone() is { } pass)
            pass.PurchaseLevel(isValidPurchase: true);
        else
            Store.PendingBattlePassLevels.Increase();
        return true;
    }

    private bool PurchasePack(IAPConstantType type)
    {
        InAppAbstractData? pack = moneyInappsDataList.inAppsList.Find(pack => pack.IsSoldAs(type));
        if (pack is not null)
            WinContest();
        pack ??= portalInappsDataList.inAppsList.Find(pack => pack.IsSoldAs(type));
        if (pack is null)
            return false;
        var money = PlayerDataManager.Data.Money;
        pack.CompletePurchase(OfferPromise.Take(type));
        Note([OfferInfoLine.Of(pack, PlayerDataManager.Data.Money - money)]);
        return true;
    }

    private void WinContest()
    {
        if (purchaseByUser)
            TournamentManager.WinNextTournaments();
    }

    private static int? KitOf(IAPConstantType type) => type switch
    {
        >= IAPConstantType.WeaponSet_Sergeant and <= IAPConstantType.WeaponSet_General => type - IAPConstantType.WeaponSet_Sergeant,
        >= IAPConstantType.WeaponSet_Sergeant_Sale and <= IAPConstantType.WeaponSet_General_Sale => type - IAPConstantType.WeaponSet_Sergeant_Sale,
        _ => null,
    };

    private static int? SkinPackOf(IAPConstantType type) => type switch
    {
        >= IAPConstantType.WeaponSkinPack_01 and <= IAPConstantType.WeaponSkinPack_03 => type - IAPConstantType.WeaponSkinPack_01 + 1,
        >= IAPConstantType.WeaponSkinPack_01_Sale and <= IAPConstantType.WeaponSkinPack_03_Sale => type - IAPConstantType.WeaponSkinPack_01_Sale + 1,
        _ => null,
    };

    /// <summary>The starter pack's later stages are sets of their own, not the first at a lower price.</summary>
    private static int SetOf(IAPConstantType type) => type switch
    {
        IAPConstantType.CompleteSet_Starter => 1,
        IAPConstantType.CompleteSet_Master or IAPConstantType.CompleteSet_Master_Sale => 2,
        IAPConstantType.CompleteSet_Pro or IAPConstantType.CompleteSet_Pro_Sale => 3,
        IAPConstantType.CompleteSet_Starter_Sale => 4,
        IAPConstantType.CompleteSet_Starter_Mega => 5,
        _ => NoSet,
    };
}
