using Engine.Physics;

namespace Korvath;

/// <summary>Something the player can aim at.</summary>
public partial class AimTargetObject : Component
{
    /// <summary>Active targets, in the order of their activation.</summary>
    public static readonly List<AimTargetObject> all = [];

    [RunTime] public List<Collider> targetColliders = [];
    /// <summary>Half the side of the square of a target without colliders, in canvas units.</summary>
    public float board = 50;

    public void Init(List<Collider> colliders) => targetColliders = colliders;

    public bool IsValid() => targetColliders.Count > 0;

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);
}
