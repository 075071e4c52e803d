namespace Korvath;

/// <summary>The run through unknown places: its state, and what others ask about it.</summary>
public partial class RoguelikeManager : Singleton<RoguelikeManager>
{
    /// <summary>A weapon that he found has come into the player's hands.</summary>
    public static readonly BindableEvent onSetWeapon = new();

    /// <summary>Asked in this order at each kill; the first that is due gives something.</summary>
    public List<RoguelikeLootData> lootData = [];
    [Optional] public RoguelikeLootData? destructibleLootData;
    [Optional] public RoguelikeBossLootData? bossLootData;

    /// <summary>What glittering units leave in a run, where kills pay no money.</summary>
    [Optional] public RoguelikeLootData? bountyLootData;

    /// <summary>A run is under way.</summary>
    public static bool IsRoguelikeNow { get; private set; }

    /// <summary>The run has left its first place: the next load goes on with it.</summary>
    public static bool IsRoguelikeNextMission { get; private set; }

    /// <summary>The player is on his way to the next place.</summary>
    public static bool IsLoadNextMission { get; private set; }

    /// <summary>The place of the run. Once its fight is won, the one that comes next.</summary>
    public static RoguelikeMissionLocation? Mission { get; private set; }

    /// <summary>The fight is over, and the rings are open. In a camp there was none.</summary>
    public static bool IsPlaceWon => IsRoguelikeNow && Game?.mission.OrNone() is RoguelikeMission { IsWaveEnded: true } and not RoguelikeBaseMission;

    /// <summary>The perks of the run.</summary>
    public static RoguelikeAbilities Abilities { get; private set; } = new();

    /// <summary>What the player carries in a run.</summary>
    public static Items Items { get; private set; } = new();

    /// <summary>The catalogue of perks. The save reads its perks in the main menu too, so no scene holds it.</summary>
    public static RoguelikeBonusData BonusData => Resources.Asset<RoguelikeBonusData>("RoguelikeBonusData") ?? new RoguelikeBonusData();

    public static RoguelikeMissionData RoguelikeMissionData => Resources.Asset<RoguelikeMissionData>("RoguelikeMissionData") ?? new RoguelikeMissionData();
    public static WeaponRoguelikeSetting WeaponRoguelikeSetting => RoguelikeMissionData.weaponRoguelikeSetting ?? new WeaponRoguelikeSetting();
    public static RoguelikeLootData ChestLootData => Resources.Asset<RoguelikeLootData>("ChestLootData") ?? new RoguelikeLootData();
    public static RoguelikeLootData? DestructibleLootData => Instance?.destructibleLootData;

    /// <summary>The place of the run is one to rest.</summary>
    public static bool CurrentLocationIsBase =>
        Mission?.LocationData.location is { } place && place == RoguelikeMissionData.WarpBase?.locationPoolData?.GetFirstLocation()?.location;

    /// <summary>What runs pay, with what the player has bought between them.</summary>
    public static float RewardMultiplier => 1 + Abilities.GetParameter<CashRewardIncreaseGroupPumping>() / 100f;

    /// <summary>A ticket is there to be spent.</summary>
    public static bool IsUnlocked => Saved.RoguelikeData.Tickets > 0;

    /// <summary>Tickets are of use to the player.</summary>
    public static bool IsUnlockedDropTickets =>
        TutorialManager.isMainTutorialCompleted && LocationManager.Instance.OrNone()?.IsStoryModeWaves(LocationGroupType.Classic, 1) != true
        || Saved.Locations.IsLevelOpened(LocationGroupType.Classic, 2) || IsUnlocked || TutorialManager.isRoguelikePart1TutorialCompleted;

    /// <summary>The ring of the hub leads somewhere, and the player knows what it is.</summary>
    public static bool CanActivatePortal =>
        Rules.Waves.Count > 0 && (TutorialManager.IsRoguelikeTutorialCompleted || RoguelikeTutorialZone.Instance is { Triggered: true });

    /// <summary>The player may choose where a run begins.</summary>
    public static bool IsAnyStageActive => Rules.jumpLocations.Exists(IsStageActive);

    /// <summary>Weapons lie ready where the player arrives next.</summary>
    public static bool SpawnWeaponNextLocation
    {
        get => Mission is { SpawnWeaponNextLocation: true };
        set
        {
            if (Mission is { } place)
                place.SpawnWeaponNextLocation = value;
        }
    }

    private static SaveData Saved => PlayerDataManager.Data;
    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;
    private static GameplayManager? Game => GameplayManager.Instance.OrNone();

    /// <summary>Its scene may be fetched: the run is there, or will be soon.</summary>
    public static bool IsLocationCanLoading(string sceneName) =>
        Mission?.LocationData.location?.sceneName == sceneName
        || Chain.Ahead.Any(entry => entry.location is { canLoadScene: false } level && level.sceneName == sceneName);

    /// <summary>A run may begin at this stage by the player's choice. None is open: all runs begin with the first.</summary>
    public static bool IsStageActive(JumpLocation stage) => false;

    /// <summary>Leads the player to the rings again, after something has taken his eyes off them.</summary>
    public static void ShowOpenRings()
    {
        if (IsPlaceWon)
            Game?.ShowIndicatorDoor();
    }

    protected override void AwakeSingleton() => Forget();

    protected override void OnQuit() => KeepWonPlace();

    protected override void OnStarted()
    {
        if (PlayerDataManager.IsInitialize)
            Initialize();
        PlayerDataManager.OnLoaded += Initialize;
        Unit.onKillBooked.Add(OnKillBooked);
    }

    /// <summary>The player leaves for the main menu: the run waits in its stored form.</summary>
    protected override void OnDestroyed()
    {
        PlayerDataManager.OnLoaded -= Initialize;
        Unit.onKillBooked.Remove(OnKillBooked);
        if (Instance is null || Instance == this)
            Forget();
    }

    private static void Forget()
    {
        IsRoguelikeNow = IsRoguelikeNextMission = IsLoadNextMission = false;
        (Mission, Abilities, Items) = (null, new RoguelikeAbilities(), new Items());
        HandsOfHome.Forget();
        Chain.ForgetAhead();
        Chain.StandAt(null);
    }
}
