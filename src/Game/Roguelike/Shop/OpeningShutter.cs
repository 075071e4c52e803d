using Engine.Physics;

namespace Korvath;

/// <summary>A shutter that goes up while the player stands before it.</summary>
public class OpeningShutter : Component
{
    /// <summary>Shrinks to nothing under its lintel.</summary>
    public Transform leaf;
    public float height = 1.25f;
    public float speed = 5;

    private Vector3 _closed;
    private float _open;
    private bool _isWanted;

    protected override void OnCreated() => _closed = leaf.LocalPosition;

    protected override void OnEntered(Collider other) => _isWanted |= other.IsPlayer();

    protected override void OnLeft(Collider other) => _isWanted &= !other.IsPlayer();

    protected override void OnUpdate()
    {
        _open = float.Lerp(_open, _isWanted ? 1 : 0, Time.Share(speed));
        leaf.LocalPosition = _closed + Vector3.UnitY * (height * _open);
        leaf.LocalScale = new Vector3(1, Math.Max(0.06f, 1 - _open), 1);
    }
}
