namespace Korvath;

/// <summary>Leads the game scene: it begins play, gives each loaded level its mission and brings the player home.</summary>
public partial class GameplayManager : Component
{
    /// <summary>What the running wave makes of the units' damage, health and money.</summary>
    public static float damageMultiplier = 1;

    public static float healthMultiplier = 1;
    public static float moneyMultiplier = 1;

    /// <summary>In a pause an hour counts as a thirtieth of a second. At a thousandth, enemies would kill the player in one night.</summary>
    private const float PausedScale = 0.00001f;

    private static readonly AbstractAbilities NoAbilities = new();
    private static readonly GameSettingsData NoSettings = new();

    /// <summary>A wave has begun, or the gate has opened after one.</summary>
    [RunTime] public BindableEvent<bool> OnWaveStateChanged = new();

    /// <summary>The player has come home.</summary>
    [RunTime] public BindableEvent OnPlayerBaseEntered = new();

    /// <summary>The player has entered a level.</summary>
    [RunTime] public BindableEvent OnPlayerLocationEntered = new();
    [RunTime] public BindableEvent OnWaveStarted = new();

    /// <summary>True for a won wave, false for the player's death.</summary>
    [RunTime] public BindableEvent<bool> OnWaveFinished = new();

    /// <summary>The level in which the player is: -1 the prologue, 0 the hub.</summary>
    [RunTime] public int currentLevelSerialNumber;

    /// <summary>The wave that comes next, counted over all levels.</summary>
    [RunTime] public int currentGlobalWave;
    [RunTime] public AbstractMission? mission;

    /// <summary>The class of the last mission that was finished.</summary>
    [RunTime] public Type? previousMission;

    /// <summary>Where the player was sent last.</summary>
    [RunTime] public Transform? currentPosition;
    [RunTime] public int killCount;
    [RunTime] public int playerScore;
    [RunTime] public int currentWaveKilledZombie;

    private readonly MainAbilities abilities = new();
    private GameObject? _player;

    public static GameplayManager? Instance => SceneInstance<GameplayManager>.Get();

    public static GameSettingsData gameSettings => AppConfigManager.Instance.OrNone()?.gameSettingsData ?? NoSettings;

    /// <summary>The perks that count now: never keep the answer.</summary>
    public static AbstractAbilities Abilities =>
        RoguelikeManager.IsRoguelikeNow ? RoguelikeManager.Abilities
        : Instance.OrNone() is { } game && game.mission.OrNone() is not DailyMission ? game.abilities
        : NoAbilities;

    public GameModeType gameModeType => mission.OrNone() switch
    {
        FreeMission => GameModeType.FreeMode,
        RoguelikeMission => GameModeType.Roguelike,
        _ => GameModeType.StoryMode,
    };

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    /// <summary>The running mission is that of the hub.</summary>
    public static bool IsPlayerOnBase() => Instance.OrNone()?.mission.OrNone() is BaseMission;

    /// <summary>The zombies left to kill, waiting ones included.</summary>
    public int GetZombieCount() => SpawnManager.Instance.OrNone()?.UnitsCount ?? 0;

    /// <summary>Cuts the countdown to the next wave short.</summary>
    public void SkipTimer() => mission.OrNone()?.SkipTimer();

    /// <summary>Almost halts the game's time, so that what counts frames goes on. It stays so while a window wants it.</summary>
    public void SetPause(bool pause)
    {
        pause |= AbstractDialog.IsAnyHalting;
        Time.Scale = pause ? PausedScale : 1;
        MainMusicManager.Instance.OrNone()?.SetPauseSound(pause);
    }

    public void OpenDoor() => LocationDoorController.Instance.OrNone()?.OpenDoor();

    public void CloseDoor() => LocationDoorController.Instance.OrNone()?.CloseDoor();

    public void ShowIndicatorDoor() => LocationDoorController.Instance.OrNone()?.ShowIndicator();

    public void HideIndicatorDoor() => LocationDoorController.Instance.OrNone()?.HideIndicator();

    /// <summary>Brings the player to the marker of the level and mode that are played.</summary>
    public void MoveToSpawnPosition()
    {
        var marker = LocationManager.Instance.OrNone()?.GetLocationContainer(currentLevelSerialNumber)?.spawnPointId ?? 0;
        MoveToTargetPoint(PlayerSpawnPoint.GetActualSpawnPoint(marker, gameModeType));
    }

