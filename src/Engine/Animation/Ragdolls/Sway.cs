using Engine.Content;
using Engine.Scenes;

namespace Engine.Animation;

/// <summary>Lets a joint lag behind the movement of its figure and swing out: ears, bellies, loose flesh.</summary>
public sealed class Sway : Component
{
    private const float Arm = 0.3f; // metres from the joint to the weight that swings
    private const float Stiffness = 120;
    private const float Slowing = 9;
    private const float LongestStep = 1 / 30f;

    [Authored] private float strength = 0.3f;

    private Quaternion _still;
    private Quaternion _written;
    private Vector3 _weight;
    private Vector3 _velocity;
    private bool _hasBegun;

    /// <summary>How far the joint follows the weight: 0 not at all, 1 wholly.</summary>
    public float Strength
    {
        get => strength;
        set => strength = float.IsFinite(value) ? Math.Clamp(value, 0, 1) : strength;
    }

    protected internal override void OnEnabled() => _hasBegun = false;

    /// <summary>Leaves the joint as it would stand without swaying.</summary>
    protected internal override void OnDisabled()
    {
        if (_hasBegun && Transform.LocalRotation == _written)
            Transform.LocalRotation = _still;
    }

    /// <summary>After the figure stands in its pose.</summary>
    internal void Animate()
    {
        // Where no clip writes the joint, it still holds what was written here in the last frame.
        if (!_hasBegun || Transform.LocalRotation != _written)
            _still = Transform.LocalRotation;
        Transform.LocalRotation = _still;

        var rest = Transform.Position - Transform.Up * Arm;
        if (!_hasBegun || Vector3.DistanceSquared(rest, _weight) > 1)
            (_weight, _velocity, _hasBegun) = (rest, Vector3.Zero, true);
        for (var left = Time.Delta; left > 0; left -= LongestStep)
        {
            var step = Math.Min(left, LongestStep);
            _velocity = (_velocity + (rest - _weight) * (Stiffness * step)) / (1 + Slowing * step);
            _weight += _velocity * step;
        }

        var goal = Vector3.Lerp(rest, _weight, strength) - Transform.Position;
        Transform.Rotation = Turn.Between(rest - Transform.Position, goal) > 0.01f
            ? Turn.FromTo(rest - Transform.Position, goal) * Transform.Rotation
            : Transform.Rotation;
        _written = Transform.LocalRotation;
    }
}
