using Engine.Scenes;

namespace Engine.Navigation;

/// <summary>An agent's place on the ground and its motion along a path.</summary>
internal sealed class Walker(NavigationAgent agent)
{
    /// <summary>How near to a link's start it is entered; in a crowd nobody gets nearer.</summary>
    private const float LinkReach = 0.3f;

    /// <summary>After so long without sight of its next corner it looks for a new way.</summary>
    private const float LostTime = 0.3f;

    /// <summary>It comes a little nearer than its stopping distance: the game compares the two.</summary>
    private const float Overshoot = 0.005f;

    private readonly NavigationPath _found = new();
    private Vector3 _before;
    private Vector3 _written;
    private int _groundVersion;
    private int _meshChanges;
    private float _lostFor;

    public NavigationAgent Agent { get; } = agent;

    public PathFollower Way { get; } = new();

    /// <summary>None while it stands off the mesh.</summary>
    public Ground? Ground { get; private set; }

    public int Floor { get; private set; }

    /// <summary>Its feet.</summary>
    public Vector3 Position { get; private set; }

    public Vector3? Destination { get; private set; }

    /// <summary>The link at whose start it waits for the game.</summary>
    public LinkCrossing? Crossing { get; private set; }

    /// <summary>How it would like to move.</summary>
    public Vector3 Desired { get; private set; }

    /// <summary>How it means to move to give way to others.</summary>
    public Vector3 Pace { get; set; }

    /// <summary>How it moves: it takes up a new pace softly.</summary>
    public Vector3 Stride { get; set; }

    /// <summary>How far it really came.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>The distance to the next corner of its path.</summary>
    public float ToCorner { get; private set; }

    /// <summary>The rest of its way, down to its stopping distance.</summary>
    public float ToGoal { get; private set; }

    /// <summary>For how long it has come forward hardly at all, though it wished to.</summary>
    public float BlockedFor { get; private set; }

    public int Order => Agent.Serial;

    public bool IsWalking => Ground is not null && Crossing is null;

    /// <summary>Its path no longer fits the ground, or others have pushed it off.</summary>
    public bool NeedsPath => IsWalking && Destination is not null && (_groundVersion != Ground!.Version || _lostFor > LostTime);

    public bool StandAt(Vector3 position)
    {
        Leave();
        _meshChanges = NavigationSystem.Current.MeshChanges;
        var feet = position with { Y = position.Y - Agent.BaseOffset };
        if (NavigationSystem.Current.Locate(Agent.Type, feet, out var place) is { } ground)
        {
            Ground = ground;
            Floor = place.Floor;
            feet = place.Point;
        }
        Position = _before = feet;
        Write();
        return Ground is not null;
    }

    /// <summary>It is on no mesh from now on.</summary>
    public void Leave()
    {
        Ground = null;
        Crossing = null;
        Desired = Velocity = Pace = Stride = Vector3.Zero;
        _groundVersion = -1;
    }

    public bool FindPath(Vector3 goal, NavigationPath path, bool isWhole = false)
    {
        NavigationSystem.Current.BringUpToDate();
        if (Ground?.Places.Find(Position, 1, 3) is not { } start)
            return NavigationSystem.Current.FindPath(null, default, goal, 0, path);
        var isFound = NavigationSystem.Current.FindPath(Ground, start, goal, Agent.AreaMask, path, Order, isWhole);
        if (isFound && _groundVersion == Ground.Version)
            Way.Keep(Ground, Floor, Position, path);
        return isFound;
    }

    public void GoTo(Vector3 goal)
    {
        Destination = goal;
        FindPath(goal, _found);
        Way.Path.CopyFrom(_found);
        Begin();
    }

    public bool Take(NavigationPath path)
    {
        if (path.Status == PathStatus.Invalid)
            return false;
        Way.Path.CopyFrom(path);
        Destination = path.Goal;
        Begin();
        return true;
    }

    public void DropPath()
    {
        Way.Path.Clear();
        Destination = null;
    }

    public void CompleteLink()
    {
        if (Crossing is not { } crossing)
            return;
        Crossing = null;
        Way.PassLink();
        if (Ground!.Places.Find(crossing.End, 1, 1) is not { } place)
            return;
        Floor = place.Floor;
        Position = _before = place.Point;
        Write();
    }

    /// <summary>Moves it over the ground as far as walls and drops allow.</summary>
    public void Slide(Vector3 way, float tolerance = Engine.Navigation.Ground.Tolerance)
    {
        if (!IsWalking || way == Vector3.Zero || !Navigation.IsPlace(way))
            return;
        var position = Position;
        Floor = Ground!.Slide(Floor, ref position, way, tolerance);
        Position = position;
        Write();
    }

    /// <summary>Notices what happened to its object and the ground since the last step.</summary>
    public void Follow()
    {
        if (Ground is { IsShown: false })
            Leave();
        if (Crossing is not null)
            return;
        var isMoved = Agent.MovesObject && Vector3.DistanceSquared(Agent.Transform.Position, _written) > 1e-6f;
        if (isMoved || Ground is null && _meshChanges != NavigationSystem.Current.MeshChanges)
            StandAt(Agent.MovesObject ? Agent.Transform.Position : Agent.NextPosition);
    }

    /// <summary>Decides how it would like to move.</summary>
    public void Plan(float seconds)
    {
        Desired = Vector3.Zero;
        if (Agent.IsStopped || !Way.HasPath)
            return;
        Way.Advance(Ground!, Floor, Position);
        _lostFor = Ground!.Sees(Floor, Position, Way.Target) ? 0 : _lostFor + seconds;
        var way = (Way.Target - Position) with { Y = 0 };
        ToCorner = way.Length();
        if (Way.LinkAhead is { } link && ToCorner < LinkReach)
        {
            Crossing = link;
            Pace = Stride = Vector3.Zero;
            return;
        }
        ToGoal = Way.Remaining(Position) - Math.Max(0, Agent.StoppingDistance - Way.Path.Shortfall - Overshoot);
        if (ToGoal > Overshoot / 2 && way.LengthSquared() > 1e-8f)
            Desired = Vector3.Normalize(way) * SpeedFor(Way.IsLastTarget ? Math.Min(ToGoal, ToCorner) : ToGoal, seconds);
    }

    /// <summary>Tells how far it came in this frame, and turns to where it walks.</summary>
    public void Finish(float seconds)
    {
        Velocity = (Position - _before) / seconds;
        _before = Position;
        BlockedFor = Vector3.Dot(Velocity, Desired) < 0.3f * Desired.LengthSquared() ? BlockedFor + seconds : Math.Max(0, BlockedFor - seconds);
        if (!Agent.TurnsObject || Velocity.LengthSquared() < 0.01f)
            return;
        var towards = Turn.Towards(Velocity with { Y = 0 }, Agent.Transform.Rotation);
        Agent.Transform.Rotation = Turn.MoveTowards(Agent.Transform.Rotation, towards, Agent.TurnSpeed * seconds);
    }

    private float SpeedFor(float left, float seconds)
    {
        var speed = Math.Min(Agent.Speed, left / seconds);
        if (Agent.Brakes)
            speed = Math.Min(speed, MathF.Sqrt(2 * Agent.Acceleration * left));
        return Math.Min(speed, Pace.Length() + Agent.Acceleration * seconds);
    }

    private void Begin()
    {
        Way.Begin();
        _groundVersion = Ground?.Version ?? -1;
        _lostFor = 0;
    }

    private void Write()
    {
        if (!Agent.MovesObject)
            return;
        Agent.Transform.Position = Agent.NextPosition;
        _written = Agent.Transform.Position;
    }
}
