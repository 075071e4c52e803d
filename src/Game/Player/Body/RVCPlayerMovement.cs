using Engine.Physics;

namespace Korvath;

/// <summary>Spare: nothing carries the player. A moving thing that carries the player who stands in its middle.</summary>
public class RVCPlayerMovement : Component
{
    public float GrabDistance = 0.2f;
    public float LooseDistance = 0.5f;

    private Mover? _playerController;
    private Vector3 _previousRVCPosition;
    private bool _playerOnRVC;
    private bool _playerGrabbed;

    protected override void OnEntered(Collider other)
    {
        if (!other.IsPlayer())
            return;
        _previousRVCPosition = Transform.Position;
        if (!_playerController.Exists())
            _playerController = other.GetComponent<Mover>();
        _playerOnRVC = true;
    }

    protected override void OnUpdate()
    {
        if (!_playerOnRVC || !_playerController.Exists())
            return;
        var way = Transform.Position - _previousRVCPosition;
        _previousRVCPosition = Transform.Position;
        var distance = ((_playerController.Transform.Position - Transform.Position) with { Y = 0 }).Length();
        _playerGrabbed |= distance <= GrabDistance;
        if (_playerGrabbed)
            _playerController.Move(way);
        if (distance >= LooseDistance)
            _playerOnRVC = _playerGrabbed = false;
    }
}
