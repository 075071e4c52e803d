namespace Korvath;

/// <summary>Lights the ring of the hub as soon as the player may use it.</summary>
public class RoguelikePortalFXViewController : Component
{
    public List<GameObject> enableObjects = [];
    public List<GameObject> disableObjects = [];

    [Authored] private float _updateMaxTime = 0.5f;

    private Pace _updates;
    private bool _prevActive;

    protected override void OnStarted() => UpdateView();

    protected override void OnUpdate()
    {
        if (_updates.IsDue(_updateMaxTime))
            UpdateView();
    }

    private void UpdateView()
    {
        var isActive = RoguelikeManager.CanActivatePortal;
        if (isActive == _prevActive)
            return;
        _prevActive = isActive;
        enableObjects.ForEach(item => item.OrNone()?.SetActive(isActive));
        disableObjects.ForEach(item => item.OrNone()?.SetActive(!isActive));
    }
}
