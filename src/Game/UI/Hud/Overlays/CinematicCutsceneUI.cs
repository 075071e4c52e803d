using Engine.Rendering;

namespace Korvath;

/// <summary>A line of text under a cutscene or in a place that has something to tell.</summary>
public class CinematicCutsceneUI : Component
{
    private const float FadeTime = 0.5f;

    [OnSameElement] public AlphaGroup cg;
    public Text label;

    /// <summary>If set, it draws the caption and is on only meanwhile.</summary>
    [Optional] public Camera uiCamera;

    private Routine? _showCor;
    private double _readUntil;

    public static CinematicCutsceneUI? Instance => SceneInstance<CinematicCutsceneUI>.Get();

    /// <summary>It hasn't stood for long enough yet.</summary>
    public bool IsBeingRead => Time.Now < _readUntil;

    /// <summary>Shows the text after a while of game time, unless it is hidden before.</summary>
    public void Show(string message, float showDelay)
    {
        if (string.IsNullOrEmpty(message))
            return;
        StopRoutine(_showCor);
        _showCor = StartRoutine(ShowLater(message, showDelay));
        _readUntil = Time.Now + showDelay + ReadingTime.Of(message);
    }

    public void Hide()
    {
        StopRoutine(_showCor);
        Tween.CancelAll(GameObject);
        cg.Alpha = 0;
        label.Content = "";
        _readUntil = 0;
        Switch(false);
    }

    protected override void OnStarted() => Hide();

    private IEnumerator<Wait> ShowLater(string message, float showDelay)
    {
        yield return Wait.Seconds(showDelay);
        AppUtilities.AnimateAlpha(cg, 0, 1, FadeTime, 0, EasingType.easeInSine, false);
        label.Content = message;
        Switch(true);
    }

    private void Switch(bool on)
    {
        cg.Interactable = cg.BlocksTouches = on;
        if (uiCamera.Exists())
            uiCamera.Enabled = on;
    }
}
