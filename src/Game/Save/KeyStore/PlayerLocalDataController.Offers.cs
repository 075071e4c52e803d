using Korvath.Storage;

namespace Korvath;

// Offers, sales and purchases.
public partial class PlayerLocalDataController
{
    public readonly StoredBool IsBigSaleStarted = new("BigSaleStarted");

    /// <summary>When the sale began that was started last: each winter has its own.</summary>
    public readonly StoredDateTime BigSaleStart = new("BigSaleStart", default);
    public readonly StoredInt BaseLoadCountOnBigSale = new("BaseLoadCountOnBigSale", 1);
    public readonly StoredBool IsLevelAdOfferShowed = new("LevelAdOfferShowed");
    public readonly StoredInt AdOfferBaseEnterCount = new("AdOfferBaseEnterCount");
    public readonly StoredInt AdStarterPackTriggerBaseEnterCount = new("AdStarterPackOfferBaseEnterCount");
    public readonly StoredInt MedkitOfferWatchCount = new("MedkitOfferWatchCount");
    public readonly StoredInt PortalOfferWatchCount = new("PortalOfferWatchCount");
    public readonly StoredInt GrenadeOfferWatchCount = new("GrenadeOfferWatchCount");
    public readonly StoredInt MoneyOfferWatchCount = new("MoneyOfferWatchCount");
    public readonly StoredBool IsPortalOfferShowed = new("PortalOfferShowed");
    public readonly StoredBool IsPortalOfferCompleted = new("PortalOfferCompleted");
    public readonly StoredBool IsMoneyOfferShowed = new("MoneyOfferShowed");
    public readonly StoredBool IsMoneyOfferShowedEver = new("MoneyOfferShowedEver");
    public readonly StoredBool IsMedkitOfferShowedAgain = new("MedkitOfferShowedAgain");
    public readonly StoredBool IsGrenadeOfferShowedAgain = new("GrenadeOfferShowedAgain");
    public readonly StoredBool IsMoneyOfferShowedAgain = new("MoneyOfferShowedAgain");
    public readonly StoredBool IsStarterPackOfferShowedAgain = new("StarterPackOfferShowedAgain");
    public readonly StoredBool IsWeaponKitOfferShowedAgain = new("WeaponKitOfferShowedAgain");
    public readonly StoredBool IsHotOfferShowedAgain = new("HotOfferShowedAgain");
    public readonly StoredInt StarterPackOfferBaseEnterCount = new("StarterPackOfferBaseEnterCount");
    public readonly StoredBool NeedHotOfferFirstSteps = new("NeedHotOfferFirstSteps");
    public readonly StoredInt HotOfferFirstStepsStepId = new("HotOfferFirstStepsStepId");
    public readonly StoredInt HotOfferMainCycleStepId = new("HotOfferMainCycleStepId");
    public readonly StoredInt ExtraHotOfferTriggerStepId = new("ExtraHotOfferTriggerStepId", 1);
    public readonly StoredInt ExtraHotOfferMainCycleStepId = new("ExtraHotOfferMainCycleStepId", 1);
    /// <summary>The highest open level of the story, for where the levels aren't known.</summary>
    public readonly StoredInt LastLevelsOpen = new("LastLevelsOpen");
    public readonly StoredInt LastHotOfferId = new("LastHotOfferId", -1);
    public readonly StoredBool IsLastHotOfferOnSale = new("IsLastHotOfferOnSale");
    public readonly StoredBool IsWeaponKitOfferStoryMode = new("WeaponKitOfferStoryMode");
    public readonly StoredInt WeaponKitOfferMainCyleStepId = new("WeaponKitOfferMainCyleStepId");
    public readonly StoredInt ShownWeaponKitTurn = new("ShownWeaponKitTurn");
    public readonly StoredBool IsWeaponKitOfferTriggered = new("IsWeaponKitOfferTriggered");
    public readonly StoredInt WeaponKitExtraOfferTriggerStepId = new("WeaponKitExtraOfferTriggerStepId");
    public readonly StoredInt PreviousShowedWeaponKitOfferID = new("PreviousShowedWeaponKitOfferID", -1);
    public readonly StoredBool IsSuperPackOfferShowed = new("IsSuperPackOfferShowed");
    public readonly StoredBool IsSuperPackOfferCompleted = new("IsSuperPackOfferCompleted");
    public readonly StoredBool IsSuperPackOfferPurchased = new("IsSuperPackOfferPurchased");
    public readonly StoredBool IsSuperPackOfferPurchasePending = new("IsSuperPackOfferPurchasePending");

    /// <summary>Each <see cref="OfferPromise"/> whose pack hasn't come yet.</summary>
    public readonly StoredString OfferPromises = new("OfferPromises");

    // Where earlier versions kept a single one.
    public readonly StoredBool IsMegaHotOfferPurchasePending = new("IsMegaHotOfferPurchasePending");
    public readonly StoredBool IsHotOfferPurchasePending = new("RapidSalePurchasePending");
    public readonly StoredInt PromisedProduct = new("PromisedProduct");
    public readonly StoredInt PromisedMoney = new("PromisedMoney");

