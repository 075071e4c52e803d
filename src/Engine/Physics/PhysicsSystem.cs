using Engine.Platform;
using Engine.Scenes;
using Jitter2;
using Jitter2.Collision;

namespace Engine.Physics;

/// <summary>The physics world: moves bodies in fixed steps, then tells the components what has met.</summary>
internal sealed class PhysicsSystem : HostSystem, IBroadPhaseFilter
{
    private readonly World _world = new() { Gravity = Physics.Gravity, SolveMode = SolveMode.Deterministic };
    private readonly CallList _calls = new();
    private readonly OverlapList _overlaps;
    private readonly TouchList _touches;

    public PhysicsSystem()
    {
        Current = this;
        Layers.Use(Host.Current.Content.Asset<LayerSet>("layers"));
        _world.DynamicTree.Filter = static (a, b) => Touch((ColliderShape)a, (ColliderShape)b);
        _world.BroadPhaseFilter = this;
        _world.NarrowPhaseFilter = null;
        Colliders = new ColliderSet(_world);
        Bodies = new BodySet(_world, new SolverContacts(_calls).OnBegun);
        Queries = new Queries(Colliders);
        _overlaps = new OverlapList(Colliders);
        _touches = new TouchList(Colliders);
    }

    public override FrameWork Work => FrameWork.Physics;

    public static PhysicsSystem Current { get; private set; } = null!;

    public ColliderSet Colliders { get; }

    public BodySet Bodies { get; }

    public Queries Queries { get; }

    public List<Mover> Movers { get; } = [];

    public List<Joint> Joints { get; } = [];

    public override void FixedStep()
    {
        Colliders.Update();
        Bodies.BeforeStep();
        foreach (var joint in Joints)
            joint.Refresh(_world);
        _world.Step(Time.FixedStep, multiThread: false);
        Bodies.AfterStep();
        Colliders.Update();
        foreach (var mover in Movers)
            mover.EndStep();
        Colliders.Update();
        FindContacts();

        // What came into being in this step is started before it is told of anything.
        Host.Current.Scenes.Hooks.StartWaiting();
        _calls.Make();
    }

    public override void Dispose()
    {
        base.Dispose();
        _world.Dispose();
    }

    /// <summary>Doomed things stay until the end of the frame, but are no longer touched.</summary>
    bool IBroadPhaseFilter.Filter(IDynamicTreeProxy proxyA, IDynamicTreeProxy proxyB) =>
        !((ColliderShape)proxyA).Collider.IsDoomed && !((ColliderShape)proxyB).Collider.IsDoomed;

    private static bool Touch(ColliderShape a, ColliderShape b) =>
        !ReferenceEquals(a.RigidBody, b.RigidBody) && Layers.Touched(a.Collider.Layer).Contains(b.Collider.Layer);

    private void FindContacts()
    {
        _overlaps.Update(_calls);
        _touches.Update(_calls);
        _touches.Remember();
        foreach (var collider in Colliders.Changed)
            collider.HasChanged = false;
        Colliders.Changed.Clear();
    }
}
