namespace Korvath;

/// <summary>A door that missions open and close together with all others.</summary>
public abstract class AbstractDoorItem : Component
{
    /// <summary>Every door that exists, in the order of creation.</summary>
    public static readonly List<AbstractDoorItem> all = [];

    /// <summary>They are there while the door is open: lights, signs.</summary>
    public List<GameObject> openDoorActiveObjects = [];

    /// <summary>How the HUD marks it.</summary>
    protected virtual int IndicatorId => 1;

    private Vector3 Place => GetDoorBlock().OrNone()?.Transform.Position ?? Transform.Position;

    public virtual void UpdateState(bool isOpened)
    {
        foreach (var item in openDoorActiveObjects)
            item.OrNone()?.SetActive(isOpened);
    }

    public virtual void OpenDoor() => UpdateState(true);

    public virtual void CloseDoor() => UpdateState(false);

    /// <summary>What bars the way and marks the door's place, or none.</summary>
    public virtual GameObject? GetDoorBlock() => null;

    /// <summary>Leads the player to the door.</summary>
    public void ShowIndicator() => PathIndicator.CreateIndicator(Place, IndicatorId);

    public void HideIndicator() => PathIndicator.RemoveIndicator(Place);

    protected override void OnCreated() => all.Add(this);

    protected override void OnDestroyed() => all.Remove(this);
}
