namespace Korvath;

/// <summary>A door of leaves that slide. Who derives from it decides when it opens and closes.</summary>
public abstract class AbstractDoorController : Component
{
    public SoundEventItem openDoorSound = new();
    public SoundEventItem closeDoorSound = new();

    [Authored] private List<DoorItem> _doors = [];
    [Authored] private float _animationTime = 1;
    [Authored] private EasingType _easingType = EasingType.easeOutSine;

    public virtual void Open()
    {
        Sound(openDoorSound, instead: closeDoorSound);
        foreach (var door in _doors)
            Move(door, door._openedLocalPos);
    }

    public virtual void Close()
    {
        Sound(closeDoorSound, instead: openDoorSound);
        foreach (var door in _doors)
            Move(door, door._closedLocalPos);
    }

    protected override void OnStarted()
    {
        openDoorSound.Init();
        closeDoorSound.Init();
    }

    /// <summary>Doors come back closed.</summary>
    protected override void OnEnabled()
    {
        foreach (var door in _doors)
        {
            Tween.CancelAll(door._obj);
            if (door._obj.Exists())
                door._obj.Transform.LocalPosition = door._closedLocalPos;
        }
    }

    protected override void OnDisabled()
    {
        openDoorSound.Stop(SoundStop.AtOnce);
        closeDoorSound.Stop(SoundStop.AtOnce);
    }

    protected override void OnDestroyed()
    {
        openDoorSound.Release();
        closeDoorSound.Release();
    }

    private void Sound(SoundEventItem sound, SoundEventItem instead)
    {
        instead.Stop(SoundStop.AtOnce);
        sound.UpdateAttributes(GameObject);
        sound.Play();
    }

    private void Move(DoorItem door, Vector3 target)
    {
        if (!door._obj.Exists())
            return;
        Tween.CancelAll(door._obj);
        Tween.LocalMove(door._obj, target, _animationTime).Ease(_easingType);
    }

    /// <summary>One leaf.</summary>
    public class DoorItem
    {
        [Optional] public GameObject? _obj;
        public Vector3 _closedLocalPos;
        public Vector3 _openedLocalPos;
    }
}
