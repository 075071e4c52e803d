namespace Korvath;

// The four ways in which a tutorial speaks. Those that need an element answer false while it isn't there: the stage waits for it.
public abstract partial class AbstractTutorial
{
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

    /// <summary>The same for something in an open window.</summary>
    protected bool PointInWindow(string element, string? task = null, bool shade = false, float delay = 0) =>
        Point(element, new TutorialWindow.TutorialWindowParams { assistantType = TutorialAssistantType.Gunsmith, shade = shade, task = task }, delay);

    /// <summary>One that comes late is dropped if the player has gone on meanwhile: nobody would close it.</summary>
    protected void Show(TutorialWindow.TutorialWindowParams hint, bool hideGUI, float delay)
    {
        var shownAt = stage;
        _tutorialWindowParams = hint;
        _guiManager?.ShowTutorialWindow(hint, hideGUI, delay, () => isActiveNow && stage == shownAt);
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

    private bool Point(string element, TutorialWindow.TutorialWindowParams hint, float delay)
    {
        if (CanvasObject.GetRectTransform(element) is not { } target)
            return false;
        hint.targetElement = target;
        hint.useArrow = true;
        hint.screenTouchArea = ScreenTouchArea.TargetObject;
        Show(hint, hideGUI: false, delay);
        return true;
    }
}
