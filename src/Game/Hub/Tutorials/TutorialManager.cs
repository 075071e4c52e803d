namespace Korvath;

/// <summary>Owns the tutorials, lets one of them speak at a time, and answers which of them runs.</summary>
public partial class TutorialManager : Component
{
    /// <summary>The stage of a tutorial that doesn't run.</summary>
    public const int NoStage = -999;

    [Optional] public PrologueMissionData? prologueMissionData;

    private readonly List<AbstractTutorial> _tutorialsList = [];

    private CinematicCutscenePlayer? _films;
    private bool _isPointingAtMedkits;

    public static TutorialManager? Instance => SceneInstance<TutorialManager>.Get();

    /// <summary>All that there are. The first that runs speaks.</summary>
    public IReadOnlyList<AbstractTutorial> Tutorials => _tutorialsList;

    /// <summary>The player's record is loaded, and what older versions left in it is in order.</summary>
    public bool isInitialized { get; private set; }

    /// <summary>The first fight of a new player runs, which takes place in the hub too.</summary>
    public static bool isStartTutorialBattle => Instance.OrNone()?.IsActiveNow<PrologueTutorial>() == true;

    /// <summary>False until the player has been told about secret rooms; what lies in the first one waits for that.</summary>
    public static bool IsLootPickupEnabled =>
        Instance.OrNone()?.GetTutorialObject<SecretTutorial>() is not { HoldsLoot: true };

    /// <summary>Without two short ones, which leave the player to himself.</summary>
    public bool IsAnyTutorialNow => IsAnyNow(holding: false);

    /// <summary>One of them doesn't let him leave the hub yet.</summary>
    public bool IsAnyHoldingPlayer => IsAnyNow(holding: true);

    /// <summary>The levers of secret rooms work: the player knows the base, and nobody explains anything else to him now.</summary>
    public static bool IsSecretsEnabled => isCarTutorialCompleted && Instance.OrNone()?.IsBusyWithBasics != true;

    /// <summary>The player hasn't been through the prologue yet.</summary>
    public static bool CanStartPrologue =>
        !isPrologueTutorialCompleted && !isMainTutorialCompleted && Saved.MainTutorialStage <= MainTutorial.Stage.Medkit;

    /// <summary>A new player is led by the hand. Other tutorials may run on while he fights.</summary>
    public bool IsFirstMinutesNow => IsActiveNow<PrologueTutorial>() || IsActiveNow<MainTutorial>() || IsActiveNow<MainTutorialPart2>();

    public bool IsRoguelikeTutorialNow =>
        IsActiveNow<RoguelikeTutorial_Part1>() || IsActiveNow<RoguelikeTutorial_LocationIntro>() || IsActiveNow<RoguelikeTutorial_Portals>();

    public bool IsBaseRoguelikeTutorialNow =>
        IsActiveNow<RoguelikeTutorial_Perks>() || IsActiveNow<RoguelikeTutorial_Tournaments_Part1>() || IsActiveNow<RoguelikeTutorial_Tournaments_Part2>()
        || IsActiveNow<RoguelikeTutorial_Races_Part2>() || IsActiveNow<RoguelikeTutorial_MinibaseWeaponShop>();

    /// <summary>Begins all tutorials of this class, also anew.</summary>
    public void StartTutorial<T>(string? paramName = null) where T : AbstractTutorial
    {
        foreach (var tutorial in _tutorialsList)
            if (tutorial is T)
                tutorial.Start(paramName);
    }

    /// <summary>The first tutorial of this class runs now.</summary>
    public bool IsActiveNow<T>() where T : AbstractTutorial => GetTutorialObject<T>() is not null;

    public int GetCurrentStage<T>() where T : AbstractTutorial => GetTutorialObject<T>()?.stage ?? NoStage;

    /// <summary>Moves a running tutorial on, if it stands at this stage.</summary>
    public bool NextStage<T>(int fromStage) where T : AbstractTutorial => GetTutorialObject<T>()?.NextStage(fromStage) == true;

    public void Finish<T>() where T : AbstractTutorial => GetTutorialObject<T>()?.Finish();

    public void Cancel<T>() where T : AbstractTutorial => GetTutorialObject<T>()?.Cancel();

    /// <summary>The first tutorial of this class, if it runs.</summary>
    public T? GetTutorialObject<T>() where T : AbstractTutorial
    {
        foreach (var tutorial in _tutorialsList)
            if (tutorial is T found)
                return found.isActiveNow ? found : null;
        return null;
    }

    /// <summary>What was begun elsewhere goes on only if it belongs here, too.</summary>
    public void OnPlayerMoved()
    {
        foreach (var tutorial in _tutorialsList)
            if (tutorial.isActiveNow)
                tutorial.OnPlayerMoved();
    }

