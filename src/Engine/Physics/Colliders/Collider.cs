using Engine.Content;
using Engine.Platform;
using Engine.Scenes;
using SolverBody = Jitter2.Dynamics.RigidBody;

namespace Engine.Physics;

/// <summary>A shape that bodies touch and rays meet. It belongs to the nearest rigid body on its object or above; without one it stands.</summary>
public abstract class Collider : Component
{
    [Authored] private bool isVolume;
    [Authored] private bool moves;

    private readonly Action<Transform> _moved;
    private ColliderShape? _shape;
    private Vector3 _fittedScale;
    private bool _isFitted;
    private bool _followsObject;

    private protected Collider() => _moved = _ => Flag();

    /// <summary>A volume is passed through and notices what enters it.</summary>
    public bool IsVolume
    {
        get => isVolume;
        set
        {
            isVolume = value;
            Flag();
        }
    }

    /// <summary>A door leaf or gate: it stands on no navigation mesh, since it will be elsewhere later.</summary>
    public bool Moves
    {
        get => moves;
        set => moves = value;
    }

    /// <summary>The rigid body that this collider belongs to, or none.</summary>
    public RigidBody? Body
    {
        get
        {
            for (var level = Transform; level is not null; level = level.Parent)
                foreach (var component in level.GameObject.ComponentList)
                    if (component is RigidBody { Enabled: true, IsGone: false } body)
                        return body;
            return null;
        }
    }

    /// <summary>The middle of the shape in the object's own space.</summary>
    public abstract Vector3 Center { get; set; }

    /// <summary>The height of a capsule or box, the diameter of a sphere, in the object's own space.</summary>
    public abstract float Height { get; set; }

    /// <summary>Nobody stands on it: who comes down there slides off.</summary>
    internal virtual bool IsLiving => false;

    /// <summary>The box around the shape in the world.</summary>
    public Box Bounds
    {
        get
        {
            BringUpToDate();
            return Shape.GetBounds();
        }
    }

    /// <summary>Made when first used: the solver goes by the order of shapes, and scenes are read in the background, where any order may come about.</summary>
    internal ColliderShape Shape => _shape ??= new ColliderShape(this);

    /// <summary>How the shape takes part in the physics world.</summary>
    internal ColliderRole Role { get; set; }

    /// <summary>The solver's body of a solid collider that physics doesn't move.</summary>
    internal SolverBody? Stand { get; set; }

    /// <summary>The free body that carries the collider.</summary>
    internal RigidBody? Carrier { get; set; }

    /// <summary>The layer under which the shape was added.</summary>
    internal int Layer { get; set; }

    /// <summary>Counts how often the collider came into the physics world, so that an absence is noticed however short it was.</summary>
    internal int Arrivals { get; set; }

    /// <summary>Where a standing collider was in the last fixed step.</summary>
    internal Vector3 LastCenter { get; set; }

    /// <summary>Waits for its new place to be read.</summary>
    internal bool IsFlagged { get; set; }

    /// <summary>Moved, came or changed since overlaps were last sought.</summary>
    internal bool HasChanged { get; set; }

    /// <summary>Takes part in the physics world and isn't about to be destroyed.</summary>
    internal bool IsPresent => Role != ColliderRole.Absent && !IsDoomed;

    /// <summary>The point of the shape that lies nearest to a given one; a point inside is its own nearest.</summary>
    public Vector3 ClosestPoint(Vector3 point)
    {
        BringUpToDate();
        return Shape.Distance(default(Jitter2.Collision.SupportPrimitives.Point), point, out _, out var nearest, out _, out _) ? nearest : point;
    }

    /// <summary>The shape in the world as corners and triangles; round ones are cut into facets.</summary>
    public ConvexSolid ToSolid() => LocalSolid.Transformed(Transform.World);

    /// <summary>The shape in the object's own space.</summary>
    protected abstract ConvexSolid LocalSolid { get; }

    protected internal sealed override void OnEnabled()
    {
        if (!_followsObject)
            Transform.Moved += _moved;
        _followsObject = true; // also while hidden: coming and going leaves no garbage then
        Flag();
        OnPresent();
    }

    protected internal sealed override void OnDisabled()
    {
        PhysicsSystem.Current.Colliders.Remove(this);
        OnAbsent();
    }

    protected internal sealed override void OnDestroyed() => Transform.Moved -= _moved;

    private protected virtual void OnPresent() { }

    private protected virtual void OnAbsent() { }

    /// <summary>Gives the shape its form for an object of this scale. False if it would have no size.</summary>
    private protected abstract bool Form(ColliderShape shape, Vector3 scale);

    private protected static bool IsSize(float size) => size is > 1e-4f and < 1e5f;

    /// <summary>The place of the shape's middle in the world.</summary>
    internal virtual Vector3 WorldCenter => Transform.Point(Center);

    /// <summary>The form has other measures now.</summary>
    private protected void Reform()
    {
        _isFitted = false;
        Flag();
    }

    private protected void Reform<T>(ref T measure, T value)
    {
        measure = value;
        Reform();
    }

    /// <summary>Reads place and size anew before the next query or fixed step.</summary>
    internal void Flag()
    {
        if (IsRunning && !IsFlagged)
            PhysicsSystem.Current.Colliders.Flag(this);
    }

    /// <summary>Brings the form in line with the object's scale. False if it has no size.</summary>
    internal bool Fit()
    {
        var scale = Transform.Scale;
        if (_isFitted && Vector3.DistanceSquared(scale, _fittedScale) <= 1e-10f * scale.LengthSquared())
            return true;
        _isFitted = Form(Shape, scale);
        _fittedScale = scale;
        if (!_isFitted)
            Log.Once(LogLevel.Warning, $"The {GetType().Name} of '{Name}' has no size and is left out.", this);
        return _isFitted;
    }

    private void BringUpToDate()
    {
        PhysicsSystem.Current.Colliders.Update();
        if (Role == ColliderRole.Absent && Fit())
            Shape.SetOffset(WorldCenter, Transform.Rotation);
    }
}

/// <summary>How a collider takes part in the physics world.</summary>
internal enum ColliderRole
{
    Absent,
    Volume,

    /// <summary>Stands still or is moved by its object.</summary>
    Standing,

    /// <summary>Moved by physics with a free rigid body.</summary>
    Carried,
}
