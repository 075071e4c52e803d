namespace Korvath;

/// <summary>Opens, closes and marks all doors at once.</summary>
public class LocationDoorController : Component
{
    public static LocationDoorController? Instance => SceneInstance<LocationDoorController>.Get();

    public void OpenDoor() => ForEach(static door => door.OpenDoor());

    public void CloseDoor() => ForEach(static door => door.CloseDoor());

    public void ShowIndicator() => ForEach(static door => door.ShowIndicator());

    public void HideIndicator() => ForEach(static door => door.HideIndicator());

    private static void ForEach(Action<AbstractDoorItem> act)
    {
        for (var i = 0; i < AbstractDoorItem.all.Count; i++)
            act(AbstractDoorItem.all[i]);
    }
}
