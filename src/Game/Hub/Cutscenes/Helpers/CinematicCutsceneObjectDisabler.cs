namespace Korvath;

/// <summary>Takes things out of the picture while a film with its tag runs. Those that are off at first come with that film's end.</summary>
public class CinematicCutsceneObjectDisabler : Component
{
    public string cutsceneTag = "TimeCar";
    public bool enableOnStart;

    /// <summary>Not its own object, which would never come back.</summary>
    public List<GameObject> objects = [];

    private bool _wasRunning;

    protected override void OnStarted() => Show(enableOnStart);

    protected override void OnUpdate()
    {
        var isRunning = AbstractCutsceneController.currentCutsceneTag == cutsceneTag;
        if (isRunning == _wasRunning)
            return;
        _wasRunning = isRunning;
        Show(!isRunning);
    }

    private void Show(bool isShown)
    {
        foreach (var item in objects)
            item.OrNone()?.SetActive(isShown);
    }
}
