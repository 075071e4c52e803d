namespace Korvath;

/// <summary>Owns the tutorials and answers which of them runs.</summary>
public partial class TutorialManager : Component
{
    /// <summary>The stage of a tutorial that doesn't run.</summary>
    private const int NoStage = -999;

    private const int StageWithoutLoot = 5;
    private const int StageOfFirstWave = 9;
    private const int StageOfLastWave = 12;
    private const int StageOfBattle = 2;

    /// <summary>The first that runs is served first. None has been written yet.</summary>
    private readonly List<AbstractTutorial> _tutorialsList = [];

    public static TutorialManager? Instance => SceneInstance<TutorialManager>.Get();

    /// <summary>The first fight of a new player runs, which takes place in the hub too.</summary>
    public static bool isStartTutorialBattle => Instance.OrNone()?.IsActiveNow<PrologueTutorial>() == true;

    /// <summary>False until the player has been told about secret rooms; what lies in the first one waits for that.</summary>
    public static bool IsLootPickupEnabled =>
        Instance.OrNone() is not { } tutorials || !tutorials.IsActiveNow<SecretTutorial>() || tutorials.GetCurrentStage<SecretTutorial>() > StageWithoutLoot;

    /// <summary>Until the arrow can be drawn, its few showings are kept.</summary>
    public static bool CanShowMedicArrow => false;

    public bool IsAnyTutorialNow
    {
        get
        {
            foreach (var tutorial in _tutorialsList)
                if (tutorial.isActiveNow)
                    return true;
            return false;
        }
    }

    /// <summary>The levers of secret rooms work: the player knows the base, and nobody explains anything else to him now.</summary>
    public static bool IsSecretsEnabled => isCarTutorialCompleted && Instance.OrNone()?.IsBusyWithBasics != true;

    public bool IsRoguelikeTutorialNow =>
        IsActiveNow<RoguelikeTutorial_Part1>() || IsActiveNow<RoguelikeTutorial_LocationIntro>() || IsActiveNow<RoguelikeTutorial_Portals>();

    /// <summary>Begins all tutorials of this class, also anew.</summary>
    public void StartTutorial<T>(string? paramName = null) where T : AbstractTutorial
    {
        foreach (var tutorial in _tutorialsList)
            if (tutorial is T)
                tutorial.Start(paramName);
    }

    /// <summary>The first tutorial of this class runs now.</summary>
    public bool IsActiveNow<T>() where T : AbstractTutorial => Running<T>() is not null;

    public int GetCurrentStage<T>() where T : AbstractTutorial => Running<T>()?.stage ?? NoStage;

    /// <summary>Moves a running tutorial on, if it stands at this stage.</summary>
    public bool NextStage<T>(int fromStage) where T : AbstractTutorial => Running<T>()?.NextStage(fromStage) == true;

    /// <summary>The player was hurt.</summary>
    public void OnPlayerGetDamage() { }

    /// <summary>The player has fired.</summary>
    public void OnPlayerShot() { }

    /// <summary>He has another weapon in hand.</summary>
    public void OnPlayerChangeWeapon(WeaponItemData weaponData) { }

    public void ShowMedicArrow() { }

    public void HideMedicArrow() { }

    private bool IsBusyWithBasics =>
        IsActiveNow<PrologueTutorial>() || IsActiveNow<MainTutorial>() || IsActiveNow<MainTutorialPart2>()
        || IsActiveNow<CarTutorial>() || IsActiveNow<CannonTutorial>() || IsRoguelikeTutorialNow;

    protected override void OnEnabled() => Unit.onKillBooked.Add(OnKillBooked);

    protected override void OnDisabled() => Unit.onKillBooked.Remove(OnKillBooked);

    /// <summary>Some first fights go on when the last enemy has fallen.</summary>
    private void OnKillBooked(Unit fallen, DamageImpact? impact)
    {
        if (!IsAnyTutorialNow || Unit.all.Exists(unit => unit != fallen && unit.unitState.active && unit.Alive))
            return;
        NextStage<PrologueTutorial>(StageOfFirstWave);
        NextStage<PrologueTutorial>(StageOfLastWave);
        NextStage<MainTutorialPart2>(StageOfBattle);
    }

    private T? Running<T>() where T : AbstractTutorial
    {
        foreach (var tutorial in _tutorialsList)
            if (tutorial is T found)
                return found.isActiveNow ? found : null;
        return null;
    }
}
