namespace Korvath;

/// <summary>A place of the hub that does something while the player stands in it: it offers a button or opens a window,
/// and keeps the HUD out of the way meanwhile.</summary>
public abstract class AbstractZoneTrigger : PlayerVolume
{
    private const float CaptionDelay = 0.5f;

    /// <summary>Every zone that exists, the oldest first.</summary>
    public static readonly List<AbstractZoneTrigger> all = [];

    private static AbstractZoneTrigger? _introducing;

    private bool _isTelling;

    /// <summary>The zone was closed when the player came.</summary>
    private bool _isAwaited;

    public static bool isAnyTriggered => all.Exists(static zone => zone.inTrigger);

    /// <summary>The player stands in a zone of this kind.</summary>
    public static bool IsPlayerAt<T>() where T : AbstractZoneTrigger => all.Exists(static zone => zone is T { inTrigger: true });

    /// <summary>A zone introduces itself to the player who came for the first time. It ends with the zone at the latest.</summary>
    public static bool isFreeTutorialNow => _introducing.Exists();

    protected static GameGUIManager? _guiManager => GameGUIManager.Instance.OrNone();
    protected static TutorialManager? _tutorialManager => TutorialManager.Instance.OrNone();
    protected static PlayerLocalDataController _playerData => PlayerLocalDataController.Instance;
    protected static GameplayManager? _gameManager => GameplayManager.Instance.OrNone();
    protected static UniversalEventManager? _eventManager => UniversalEventManager.Instance.OrNone();

    /// <summary>While the player stands in it he has something else to do than to leave the hub.</summary>
    public virtual bool BlocksPlayButton => true;

    /// <summary>The zone does nothing now.</summary>
    public virtual bool CanNotTriggerEnter() => _tutorialManager?.IsActiveNow<MainTutorial>() == true;

    public virtual void OpenWindow() => _guiManager?.HideGUI(false);

    public virtual void CloseWindow() { }

    /// <summary>Reports how far the player is in getting to know a place of the hub.</summary>
    public static void ReportIntroduction(string key, int step) =>
        _eventManager?.AddEvent("tutorial_step", new Dictionary<string, object?>
        {
            ["tutorial_type: Question_Mark"] = new Dictionary<string, object?> { [$"question_mark_type: {key}"] = $"step_id: {step}" },
        });

    protected abstract void OnStartCustomAction();

    protected abstract void OnTriggerEnterCustomAction();

    protected virtual void OnTriggerExitCustomAction() => EndIntroduction();

    /// <summary>The zone's window is open, so the HUD stays away.</summary>
    protected abstract bool IsShoping();

    /// <summary>The zone's name in the reports; empty for a zone that isn't reported.</summary>
    protected abstract string GetTutorialZoneKey();

    protected virtual void SendEnterEvent() => SendStageAnalytics(1);

    protected virtual void SendCutsceneEvent() => SendStageAnalytics(2);

    protected virtual void SendActionEvent() => SendStageAnalytics(3);

    /// <summary>Shows the player what the place is for, if he doesn't know it yet; answers whether it did.
    /// He may have walked on meanwhile: ask <see cref="PlayerVolume.inTrigger"/> before anything is offered.</summary>
    protected async Task<bool> Introduce(AbstractTutorialZone? zone, string caption)
    {
        var isNew = zone.Exists() && zone.IsFxVisible;
        if (isNew)
        {
            BeginIntroduction();
            SendEnterEvent();
            ShowCinematicUI(caption);
            zone!.SetZoneTriggered();
            await zone.ShowCutscene();
            SendCutsceneEvent();
        }
        HideCinematicUI();
        return isNew;
    }

    /// <summary>Reports that the player has used the place while it introduced itself, which ends that.</summary>
    protected void ReportUse()
    {
        if (!isFreeTutorialNow)
            return;
        SendActionEvent();
        EndIntroduction();
    }

    /// <summary>Its notice is open, or about to be.</summary>
    protected bool IsTelling => _isTelling && (TutorialWindow.Instance.Exists() || _guiManager?.IsWordDue == true);

    /// <summary>Somebody tells the player what the place is waiting for: the text has a gap for it.</summary>
    protected void Tell(TutorialAssistantType assistant, string key, string condition, Action onOk)
    {
        _isTelling = true;
        var notice = new TutorialWindow.TutorialWindowParams
        {
            assistantType = assistant,
            message = Localization.Instance.GetTextByKey(key, "{x}", condition),
            shade = true,
            useBubbleWindow = true,
            screenTouchArea = ScreenTouchArea.All,
            soundKey = SoundKeys.OFFER_INFO_BUTTON,
            onOk = onOk,
        };
        _guiManager?.ShowTutorialWindow(notice, hideGUI: true, delaySeconds: 0);
    }

    protected void EndTelling()
    {
        _isTelling = false;
        _guiManager?.HideTutorialWindow();
    }

    protected void BeginIntroduction() => _introducing = this;

    protected static void EndIntroduction() => _introducing = null;

    protected static void ShowCinematicUI(string message) => CinematicCutsceneUI.Instance.OrNone()?.Show(message, CaptionDelay);

    protected static void HideCinematicUI() => CinematicCutsceneUI.Instance.OrNone()?.Hide();

    protected override void OnCreated() => all.Add(this);

    protected override void OnStarted() => OnStartCustomAction();

    protected override void OnPlayerEntered()
    {
        _tutorialManager?.OnPlaceEntered(this);
        _isAwaited = CanNotTriggerEnter();
        if (!_isAwaited)
            Receive();
    }

    /// <summary>A zone that opens meanwhile waits for the end of whatever opened it.</summary>
    protected override void OnUpdate()
    {
        if (!inTrigger || !_isAwaited || CanNotTriggerEnter() || AbstractDialog.IsAnyHoldingPlayer || AbstractCutsceneController.isCutsceneNow)
            return;
        _isAwaited = false;
        Receive();
    }

    protected override void OnPlayerLeft()
    {
        OnTriggerExitCustomAction();
        if (!IsShoping())
            _guiManager?.ShowOffers();
    }

    protected override void OnDestroyed() => all.Remove(this);

    private void Receive()
    {
        OnTriggerEnterCustomAction();
        if (!IsShoping() && !isFreeTutorialNow)
            _guiManager?.ShowOffers();
    }

    private void SendStageAnalytics(int step)
    {
        var key = GetTutorialZoneKey();
        if (!string.IsNullOrEmpty(key))
            ReportIntroduction(key, step);
    }
}
