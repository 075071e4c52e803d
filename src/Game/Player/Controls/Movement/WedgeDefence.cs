using Engine.Navigation;
using Engine.Physics;

namespace Korvath;

/// <summary>A crowd can push the player between rocks where he could never have walked. Who gets no further there stands beside them again.</summary>
public class WedgeDefence : Component
{
    private const float Patience = 1;
    private const float Slow = 0.1f;

    /// <summary>Metres from his middle to his feet, with room to land.</summary>
    private const float Height = 1.1f;

    private Mover _mover;
    private FP_Controller _controller;
    private double _lastMoved;

    protected override void OnCreated()
    {
        _mover = GetComponent<Mover>()!;
        _controller = GetComponent<FP_Controller>()!;
    }

    protected override void OnFixedUpdate()
    {
        if (!_controller.IsMovement() || _mover.Velocity.Length() > Slow)
            _lastMoved = Time.Now;
        if (Time.Now - _lastMoved < Patience)
            return;
        _lastMoved = Time.Now;
        if (!_mover.IsWedged)
            return;
        if (Navigation.FindPlace(Transform.Position, Height, out var ground))
            Transform.Position = ground + Vector3.UnitY * Height;
        else
            GameplayManager.Instance.OrNone()?.BringBack();
    }
}
