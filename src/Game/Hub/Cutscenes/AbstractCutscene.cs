namespace Korvath;

/// <summary>A scripted scene with a camera of its own, which may be a film or a fixed view.</summary>
public abstract class AbstractCutscene : Component
{
    /// <summary>Any scene has begun, or has ended.</summary>
    public static readonly BindableEvent onCutsceneEnter = new();
    public static readonly BindableEvent onCutsceneExit = new();

    [RunTime] public BindableEvent<AbstractCutscene> onCutsceneEnded = new();
    public string cutsceneTag = "";

    /// <summary>Without one the player's own view stays.</summary>
    [Optional] public CutsceneCamera? cutsceneCamera;

    private Routine? _cutsceneShow;

    /// <summary>It has begun and hasn't ended yet.</summary>
    protected bool IsShowing => _cutsceneShow is { IsRunning: true };

    public void Show()
    {
        StopRoutine(_cutsceneShow);
        _cutsceneShow = StartRoutine(IEShow());
    }

    public virtual void EnterCutscene()
    {
        cutsceneCamera.OrNone()?.EnableCutSceneCamera();
        onCutsceneEnter.Raise();
    }

    public virtual void ExitCutscene()
    {
        cutsceneCamera.OrNone()?.DisableCutSceneCamera();
        onCutsceneEnded.Raise(this);
        onCutsceneExit.Raise();
    }

    /// <summary>The whole scene, from entering to leaving it.</summary>
    protected abstract IEnumerator<Wait> IEShow();

    protected void StopShow() => StopRoutine(_cutsceneShow);
}
