namespace Korvath;

/// <summary>A gate whose leaf swings. Open, it is free at once; closed, it bars the way when the leaf has come to rest.</summary>
public class BaseDoorItem : AbstractDoorItem
{
    /// <summary>The share of its time in which the leaf swings. Whoever waits right before it runs through as soon as it opens.</summary>
    private const float SwingShare = 0.6f;

    [Optional] public Transform door;
    [Optional] public GameObject block;
    [Optional] public SoundEmitter soundOfClosing;
    public float doorOpenAngle = 70;
    [Authored] private float _rotationDoorTime = 2;

    private Quaternion doorOpenRotation;
    private Quaternion doorCloseRotation;
    private Quaternion _swungFrom;
    private bool _isOpen;
    private float _animationTime = float.MaxValue;

    public override void OpenDoor()
    {
        base.OpenDoor();
        block.OrNone()?.SetActive(false);
        Swing(open: true);
    }

    public override void CloseDoor()
    {
        base.CloseDoor();
        if (_isOpen)
            soundOfClosing.OrNone()?.Play();
        Swing(open: false);
    }

    public override GameObject? GetDoorBlock() => block.OrNone();

    /// <summary>The leaf stands closed in the level; wherever it is later, it swings between these two poses.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        if (!door.Exists())
            return;
        doorCloseRotation = door.LocalRotation;
        doorOpenRotation = Turn.FromAngles(door.LocalAngles - new Vector3(0, doorOpenAngle, 0));
    }

    /// <summary>Slow at first and towards the end: it is heavy.</summary>
    protected override void OnUpdate()
    {
        if (_animationTime >= _rotationDoorTime)
            return;
        _animationTime += Time.Delta;
        var part = Math.Min(1, _animationTime / _rotationDoorTime);
        if (door.Exists())
            door.LocalRotation = Quaternion.Slerp(_swungFrom, _isOpen ? doorOpenRotation : doorCloseRotation, Easing.Apply(EasingType.easeInOutSine, Math.Min(1, part / SwingShare)));
        if (part >= 1 && !_isOpen)
            block.OrNone()?.SetActive(true);
    }

    /// <summary>Each swing ends the other.</summary>
    private void Swing(bool open)
    {
        _isOpen = open;
        _swungFrom = door.OrNone()?.LocalRotation ?? Quaternion.Identity;
        _animationTime = 0;
    }
}