    /// <summary>The same in the middle of a fight; light and sound tell him that he stands elsewhere.</summary>
    public void BringBack()
    {
        MoveToSpawnPosition();
        FlashScreenView.Instance.OrNone()?.Glint();
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.TELEPORTATION);
    }

    public void MoveToTargetPoint(Transform? point)
    {
        if (point is null || !_player.Exists())
            return;
        currentPosition = point;
        _player.Transform.Place(point.Position, point.Rotation);
        _player.GetComponentBelow<FP_CameraLook>()?.ResetLook();
        PlayerInputController.Instance.OrNone()?.StandUp(); // he had crouched before the portal and crept through the next place
    }

    protected override void OnEnabled() => LocationLoadManager.onLevelLoaded += OnLevelLoaded;

    protected override void OnDisabled() => LocationLoadManager.onLevelLoaded -= OnLevelLoaded;

    /// <summary>The clock outlives the scene: whoever leaves under an open window finds the next one going.</summary>
    protected override void OnDestroyed() => Time.Scale = 1;

    /// <summary>A place to try things out has no levels, so nothing begins.</summary>
    protected override void OnStarted()
    {
        _player = GameObject.FindWithTag(GameTags.Player);
        killCount = Store.KillCount.Value;
        playerScore = Store.PlayerScore.Value;
        if (LocationLoadManager.Instance.OrNone() is { } loader)
            Launch(loader);
    }

    /// <summary>The HUD's counters follow these while a level is played.</summary>
    protected override void OnUpdate()
    {
        if (LocationLoadManager.IsLoading || mission.OrNone() is null or BaseMission)
            return;
        Follow(Store.playerLootTemp, levelResultData.battleDetailCollected);
        Follow(Store.playerMoneyTemp, levelResultData.battleMoneyEarned);
        Follow(Store.rCoinTemp, levelResultData.battleRCoinEarned);
    }

    private void Launch(LocationLoadManager loader)
    {
        GameGUIManager.Instance.OrNone()?.battleParamsView.OrNone()?.Hide();
        LocationManager.Instance.OrNone()?.InitLocationGroupsData();
        currentGlobalWave = PlayerDataManager.Data.Locations.GlobalWave;
        if (TutorialManager.CanStartPrologue && LocationManager.Instance.OrNone()?.prologueLocationDataContainer is not null)
            BeginMission(typeof(PrologueMission), PrologueMission.SerialNumber);
        else
        {
            PlayerDataManager.Data.Tutorial.PrologueTutorialCompleted = true;
            _ = loader.SwitchLevel(0);
        }
        UniversalEventManager.Instance.OrNone()?.AddEvent("Gameplay: Game Started");
        UniversalEventManager.Instance.OrNone()?.LogCloudEvent("Game_Start");
        CheckNotReceivedReward();
    }

    private static void Follow(EventValue<int> shown, int value)
    {
        if (shown.Value != value)
            shown.Value = value;
    }

    /// <summary>Counters, old mission, new mission, place, memory, entry: in this order and no other.</summary>
    private void OnLevelLoaded(int serialNumber)
    {
        LocationManager.Instance.OrNone()?.InitWavesData();
        currentLevelSerialNumber = serialNumber;
        if (serialNumber >= 0 && mission.OrNone() is not TutorialMission)
            ChangeMission(serialNumber);
        MoveToSpawnPosition();
        Store.CurrentLevelSerialNumber.Value = serialNumber;
        TutorialManager.Instance.OrNone()?.OnPlayerMoved();
        if (mission.Exists())
            Enter(mission);
    }

    private void ChangeMission(int serialNumber)
    {
        if (mission.Exists())
        {
            previousMission = mission.GetType();
            mission.FinishMission();
        }
        if (serialNumber > 0 && PlayerHealthController.Instance.OrNone() is { } player)
            player.isDeadLastGame = player.usedMedkitLastGame = false;
        BeginMission(ChooseMission(serialNumber), serialNumber);
    }

    private void BeginMission(Type kind, int serialNumber)
    {
        mission = (AbstractMission)GameObject.AddComponent(kind);
        mission.StartMission(serialNumber);
    }

    private static Type ChooseMission(int serialNumber) =>
        serialNumber <= 0 ? typeof(BaseMission)
        : DailyMissionManager.Instance.OrNone()?.isDailyMissionNow == true ? typeof(DailyMission)
        : RoguelikeManager.IsRoguelikeNow ? RoguelikeManager.CurrentLocationIsBase ? typeof(RoguelikeBaseMission) : typeof(RoguelikeMission)
        : LocationManager.Instance.OrNone()?.isStoryModeWavesNow == true ? typeof(StoryMission)
        : typeof(FreeMission);

    /// <summary>Nobody waits for the entry; the main thread logs what fails in it.</summary>
    private static async void Enter(AbstractMission mission) => await mission.OnEnterMission();
}
