namespace Korvath;

/// <summary>Somebody explains the next step, or points at it. Who opens it decides whether the player keeps his controls meanwhile.</summary>
public partial class TutorialWindow : AbstractDialog
{
    private static HintTarget? _pointedAt;

    public UITutorialWindowController uiTutorialWindowController;

    public List<AssistantItem> assistants = [];

    /// <summary>The large bubble with the speaker's portrait.</summary>
    public GameObject bubbleWindowRoot;
    public Image assistantImage;
    public Text messageText;

    public List<Button> okButtonsList = [];

    [RunTime] public bool needPouse;

    private TutorialWindowParams _params = new();
    private HintTarget? _target;
    private bool _isAside;

    /// <summary>None while nobody explains anything.</summary>
    public static TutorialWindow? Instance => SceneInstance<TutorialWindow>.Get();

    private static GameGUIManager? Hud => GameGUIManager.Instance.OrNone();

    /// <summary>A hint shows the player this element or one around it.</summary>
    public static bool IsPointingAt(Transform element) => _pointedAt is { Rect: var rect } && rect.Exists() && rect.IsAboveOrSame(element);

    /// <summary>Only what a hint points at can be pressed now, and this isn't it.</summary>
    public static bool HoldsBack(Transform element) =>
        Instance.OrNone() is { needDisableControl: true, _target: not null } hint && !IsPointingAt(element) && !hint.Rect.IsAboveOrSame(element);

    /// <summary>How a gamepad presses the one element that can be pressed now: by its own button or by the cursor. None while there are more.</summary>
    public static PadRole? Role => Instance.OrNone() is { needDisableControl: true, _target: { } target } ? target.HasPadButton ? PadRole.Character : PadRole.Cursor : null;

    /// <summary>The element that a hint points at, if no button of a gamepad presses it.</summary>
    public static RectTransform? CursorTarget =>
        Instance.OrNone() is { _isAside: false, _target: { HasPadButton: false } target } && target.Rect.Exists() ? target.Rect : null;

    /// <summary>Whoever is to press something may pause before, unless the game stands still for it.</summary>
    public bool AllowsPause => !IsHalting && _target is { IsWayOut: false };

    public void Init(TutorialWindowParams? tutorialWindowParams)
    {
        if (tutorialWindowParams is null)
        {
            Log.Error("TUTORIAL WINDOW PARAMS IS NULL", this);
            Hud?.HideTutorialWindow();
            return;
        }
        _params = tutorialWindowParams;
        needPouse = _params.pause;
        IsDimming = _params.shade && _params.targetElement is null;
        TakeControls(_params.needDisableControl);
        PrepareOk();
        if (!string.IsNullOrEmpty(_params.task))
            MessageViewManager.Instance.OrNone()?.ShowTaskMessage(_params.task);
        ShowMessage();
        if (_params.useArrow && _params.targetElement is { } target)
            _pointedAt = _target = new HintTarget(target);
        Control.IsHeldBack = HoldsBack;
        if (!string.IsNullOrEmpty(_params.soundKey))
            MainSoundManager.Instance.OrNone()?.PlayUISound(_params.soundKey);
        Pause(true);
    }

    public override void ShowSample() => Init(new TutorialWindowParams
    {
        assistantType = TutorialAssistantType.Mechanic,
        message = MultiLanguages.PROLOGUE_TUTORIAL_1,
        shade = true,
        useBubbleWindow = true,
        screenTouchArea = ScreenTouchArea.All,
    });

    /// <summary>The next stage of the tutorial takes the window away.</summary>
    public void OnOkButtonClick()
    {
        if (_params.onOk is { } go)
            go();
        else
            Hud?.HideTutorialWindow();
    }

    /// <summary>For a pause: it is back when he has closed the settings.</summary>
    public void MakeWay() => StepAside(true);

    protected override void OnUpdate()
    {
        if (_target is null)
            return;
        if (_target.IsInReach == _isAside)
            StepAside(!_isAside);
        _target.FollowKey(needDisableControl);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _target?.FollowKey(isHeard: false);
        if (_pointedAt == _target)
            _pointedAt = null;
    }

    /// <summary>Nobody may wait for a press that can't be made: the player gets his controls back until the element can be pressed again.</summary>
    private void StepAside(bool isAside)
    {
        _isAside = isAside;
        uiTutorialWindowController.GameObject.SetActive(!isAside);
        if (_params.needDisableControl)
            TakeControls(!isAside);
        Pause(!isAside);
    }

    private void TakeControls(bool take)
    {
        if (needDisableControl == take)
            return;
        needDisableControl = take;
        if (take || !IsAnyHoldingPlayer)
            Hud?.SwitchControl(!take);
    }

    private void Pause(bool isPaused)
    {
        if (needPouse && GameplayManager.Instance.OrNone()?.mission.OrNone()?.IsHaltedByHints != false)
            IsHalting = isPaused;
    }

    /// <summary>Hides OK where an arrow shows what to press instead.</summary>
    private void PrepareOk()
    {
        var isShownWhatToPress = _params.useArrow && (_params.useBubbleWindow || _params.useSmallBubbleWindow);
        foreach (var button in okButtonsList)
        {
            button.GameObject.SetActive(!isShownWhatToPress);
            button.Clicked.RemoveAll();
            button.Clicked.Add(OnOkButtonClick);
        }
    }

    private void ShowMessage()
    {
        var portrait = assistants.Find(item => item.type == _params.assistantType)?.imageSprite;
        bubbleWindowRoot.SetActive(_params.useBubbleWindow && !_params.useSmallBubbleWindow);
        if (_params.useSmallBubbleWindow)
        {
            uiTutorialWindowController.Reading = _params.reading;
            uiTutorialWindowController.ShowTutorialWindow_OLD(
                _params.targetElement, true, _params.message ?? "", _params.maskType, _params.shade, _params.screenTouchArea, _params.useArrow, portrait);
            if (_params.words is { } words)
                LocalizationText.Write(uiTutorialWindowController.text, words);
            return;
        }
        assistantImage.Sprite = portrait;
        assistantImage.GameObject.SetActive(portrait is not null);
        messageText.Content = _params.message ?? "";
        uiTutorialWindowController.ShowTutorialWindow(
            _params.targetElement, _params.maskType, _params.shade, _params.shadeLevel, _params.screenTouchArea, _params.useArrow);
        uiTutorialWindowController.KeepClearOfTarget(bubbleWindowRoot.Rect);
    }

    public class AssistantItem
    {
        public TutorialAssistantType type;
        [Optional] public Sprite? imageSprite;
    }
}
