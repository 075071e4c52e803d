using Engine.Physics;

namespace Korvath;

/// <summary>The way through a ring, along its +z. It asks before it lets the player through.</summary>
public abstract class RingTrigger : Component
{
    private readonly SecondStep _secondStep = new();
    private bool _isInside;

    /// <summary>It has a question now, and doesn't simply lead on.</summary>
    public abstract bool HasQuestion { get; }

    public abstract void Ask();

    protected override void OnEntered(Collider other)
    {
        if (!other.IsPlayer())
            return;
        _isInside = true;
        Ask();
    }

    protected override void OnLeft(Collider other) => _isInside &= !other.IsPlayer();

    protected override void OnUpdate()
    {
        if (_secondStep.IsTaken(Transform, _isInside))
            Ask();
    }

    protected override void OnDisabled() => _isInside = false;
}
