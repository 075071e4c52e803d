namespace Korvath;

/// <summary>A door that missions open and close together with all others.</summary>
public abstract class AbstractDoorItem : Component
{
    /// <summary>Every door that exists, in the order of creation.</summary>
    public static readonly List<AbstractDoorItem> all = [];

    /// <summary>They are there while the door is open: lights, signs.</summary>
    public List<GameObject> openDoorActiveObjects = [];

    public virtual void UpdateState(bool isOpened)
    {
        foreach (var item in openDoorActiveObjects)
            item.OrNone()?.SetActive(isOpened);
    }

    public virtual void OpenDoor() => UpdateState(true);

    public virtual void CloseDoor() => UpdateState(false);

    /// <summary>What bars the way and marks the door's place, or none.</summary>
    public virtual GameObject? GetDoorBlock() => null;

    /// <summary>Points the way to the door, once ways are drawn.</summary>
    public void ShowIndicator() { }

    public void HideIndicator() { }

    protected override void OnCreated() => all.Add(this);

    protected override void OnDestroyed() => all.Remove(this);
}
