using Jitter2;
using Jitter2.Collision;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// <summary>All colliders of the physics world, kept in line with their objects.</summary>
internal sealed class ColliderSet(World world)
{
    /// <summary>How far a moved collider may go before the tree is changed for it.</summary>
    private const float MovingSlack = 0.15f;

    private readonly List<Collider> _flagged = [];
    private readonly List<RigidBody> _flaggedBodies = [];

    /// <summary>Solid shapes; the solver keeps them here.</summary>
    public DynamicTree Solids => world.DynamicTree;

    /// <summary>Volumes, which the solver never sees.</summary>
    public DynamicTree Volumes { get; } = new(static (_, _) => false);

    /// <summary>What has moved, come or changed since the list was last emptied; may hold what has left since.</summary>
    public List<Collider> Changed { get; } = [];

    public void Flag(Collider collider)
    {
        collider.IsFlagged = true;
        _flagged.Add(collider);
    }

    public void Flag(RigidBody body)
    {
        body.IsFlagged = true;
        _flaggedBodies.Add(body);
    }

    /// <summary>Reads the places of all that has moved, so that what follows meets it there.</summary>
    public void Update()
    {
        if (_flagged.Count == 0 && _flaggedBodies.Count == 0)
            return;
        for (var i = 0; i < _flaggedBodies.Count; i++)
            _flaggedBodies[i].Link?.FollowObject();
        for (var i = 0; i < _flagged.Count; i++)
            Place(_flagged[i]);
        _flagged.Clear();
        for (var i = 0; i < _flaggedBodies.Count; i++)
        {
            _flaggedBodies[i].IsFlagged = false;
            _flaggedBodies[i].Link?.Arrange();
        }
        _flaggedBodies.Clear();
    }

    public void Remove(Collider collider)
    {
        switch (collider.Role)
        {
            case ColliderRole.Volume:
                Volumes.RemoveProxy(collider.Shape);
                break;
            case ColliderRole.Standing:
                world.Remove(collider.Stand!);
                collider.Stand = null;
                break;
            case ColliderRole.Carried:
                collider.Carrier!.Link!.Drop(collider);
                break;
        }
        collider.Role = ColliderRole.Absent;
        collider.Carrier = null;
        collider.Shape.Slack = 0;
    }

    private void Place(Collider collider)
    {
        collider.IsFlagged = false;
        if (!collider.IsRunning)
            return;

        var body = collider.IsVolume || collider is Mover ? null : collider.Body;
        var carrier = body is { IsKinematic: false } ? body : null;
        var role = !collider.Fit() ? ColliderRole.Absent
            : collider.IsVolume ? ColliderRole.Volume
            : carrier is null ? ColliderRole.Standing : ColliderRole.Carried;
        var layer = collider.GameObject.Layer;
        if (role != collider.Role || carrier != collider.Carrier || layer != collider.Layer)
        {
            Remove(collider);
            (collider.Role, collider.Carrier, collider.Layer) = (role, carrier, layer);
            Add(collider);
        }
        else
        {
            Move(collider);
        }
        MarkChanged(collider);
    }

    private void MarkChanged(Collider collider)
    {
        if (collider.HasChanged)
            return;
        collider.HasChanged = true;
        Changed.Add(collider);
    }

    private void Add(Collider collider)
    {
        collider.Arrivals++;
        var shape = collider.Shape;
        switch (collider.Role)
        {
            case ColliderRole.Volume:
                shape.SetOffset(collider.WorldCenter, collider.Transform.Rotation);
                shape.UpdateWorldBoundingBox();
                Volumes.AddProxy(shape);
                break;
            case ColliderRole.Standing:
                shape.SetOffset(Vector3.Zero, Quaternion.Identity);
                var stand = collider.Stand = world.CreateRigidBody();
                stand.MotionType = MotionType.Static;
                stand.Friction = RigidBody.Friction;
                stand.Data.Orientation = collider.Transform.Rotation;
                stand.Data.Position = collider.WorldCenter;
                stand.AddShape(shape, MassInertiaUpdateMode.Preserve);
                collider.LastCenter = collider.WorldCenter;
                break;
            case ColliderRole.Carried:
                collider.Carrier!.Link!.Take(collider);
                break;
        }
    }

    private void Move(Collider collider)
    {
        var shape = collider.Shape;
        switch (collider.Role)
        {
            case ColliderRole.Volume:
                shape.SetOffset(collider.WorldCenter, collider.Transform.Rotation);
                if (!FitsTree(shape))
                    Volumes.Update(shape);
                break;
            case ColliderRole.Standing:
                MoveStand(collider);
                break;
            case ColliderRole.Carried:
                collider.Carrier!.Link!.Rearrange(collider);
                break;
        }
    }

    private static void MoveStand(Collider collider)
    {
        var stand = collider.Stand!;
        var center = (JVector)collider.WorldCenter;
        ref var data = ref stand.Data;
        data.Orientation = collider.Transform.Rotation;
        data.Position = center;
        if (!FitsTree(collider.Shape) || stand.Contacts.Count > 0 || stand.Constraints.Count > 0)
            stand.Position = center; // also tells the tree and wakes what touches it
    }

    /// <summary>Whether the shape is still inside the box under which the tree knows it; otherwise it gets a wider one.</summary>
    private static bool FitsTree(ColliderShape shape)
    {
        var known = shape.WorldBoundingBox;
        var now = shape.GetBounds();
        if (((Vector3)known.Min - now.Min) is { X: <= 0, Y: <= 0, Z: <= 0 } && ((Vector3)known.Max - now.Max) is { X: >= 0, Y: >= 0, Z: >= 0 })
            return true;
        shape.Slack = MovingSlack;
        return false;
    }
}