    public void OnPlaceEntered(AbstractZoneTrigger place)
    {
        foreach (var tutorial in _tutorialsList)
            if (tutorial.isActiveNow)
                tutorial.OnPlaceEntered(place);
    }

    /// <summary>The player was hurt.</summary>
    public void OnPlayerGetDamage() => _tutorialsList.ForEach(static tutorial => tutorial.OnPlayerGetDamage());

    /// <summary>The player has fired.</summary>
    public void OnPlayerShot() => _tutorialsList.ForEach(static tutorial => tutorial.OnPlayerShot());

    /// <summary>He has another weapon in hand.</summary>
    public void OnPlayerChangeWeapon(WeaponItemData weaponData)
    {
        foreach (var tutorial in _tutorialsList)
            tutorial.OnPlayerChangeWeapon(weaponData);
    }

    /// <summary>Points at the medkits in the middle of a fight, which goes on meanwhile.</summary>
    public void ShowMedicArrow()
    {
        if (GameGUIManager.Instance.OrNone() is not { } hud || CanvasObject.GetRectTransform(ElementIds.MedkitButton) is not { } medkits)
            return;
        var hint = new TutorialWindow.TutorialWindowParams
        {
            assistantType = TutorialAssistantType.Gunsmith,
            targetElement = medkits,
            maskType = UIMaskSystem.MaskType.Circle,
            useArrow = true,
            needDisableControl = false,
            pause = false,
        };
        _isPointingAtMedkits = true;
        hud.ShowTutorialWindow(hint, hideGUI: false, delaySeconds: 0, () => _isPointingAtMedkits);
        hud.SwitchControl(true);
    }

    public void HideMedicArrow()
    {
        _isPointingAtMedkits = false;
        GameGUIManager.Instance.OrNone()?.HideTutorialWindow();
    }

    /// <summary>All tutorials. The first that runs speaks, the others wait for it; so their order counts.</summary>
    protected virtual IEnumerable<AbstractTutorial> MakeTutorials() =>
    [
        new PrologueTutorial(), new MainTutorial(), new MainTutorialPart2(), new CarTutorial(),
        new RoguelikeTutorial_Part1(), new RoguelikeTutorial_LocationIntro(), new RoguelikeTutorial_Portals(),
        new RoguelikeTutorial_MinibaseWeaponShop(), new RoguelikeTutorial_Perks(),
        new RoguelikeTutorial_Tournaments_Part2(), new RoguelikeTutorial_Tournaments_Part1(),
        new RoguelikeTutorial_Races_Part1(), new RoguelikeTutorial_Races_Part2(), new RoguelikeTutorial_Weapon(),
        new CannonTutorial(), new PortalTutorial(), new SecretTutorial(), new WeaponSkinTutorial(), new FastShopTutorial(), new BattlePassTutorial(),
    ];

    private bool IsAnyNow(bool holding)
    {
        foreach (var tutorial in _tutorialsList)
            if (tutorial.isActiveNow && tutorial is not (RoguelikeTutorial_Races_Part1 or RoguelikeTutorial_Weapon) && !(holding && tutorial.LetsLeave))
                return true;
        return false;
    }

    private bool IsBusyWithBasics =>
        IsFirstMinutesNow || IsActiveNow<CarTutorial>() || IsActiveNow<CannonTutorial>() || IsRoguelikeTutorialNow;

    protected override void OnCreated()
    {
        _tutorialsList.AddRange(MakeTutorials());
        Initialize();
    }

    protected override void OnUpdate()
    {
        Initialize();
        ListenToFilms();
        foreach (var tutorial in _tutorialsList)
            if (tutorial.isActiveNow)
            {
                tutorial.UpdateState();
                return;
            }
    }

    /// <summary>As soon as the record is there: the repair of old ones has one chance.</summary>
    private void Initialize()
    {
        if (isInitialized || !PlayerDataManager.IsInitialize)
            return;
        CheckTutorialStateForOldPlayers();
        isInitialized = true;
    }

    /// <summary>The player of films may come later than the tutorials, and they go on when one is over.</summary>
    private void ListenToFilms()
    {
        if (_films.Exists() || CinematicCutscenePlayer.Instance is not { } films)
            return;
        _films = films;
        films.onCutsceneEnded.Add(() => _tutorialsList.ForEach(static tutorial => tutorial.OnCutsceneEnded()));
        films.onCutsceneSkipped.Add(() => _tutorialsList.ForEach(static tutorial => tutorial.OnCutsceneSkipped()));
    }
}
