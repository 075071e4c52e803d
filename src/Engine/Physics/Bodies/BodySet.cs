using Engine.Scenes;
using Jitter2;
using Jitter2.Dynamics;

namespace Engine.Physics;

/// <summary>The rigid bodies that move: free ones by the solver, kinematic ones to where the code sends them.</summary>
internal sealed class BodySet(World world, Action<Arbiter> onContact)
{
    /// <summary>Whatever falls out of the world comes to rest here.</summary>
    private const float Bottom = -500;

    private readonly List<FreeBody> _free = [];
    private readonly List<RigidBody> _sent = [];
    private readonly List<Collider> _pushing = [];
    private readonly List<Collider> _found = [];

    public FreeBody Create(RigidBody owner)
    {
        var body = new FreeBody(world, owner);
        body.Solver.BeginCollide += onContact;
        return body;
    }

    public void Add(FreeBody body)
    {
        body.Begin();
        var place = _free.Count;
        while (place > 0 && _free[place - 1].Owner.Serial > body.Owner.Serial)
            place--;
        _free.Insert(place, body);
    }

    /// <summary>It sleeps without colliders until its object is shown again: things that are used anew leave no garbage.</summary>
    public void Rest(FreeBody body)
    {
        _free.Remove(body);
        if (body.Owner.Transform.Trail == body.Trail)
            body.Owner.Transform.Trail = null;
        body.Release();
        body.Sleep();
    }

    public void Remove(FreeBody body) => world.Remove(body.Solver);

    /// <summary>A kinematic body has been given a place to go to.</summary>
    public void Send(RigidBody body)
    {
        if (_sent.Contains(body))
            return;
        body.Transform.Trail = new StepTrail(body.Transform);
        _sent.Add(body);
    }

    public void BeforeStep()
    {
        foreach (var body in _free)
        {
            if (body.Trail.IsBroken)
                body.Trail.Restart();
            if (!body.IsAwake)
                continue;
            body.LimitSpin();
            body.ChooseDetection();
        }
        foreach (var body in _sent)
            Push(body);
    }

    public void AfterStep()
    {
        // Parents come first: they take along what hangs below, which then gets its own place.
        foreach (var body in _free)
        {
            if (!body.IsAwake)
                continue;
            body.LimitSpin();
            body.MoveObject();
            if (body.Solver.Data.Position.Y < Bottom)
                body.Sleep();
        }
        foreach (var body in _free)
            body.Trail.Step();
        _sent.RemoveAll(static body => !Arrive(body));
        foreach (var collider in _pushing)
            if (collider.Stand is { MotionType: MotionType.Kinematic } stand)
                (stand.Velocity, stand.AngularVelocity) = (default, default);
        _pushing.Clear();
    }

    /// <summary>Gives each collider of a kinematic body the speed that brings it to its new place.</summary>
    private void Push(RigidBody body)
    {
        if (body.Goal is not { } goal)
            return;
        var old = body.Transform.Position;
        var turn = goal.Rotation * Quaternion.Inverse(body.Transform.Rotation);
        var spin = ToSpin(turn) / Time.FixedStep;
        _found.Clear();
        body.GameObject.GetComponentsBelow(_found);
        foreach (var collider in _found)
        {
            if (collider.Stand is not { } stand || collider.Body != body)
                continue;
            var center = (Vector3)stand.Data.Position;
            stand.MotionType = MotionType.Kinematic;
            stand.Velocity = (goal.Position + Vector3.Transform(center - old, turn) - center) / Time.FixedStep;
            stand.AngularVelocity = spin;
            _pushing.Add(collider);
        }
    }

    /// <summary>False if the body was sent nowhere in this step and has come to rest.</summary>
    private static bool Arrive(RigidBody body)
    {
        if (body.Goal is not { } goal)
        {
            body.Transform.Trail = null;
            return false;
        }
        body.Goal = null;
        body.Transform.Place(goal.Position, goal.Rotation);
        body.Transform.Trail?.Step();
        return true;
    }

    /// <summary>Axis and angle of a turn, in radians, by the shorter way.</summary>
    private static Vector3 ToSpin(Quaternion turn)
    {
        if (turn.W < 0)
            turn = -turn;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        var sine = axis.Length();
        return sine < 1e-6f ? axis * 2 : axis / sine * (2 * MathF.Atan2(sine, turn.W));
    }
}
