namespace Korvath;

/// <summary>A fixed view. Windows enter the one they find by its tag and exit it as they close; <see cref="AbstractCutscene.Show"/> shows it for a while.</summary>
public class Cutscene : AbstractCutscene
{
    /// <summary>Where the camera stands, and what it looks at; without them it stays as it is.</summary>
    [Optional] public Transform? cameraPositionPoint;
    [Optional] public Transform? cameraLookPoint;

    /// <summary>Seconds from the entry to the action, and from there to the exit.</summary>
    public float startDelay = 0.5f;
    public float showTime = 2;

    public static Cutscene? Find(string tag) => GameObject.FindAll<Cutscene>().OfType<Cutscene>().FirstOrDefault(cutscene => cutscene.cutsceneTag == tag);

    public override void EnterCutscene()
    {
        cutsceneCamera.OrNone()?.SetupCamera(cameraPositionPoint, cameraLookPoint);
        OnEnter();
        base.EnterCutscene();
    }

    public override void ExitCutscene()
    {
        OnExit();
        base.ExitCutscene();
    }

    /// <summary>What happens before the camera.</summary>
    protected virtual void DoAction() { }

    protected virtual void OnEnter() { }

    protected virtual void OnExit() { }

    protected override IEnumerator<Wait> IEShow()
    {
        EnterCutscene();
        yield return Wait.Seconds(startDelay);
        DoAction();
        yield return Wait.Seconds(showTime);
        yield return Wait.EndOfFrame; // the next part's scene or the film of the whole follows with the next picture
        ExitCutscene();
    }
}
