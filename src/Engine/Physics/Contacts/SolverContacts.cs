using Jitter2.Dynamics;

namespace Engine.Physics;

/// <summary>Writes down the contacts that the solver sees begin.</summary>
internal sealed class SolverContacts(CallList calls)
{
    private Arbiter? _told;

    /// <summary>Two free bodies both tell of their contact, one right after the other.</summary>
    public void OnBegun(Arbiter arbiter)
    {
        if (ReferenceEquals(_told, arbiter))
        {
            _told = null;
            return;
        }
        _told = arbiter.Body1.Tag is FreeBody && arbiter.Body2.Tag is FreeBody ? arbiter : null;

        ref var data = ref arbiter.Handle.Data;
        if (Find(arbiter.Body1, data.Key.Key1) is { } first && Find(arbiter.Body2, data.Key.Key2) is { } second)
            calls.AddContact(first, second, data.Contact0.RelativePosition1 + arbiter.Body1.Position, -data.Contact0.Normal);
    }

    private static Collider? Find(Jitter2.Dynamics.RigidBody body, ulong shape)
    {
        foreach (var own in body.Shapes)
            if (own.ShapeId == shape)
                return ((ColliderShape)own).Collider;
        return null;
    }
}
