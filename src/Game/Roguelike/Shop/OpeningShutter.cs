namespace Korvath;

/// <summary>A shutter that goes up while the player stands before it.</summary>
public class OpeningShutter : PlayerVolume
{
    /// <summary>Shrinks to nothing under its lintel.</summary>
    public Transform leaf;
    public float height = 1.25f;
    public float speed = 5;

    private Vector3 _closed;
    private float _open;

    protected override void OnCreated() => _closed = leaf.LocalPosition;

    protected override void OnUpdate()
    {
        _open = float.Lerp(_open, inTrigger ? 1 : 0, Time.Share(speed));
        leaf.LocalPosition = _closed + Vector3.UnitY * (height * _open);
        leaf.LocalScale = new Vector3(1, Math.Max(0.06f, 1 - _open), 1);
    }
}
