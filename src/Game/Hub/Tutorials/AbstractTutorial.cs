namespace Korvath;

/// <summary>An introduction that leads the player from stage to stage. Others tell it when he has done what a stage asks;
/// the next frame shows him what comes then. Nobody gets stuck: a stage also ends when what it waits for has happened in another way.</summary>
public abstract partial class AbstractTutorial
{
    /// <summary>The hint that was shown last.</summary>
    protected TutorialWindow.TutorialWindowParams? _tutorialWindowParams;

    private bool _isStageSwitched;

    public bool isActiveNow { get; protected set; }

    /// <summary>Counts from 1; 0 before the beginning.</summary>
    public int stage { get; protected set; }

    /// <summary>It has only sent him somewhere, and he may leave the hub instead.</summary>
    public virtual bool LetsLeave => false;

    protected static TutorialSave Saved => PlayerDataManager.Data.Tutorial;
    protected static TutorialManager? _tutorialManager => TutorialManager.Instance.OrNone();
    protected static GameplayManager? _gameManager => GameplayManager.Instance.OrNone();
    protected static GameGUIManager? _guiManager => GameGUIManager.Instance.OrNone();
    protected static UniversalEventManager? _eventManager => UniversalEventManager.Instance.OrNone();
    protected static OffScreenIndicator? _offScreenArrow => OffScreenIndicator.Instance.OrNone();
    protected static MainMusicManager? _musicManager => MainMusicManager.Instance.OrNone();
    protected static CinematicCutscenePlayer? _cutscenePlayer => CinematicCutscenePlayer.Instance.OrNone();

    /// <summary>Shows what the stage asks for. True if something that it needs isn't there yet: then it is called again in the next frame.</summary>
    public abstract bool OnProcessState();

    public virtual void Start(string? paramName)
    {
        stage = 0;
        isActiveNow = true;
        NextStage(0);
    }

    /// <summary>Goes on if it stands at this stage.</summary>
    public virtual bool NextStage(int fromStage)
    {
        if (fromStage != stage)
            return false;
        BeginStage(fromStage + 1);
        return true;
    }

    public virtual void UpdateState()
    {
        KeepHolding();
        KeepAsking();
        LeadOn();
        if (HasHappened())
        {
            NextStage(stage);
            return;
        }
        if (HasLostTarget)
            BeginStage(StageWithoutTarget);
        if (!_isStageSwitched)
            return;
        _guiManager?.HideOfferButtons();
        _isStageSwitched = false;
        if (OnProcessState())
            _isStageSwitched = true; // and it may have gone on by itself
    }

    /// <summary>Ends it for good. Its own class marks it as completed.</summary>
    public virtual void Finish()
    {
        isActiveNow = false;
        EndTask();
        if (_guiManager is { } hud)
        {
            if (GameplayManager.IsPlayerOnBase() && !UIManager.IsActiveWindow("RoguelikeModeWindow"))
                hud.ShowOfferButtons();
            hud.HideTutorialWindow();
            HudMessages.HideTutorialTask();
        }
        if (_gameManager?.mission.OrNone() is not RoguelikeMission)
            PlayerDataManager.Save();
    }

    /// <summary>Breaks it off; it begins anew another time.</summary>
    public virtual void Cancel()
    {
        EndTask();
        stage = 0;
        isActiveNow = false;
    }

    /// <summary>He has arrived elsewhere: in a level, in the next place of a run, at home.</summary>
    public virtual void OnPlayerMoved() { }

    /// <summary>He has come to a place of the base.</summary>
    public virtual void OnPlaceEntered(AbstractZoneTrigger place) { }

    public virtual void OnCutsceneEnded() { }

    public virtual void OnCutsceneSkipped() { }

    public virtual void OnPlayerShot() { }

    public virtual void OnPlayerGetDamage() { }

    public virtual void OnPlayerChangeWeapon(WeaponItemData weaponData) { }

    /// <summary>Its name in the reports.</summary>
    public virtual string? GetStageEventName() => null;

    /// <summary>The stage has shown what it asks for.</summary>
    protected bool IsStageShown => !_isStageSwitched;

    /// <summary>What the stage waits for is done already. Asked in each frame, also before it shows anything.</summary>
    protected virtual bool HasHappened() => false;

    /// <summary>For tutorials that begin in the middle.</summary>
    protected void BeginStage(int number)
    {
        EndTask();
        stage = number;
        _isStageSwitched = true;
    }
}
