using System.Globalization;

namespace Korvath;

/// <summary>The player's whole progress. Field names and their order are the stored format.
/// Each setter also queues its change for the cloud copy.</summary>
[Record]
public partial class SaveData
{
    private AuthorizationAccount account = new();
    private EventValueInt health = new(100);
    private EventValueInt armor = new(0);
    private EventValueInt money = new(500);
    private EventValueInt details = new(0);
    private EventValueInt portals = new(0);
    private Records.Items items = new();
    private ProgressCar progressCar = ProgressCar.OfNewPlayer();
    private ProgressGun progressGun = new();
    private DailySave daily = new();
    private int rouletteCount;
    private Locations locations = new();
    private Skins skins = new();
    private AbilityWeapons abilityWeapons = new();
    private StatisticWeapons statisticWeapons = new();
    private Shops shops = Shops.OfNewPlayer();
    private BaseParts baseParts = BaseParts.OfNewPlayer();
    private TutorialSave tutorial = new();
    private RoguelikeData roguelikeData = new();
    private PlayerLoyalityType playerType;
    private int globalDailyRewardDate;
    private int currentDailyRewardDate;
    private string lastDailyReward = "";
    private string date = AppUtilities.ConvertDateToString(SaveDate.Never);
    private ClaimedLuckyWheelRewards claimedLuckyWheelRewards = new();
    private int sessionNumber;
    private CohortDays cohortDays = new();
    private BattlePassSave battlePass = new();

    [RunTime] public readonly UploadQueue UploadDatas = new();

    public AuthorizationAccount Account => account;
    public EventValueInt HealthValue => health;
    public EventValueInt ArmorValue => armor;
    public EventValueInt MoneyValue => money;
    public EventValueInt DetailsValue => details;
    public EventValueInt PortalsValue => portals;
    public Records.Items Items => items;
    public ProgressCar ProgressCar => progressCar;
    public ProgressGun ProgressGun => progressGun;
    public DailySave Daily => daily;
    public Locations Locations => locations;
    public Skins Skins => skins;
    public AbilityWeapons AbilityWeapons => abilityWeapons;
    public StatisticWeapons StatisticWeapons => statisticWeapons;
    public Shops Shops => shops;
    public BaseParts BaseParts => baseParts;
    public TutorialSave Tutorial => tutorial;
    public RoguelikeData RoguelikeData => roguelikeData;
    public ClaimedLuckyWheelRewards ClaimedLuckyWheelRewards => claimedLuckyWheelRewards;
    public CohortDays CohortDays => cohortDays;
    public BattlePassSave BattlePass => battlePass;
    public string Date => date;

    public int Health { get => health.Value; set => Change(health, value, "health/_value"); }
    public int Armor { get => armor.Value; set => Change(armor, value, "armor/_value"); }
    public int Money { get => money.Value; set => ChangeBalance(RunBalances.Money, money, value, "money/_value", alwaysUpload: true); }
    public int Details { get => details.Value; set => Change(details, value, "details/_value"); }
    public int Portals { get => portals.Value; set => ChangeBalance(RunBalances.Portals, portals, value, "portals/_value"); }

    /// <summary>Spins of the lucky wheel; the first one has number 1.</summary>
    public int RouletteCount { get => Math.Max(1, rouletteCount); set => Change(ref rouletteCount, value, "rouletteCount"); }

    public int GlobalDailyRewardDate { get => globalDailyRewardDate; set => Change(ref globalDailyRewardDate, value, "globalDailyRewardDate"); }
    public int CurrentDailyRewardDate { get => currentDailyRewardDate; set => Change(ref currentDailyRewardDate, value, "currentDailyRewardDate"); }
    public int SessionNumber { get => sessionNumber; set => Change(ref sessionNumber, value, "sessionNumber"); }

    public PlayerLoyalityType PlayerType { get => playerType; set => Change(ref playerType, value, "playerType"); }

    /// <summary>During a run only what can't be lost reaches the cloud copy.</summary>
    public bool IsCanSaveData => !RoguelikeManager.IsRoguelikeNow;

    /// <summary>The cloud copy may lack something that no single change brings: the whole record has to follow.
    /// True for every record that comes into use, since nobody knows what was lost before.</summary>
    [RunTime] internal bool isCloudIncomplete = true;

    /// <summary>It came from the cloud with values that aren't those that were sent there.</summary>
    [RunTime] internal bool isDamaged;

    internal void MarkCloudIncomplete() => isCloudIncomplete = true;

    /// <summary>There is something to save.</summary>
    internal bool HasChanges => UploadDatas.Count > 0 || isCloudIncomplete;

    public void SetAccount(AuthorizationAccount account) => this.account = account;

    public void AddUploadData(string path, string data, bool alwaysUpload = false)
    {
        if (alwaysUpload || IsCanSaveData)
            UploadDatas.Add(path, data);
        else
            MarkCloudIncomplete();
    }

    /// <summary>Writes a counter of any part of the record and queues the change; an equal value changes nothing.</summary>
    internal void Change(EventValueInt counter, int value, string path, bool alwaysUpload = false)
    {
        if (counter.Value == value)
            return;
        counter.Value = value;
        AddUploadData(path, counter.StoredText, alwaysUpload);
    }

    /// <summary>As above for what a run notes beside the record.</summary>
    internal void ChangeBalance(string balance, EventValueInt counter, int value, string path, bool alwaysUpload = false)
    {
        if (ReferenceEquals(this, PlayerDataManager.Data))
            RunBalances.Add(balance, value - counter.Value);
        Change(counter, value, path, alwaysUpload);
    }

    /// <summary>As above for a whole number or an enumeration.</summary>
    internal void Change<T>(ref T field, T value, string path, bool alwaysUpload = false) where T : struct, IFormattable
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        AddUploadData(path, value.ToString("D", CultureInfo.InvariantCulture), alwaysUpload);
    }
}