    /// <summary>When the player last saw the window of an offer.</summary>
    public readonly StoredDateTime LastOfferTime = new("LastOfferTime", default);

    /// <summary>The pack of looks whose sale waits for a free moment, or 0.</summary>
    public readonly StoredInt DueSkinPackSale = new("DueSkinPackSale");

    /// <summary>He knows the pass, and nobody has offered him a level of it yet.</summary>
    public readonly StoredBool IsBattlePassOfferDue = new("BattlePassOfferDue");
    public readonly StoredInt RealPurchaseTotalCount = new("RealPurchaseTotalCount");

    /// <summary>The numbers of the last purchases whose goods the player has.</summary>
    public readonly StoredString GivenPurchases = new("GivenPurchases");
    public readonly StoredInt LastPurchasedMoneyPackId = new("LastPurchasedMoneyPackId");
    public readonly StoredInt MoneySubscriptionMultiplier = new("moneyStatusMultiplier", 1);

    public void ResetBaseLoadCountOnBigSale() => BaseLoadCountOnBigSale.ResetValue();

    public bool IsBigSaleTimer(string timerKey) => GetFlag($"BigSaleTimer_{timerKey}");

    public void SetBigSaleTimer(string timerKey, bool value) => SetFlag($"BigSaleTimer_{timerKey}", value);

    public bool IsStarterPackOfferStageShowed(int stage) => GetFlag($"StarterPackOfferStageShowed{stage}");

    public void SetStarterPackOfferStageShowed(int stage, bool value) => SetFlag($"StarterPackOfferStageShowed{stage}", value);

    public bool IsStarterPackOfferStageCompleted(int stage) => GetFlag($"StarterPackOfferStageCompleted{stage}");

    public void SetStarterPackOfferStageCompleted(int stage, bool value) => SetFlag($"StarterPackOfferStageCompleted{stage}", value);

    public bool IsStarterPackOfferStageChangeAnimationPlayed(int stage) => GetFlag($"StarterPackOfferStageChangeAnimationPlayed{stage}");

    public void SetStarterPackOfferStageChangeAnimationPlayed(int stage, bool value) => SetFlag($"StarterPackOfferStageChangeAnimationPlayed{stage}", value);

    public bool IsWeaponSkinPackOfferStageShowed(int pack, int stage) => GetFlag($"WeaponSkinPack{pack}OfferStageShowed{stage}");

    public void SetWeaponSkinPackOfferStageShowed(int pack, int stage, bool value) => SetFlag($"WeaponSkinPack{pack}OfferStageShowed{stage}", value);

    public bool IsWeaponSkinPackOfferStageCompleted(int pack, int stage) => GetFlag($"WeaponSkinPack{pack}OfferStageCompleted{stage}");

    public void SetWeaponSkinPackOfferStageCompleted(int pack, int stage, bool value) => SetFlag($"WeaponSkinPack{pack}OfferStageCompleted{stage}", value);

    public bool IsWeaponPackTimerEndingNotificationShowed(int set) => GetFlag($"WeaponPackTimerEndingNotificationShowed{set}");

    public void SetWeaponPackTimerEndingNotificationShowed(int set, bool value) => SetFlag($"WeaponPackTimerEndingNotificationShowed{set}", value);

    public bool IsWeaponKitPurchased(int id) => GetFlag($"BuyingSet{id}");

    public void SetWeaponKitPurchased(int id, bool value) => SetFlag($"BuyingSet{id}", value);

    public bool IsCompleteSetPurchased(int id) => GetFlag($"CompleteSet{id}");

    public void SetCompleteSetPurchased(int id, bool value) => SetFlag($"CompleteSet{id}", value);

    public bool IsWeaponSkinPackPurchased(int id) => GetFlag($"WeaponSkinPack{id}");

    public void SetWeaponSkinPackPurchased(int id, bool value) => SetFlag($"WeaponSkinPack{id}", value);

    public bool IsWeaponKitOfferRewardPending(int id) => GetFlag($"WeaponKitRewardPending{id}");

    public void SetWeaponKitOfferRewardPending(int id, bool value) => SetFlag($"WeaponKitRewardPending{id}", value);

    public bool IsCompleteSetOfferRewardPending(int id) => GetFlag($"CompleteSetRewardPending{id}");

    public void SetCompleteSetOfferRewardPending(int id, bool value) => SetFlag($"CompleteSetRewardPending{id}", value);

    public bool IsWeaponSkinPackOfferRewardPending(int id) => GetFlag($"WeaponSkinPackRewardPending{id}");

    public void SetWeaponSkinPackOfferRewardPending(int id, bool value) => SetFlag($"WeaponSkinPackRewardPending{id}", value);

    /// <summary>The caller's own key, such as a product's name with "_firstPurchase".</summary>
    public bool IsItemPurchased(string key) => GetFlag(key);

    public void SetItemPurchased(string key, bool value) => SetFlag(key, value);

    /// <summary>When a timer was started, as a packed date; empty if never.</summary>
    public string GetTimer(string timerKey) => Preferences.GetText(timerKey);

    public void SetTimer(string timerKey, string time) => Preferences.Set(timerKey, time);
}
