namespace Korvath;

/// <summary>Lights a portal of the hub as soon as the player may use it.</summary>
public abstract class PortalFXViewController : Component
{
    public List<GameObject> enableObjects = [];
    public List<GameObject> disableObjects = [];

    [Authored] private float _updateMaxTime = 0.5f;

    private Pace _updates;

    protected abstract bool IsOpen { get; }

    protected override void OnStarted() => UpdateView();

    protected override void OnUpdate()
    {
        if (_updates.IsDue(_updateMaxTime))
            UpdateView();
    }

    private void UpdateView()
    {
        var isOpen = IsOpen;
        foreach (var item in enableObjects)
            item.OrNone()?.SetActive(isOpen);
        foreach (var item in disableObjects)
            item.OrNone()?.SetActive(!isOpen);
    }
}
