namespace Korvath;

/// <summary>A film: its clip moves the camera, shows what is seen and calls what happens. The last picture stays until the caption has been read.</summary>
public class CinematicCutscene : AbstractCutscene
{
    [Optional, OnSameElement] public ClipPlayer? playableDirector;

    /// <summary>Seconds; 0 without a clip.</summary>
    public float Length => playableDirector.OrNone()?.Length ?? 0;

    public void Play()
    {
        cutsceneCamera.OrNone()?.EnableCutSceneCamera();
        AssignAndPlay();
    }

    public void AssignAndPlay() => playableDirector.OrNone()?.Play();

    /// <summary>Ends a running film now. What its clip would still have called doesn't happen.</summary>
    public void Skip()
    {
        if (!IsShowing)
            return;
        StopShow();
        ExitCutscene();
    }

    protected override IEnumerator<Wait> IEShow()
    {
        EnterCutscene();
        AssignAndPlay();
        if (Length > 0)
        {
            yield return Wait.Seconds(Length);
            yield return Wait.Until(static () => CinematicCutsceneUI.Instance.OrNone()?.IsBeingRead != true);
            yield return Wait.EndOfFrame; // or the next picture would show the place as it was before the film
        }
        ExitCutscene();
    }
}
