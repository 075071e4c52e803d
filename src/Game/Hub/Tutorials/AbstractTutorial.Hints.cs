namespace Korvath;

// The four ways in which a tutorial speaks. Those that need an element answer false while it isn't there: the stage waits for it.
public abstract partial class AbstractTutorial
{
    public const int LessonMark = 0;

    private Transform? _mark;
    private Transform? _goal;
    private Vector3? _way;
    private string? _task;
    private bool _isHolding;

    /// <summary>Where it goes on when the window with the element that it points at was closed.</summary>
    protected virtual int StageWithoutTarget => stage;

    /// <summary>The mark stands at the next turn of the way. That needs a place that can be walked to; else it shines through the walls.</summary>
    protected virtual bool LeadsAroundCorners => GameplayManager.IsPlayerOnBase();

    /// <summary>What the hint points at is gone, or out of the player's reach for good.</summary>
    protected virtual bool HasLostTarget => _tutorialWindowParams is { useArrow: true, targetElement: { } target } && !target.Exists();

    /// <summary>Gives the player a task and leads him to where it is done. Both stay until the stage is done.</summary>
    protected void Ask(string task, string? place = null)
    {
        HudMessages.ShowTutorialTask(task);
        _task = task;
        if (place is not null && TutorialObject.GetObjectTransform(place) is { } target)
            LeadTo(target);
    }

    /// <summary>Somebody speaks; OK leads on.</summary>
    protected void Say(TutorialAssistantType assistant, string message, string soundKey, float delay = 0) =>
        Show(Message(assistant, message, soundKey), hideGUI: true, delay);

    /// <summary>Somebody speaks of an element, which stays light; OK leads on.</summary>
    protected bool SayAbout(string element, TutorialAssistantType assistant, string message, string soundKey, float delay = 0, int shadeLevel = 0)
    {
        if (CanvasObject.GetRectTransform(element) is not { } target)
            return false;
        var hint = Message(assistant, message, soundKey);
        (hint.targetElement, hint.shadeLevel) = (target, shadeLevel);
        Show(hint, hideGUI: false, delay);
        return true;
    }

    /// <summary>Points at a round button of the HUD, which is all that can be pressed then.</summary>
    protected bool PointAt(string button, string? task = null, string? soundKey = null) =>
        Point(button, new TutorialWindow.TutorialWindowParams { maskType = UIMaskSystem.MaskType.Circle, task = task, soundKey = soundKey }, 0);

    /// <summary>The same for something in an open window. He may also be free to leave it.</summary>
    protected bool PointInWindow(string element, string? task = null, bool shade = false, float delay = 0, bool isFree = false) =>
        Point(element, new TutorialWindow.TutorialWindowParams { assistantType = TutorialAssistantType.Gunsmith, shade = shade, task = task, needDisableControl = !isFree, pause = !isFree }, delay);

    /// <summary>The words stand beside an element of a full window, which stays light; OK leads on.</summary>
    protected bool Explain(string element, string message, string soundKey, bool pause = true) =>
        Beside(element, () => message, soundKey, isPointer: false, shade: true, pause);

    /// <summary>The same, and the player presses the element itself. He may also be free to use the rest of the window before.</summary>
    protected bool PointAndTell(string element, Func<string> message, string soundKey, bool shade = false, bool isFree = false, RectTransform? reading = null) =>
        Beside(element, message, soundKey, isPointer: true, shade, pause: !isFree, isFree, reading);

    /// <summary>A late hint is dropped if the player has gone on meanwhile: nobody would close it.</summary>
    protected void Show(TutorialWindow.TutorialWindowParams hint, bool hideGUI, float delay)
    {
        _tutorialWindowParams = hint;
        _guiManager?.ShowTutorialWindow(hint, hideGUI, delay, () => isActiveNow && _tutorialWindowParams == hint);
    }

    /// <summary>The player stands still until the stage is done. Always true, for stages whose last act it is.</summary>
    protected bool Hold()
    {
        _isHolding = true;
        _guiManager?.SwitchControl(false);
        return true;
    }

    /// <summary>He can go where he likes.</summary>
    protected bool LetGo()
    {
        _isHolding = false;
        _guiManager?.SwitchControl(true);
        return true;
    }

    private void LeadTo(Transform target)
    {
        if (LeadsAroundCorners && PathIndicator.HasWay(target.Position))
        {
            (_goal, _way) = (target, target.Position);
            PathIndicator.CreateIndicator(target.Position, LessonMark);
            return;
        }
        _mark = target;
        _offScreenArrow?.AddIndicator(target, LessonMark);
    }

    /// <summary>Moves the mark if its goal has gone on when he came near.</summary>
    private void LeadOn()
    {
        if (_way is not { } place || _goal.OrNone() is not { } goal || goal.Position == place)
            return;
        PathIndicator.RemoveIndicator(place);
        _way = null;
        LeadTo(goal);
    }

    private void KeepAsking()
    {
        if (_task is not null)
            MessageViewManager.Instance.OrNone()?.KeepTaskMessage(_task);
    }

    /// <summary>A hint that closes gives the controls back, and the next one may come later.</summary>
    private void KeepHolding()
    {
        if (_isHolding && !TutorialWindow.Instance.Exists() && FP_Controller.Instance.OrNone()?.canControl == true)
            _guiManager?.SwitchControl(false);
    }

    /// <summary>Takes back whatever the stage has shown.</summary>
    protected void EndTask()
    {
        if (_mark is not null)
            _offScreenArrow?.RemoveIndicator(_mark);
        if (_way is { } place)
            PathIndicator.RemoveIndicator(place);
        if (_task is not null || _tutorialWindowParams?.task is not null)
            HudMessages.HideTutorialTask();
        if (_tutorialWindowParams is not null)
            _guiManager?.HideTutorialWindow();
        (_mark, _way, _task, _isHolding, _tutorialWindowParams) = (null, null, null, false, null);
    }

    private TutorialWindow.TutorialWindowParams Message(TutorialAssistantType assistant, string message, string soundKey)
    {
        var shownAt = stage;
        return new TutorialWindow.TutorialWindowParams
        {
            assistantType = assistant,
            message = message,
            shade = true,
            useBubbleWindow = true,
            screenTouchArea = ScreenTouchArea.All,
            soundKey = soundKey,
            onOk = () => _ = isActiveNow && NextStage(shownAt),
        };
    }

    private bool Beside(string element, Func<string> message, string soundKey, bool isPointer, bool shade, bool pause, bool isFree = false, RectTransform? reading = null)
    {
        if (CanvasObject.GetRectTransform(element) is not { } target)
            return false;
        var hint = Message(TutorialAssistantType.Mechanic, message(), soundKey);
        hint.words = message;
        (hint.useBubbleWindow, hint.useSmallBubbleWindow, hint.useArrow) = (false, true, isPointer);
        (hint.targetElement, hint.reading, hint.shade, hint.pause) = (target, reading, shade, pause);
        (hint.needDisableControl, hint.screenTouchArea) = (!isFree, isFree ? ScreenTouchArea.None : ScreenTouchArea.TargetObject);
        Show(hint, hideGUI: true, delay: 0);
        return true;
    }

    private bool Point(string element, TutorialWindow.TutorialWindowParams hint, float delay)
    {
        if (CanvasObject.GetRectTransform(element) is not { } target)
            return false;
        hint.targetElement = target;
        hint.useArrow = true;
        hint.screenTouchArea = hint.needDisableControl ? ScreenTouchArea.TargetObject : ScreenTouchArea.None;
        Show(hint, hideGUI: false, delay);
        return true;
    }
}
