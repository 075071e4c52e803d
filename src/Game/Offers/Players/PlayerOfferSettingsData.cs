namespace Korvath;

/// <summary>When which offer comes to the players of one group. Times are in seconds.</summary>
public class PlayerOfferSettingsData : DataAsset
{
    public PlayerLoyalityType playerType;

    public AdOfferItem portalOfferSettings = new();
    public AdOfferItem medkitOfferSettings = new();
    public AdOfferItem grenadeOfferSettings = new();
    public AdOfferItem moneyOfferSettings = new();

    /// <summary>After so many arrivals a video is offered without any other reason.</summary>
    public int adReserveTriggerBaseEnterCount = 4;

    public HotOfferItem hotOfferSettings = new();

    /// <summary>For players who have bought a pack: the first steps begin so many packs above that one.</summary>
    public int hotOfferStartPackIdDelta;
    public List<HotMoneyOfferCycleItem> hotOfferFirstSteps = [];
    public List<HotMoneyOfferCycleItem> hotOfferMainCycle = [];
    public List<ExtraHotOfferCycleItem> extraHotOfferMainCycle = [];

    public WeaponSetOfferItem weaponSetOfferSettings = new();

    /// <summary>Which kit suits which level.</summary>
    public List<WeaponSetLocationTypeItem> weaponSetActualLocationList = [];
    public List<WeaponSetOfferCycleItem> weaponSetOfferMainCycle = [];

    public StarterPackOfferItem starterPackOfferSettings = new();
    public MegaHotOfferItem megaHotOfferSettings = new();
}
