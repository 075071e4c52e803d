namespace Korvath;

/// <summary>Holds the game scene back until the player's record is loaded, then lifts the loading screen.</summary>
public class TestGamesceneObjectActivator : Component
{
    public GameObject obj;

    protected override void OnCreated() => obj.SetActive(false);

    protected override void OnStarted() => StartRoutine(Open());

    private IEnumerator<Wait> Open()
    {
        while (!PlayerDataManager.IsInitialize)
            yield return Wait.Frame;
        Veteran.Prepare();
        obj.SetActive(true);
        yield return Wait.EndOfFrame; // in its first frame all counters still lie about empty
        LoadingBarView.Instance.OrNone()?.Hide();
    }
}
