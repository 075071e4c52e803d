using Engine.Content;
using Engine.Scenes;

namespace Engine.Navigation;

public enum Avoidance
{
    /// <summary>It walks on as if nobody else were there; others still avoid it.</summary>
    None,

    Medium,
}

/// <summary>Walks over the mesh to a destination and avoids its like. The game lets a body follow it.</summary>
public sealed class NavigationAgent : Component
{
    [Authored] private string agentType = "Humanoid";
    [Authored] private float radius = 0.4f;
    [Authored] private float baseOffset;
    [Authored] private float speed = 3.5f;
    [Authored] private float acceleration = 12;
    [Authored] private float turnSpeed = 360;
    [Authored] private float stoppingDistance;
    [Authored] private bool brakes = true;
    [Authored] private Avoidance avoidance = Avoidance.Medium;
    [Authored] private int priority = 50;
    [Authored] private int areaMask = Navigation.AllAreas;
    [Authored] private bool movesObject = true;
    [Authored] private bool turnsObject = true;

    private readonly Walker _walker;
    private AgentType? _type;

    public NavigationAgent() => _walker = new Walker(this);

    /// <summary>The name of the agent type, which decides where it can walk. An unknown name changes nothing.</summary>
    public string AgentType
    {
        get => agentType;
        set
        {
            if (value == agentType || Navigation.FindAgentType(value) is null)
                return;
            agentType = value;
            _type = null;
            if (IsRunning)
                _walker.StandAt(Transform.Position);
        }
    }

    /// <summary>An unknown name in content counts as the first type.</summary>
    internal AgentType Type => _type ??= Navigation.FindAgentType(agentType) ?? Navigation.AgentTypes[0];

    /// <summary>How near others come to it.</summary>
    public float Radius
    {
        get => radius;
        set => radius = value;
    }

    /// <summary>How high the object's origin stands above the ground.</summary>
    public float BaseOffset
    {
        get => baseOffset;
        set => baseOffset = value;
    }

    /// <summary>Metres a second at most.</summary>
    public float Speed
    {
        get => speed;
        set => speed = value;
    }

    /// <summary>How fast it gains speed, in metres a second squared. It stops and turns at once.</summary>
    public float Acceleration
    {
        get => acceleration;
        set => acceleration = value;
    }

    /// <summary>Degrees a second by which it turns its object to where it walks.</summary>
    public float TurnSpeed
    {
        get => turnSpeed;
        set => turnSpeed = value;
    }

    /// <summary>It stops this far from its destination, measured along the path.</summary>
    public float StoppingDistance
    {
        get => stoppingDistance;
        set => stoppingDistance = value;
    }

    /// <summary>It slows down before the end of its path.</summary>
    public bool Brakes
    {
        get => brakes;
        set => brakes = value;
    }

    public Avoidance Avoidance
    {
        get => avoidance;
        set => avoidance = value;
    }

    /// <summary>0 is the most important; agents with higher numbers give way.</summary>
    public int Priority
    {
        get => priority;
        set => priority = value;
    }

    /// <summary>The areas that it may use, one bit for each index.</summary>
    public int AreaMask
    {
        get => areaMask;
        set => areaMask = value;
    }

    /// <summary>Off, its object stays where it is and the game reads <see cref="NextPosition"/>.</summary>
    public bool MovesObject
    {
        get => movesObject;
        set => movesObject = value;
    }

    public bool TurnsObject
    {
        get => turnsObject;
        set => turnsObject = value;
    }

    /// <summary>Where it walks, exactly as it was asked for; its own place while it has no goal. Setting it finds a path at once.</summary>
    public Vector3 Destination
    {
        get => _walker.Destination ?? NextPosition;
        set => _walker.GoTo(value);
    }

    /// <summary>The path that it follows now. Read it, don't keep it.</summary>
    public NavigationPath Path => _walker.Way.Path;

    public bool HasPath => _walker.Way.HasPath;

    /// <summary>What it really moved in the last frame, in metres a second.</summary>
    public Vector3 Velocity => _walker.Velocity;

    /// <summary>How it would move if nobody stood in its way.</summary>
    public Vector3 DesiredVelocity => _walker.Desired;

    /// <summary>Where it stands on the mesh, lifted by its base offset.</summary>
    public Vector3 NextPosition => _walker.Position with { Y = _walker.Position.Y + baseOffset };

    /// <summary>The rest of the way along the path; 0 without a path.</summary>
    public float RemainingDistance => HasPath ? _walker.Way.Remaining(_walker.Position) : 0;

    /// <summary>It stands and keeps its path.</summary>
    public bool IsStopped { get; set; }

    public bool IsOnMesh => _walker.Ground is not null;

    /// <summary>It has halted at the start of a link and waits for the game to move it across.</summary>
    public bool IsOnLink => _walker.Crossing is not null;

    /// <summary>The link at whose start it has halted, or none.</summary>
    public LinkCrossing? CurrentLink => _walker.Crossing;

    /// <summary>The next link on the rest of its path, or none.</summary>
    public LinkCrossing? NextLink => HasPath ? _walker.Way.NextLink : null;

    /// <summary>The game has moved it across: it walks on from the link's end. Harmless when there is nothing to complete.</summary>
    public void CompleteLink() => _walker.CompleteLink();

    /// <summary>Fills the path with the way from here to a goal, at once. False if it is invalid.</summary>
    public bool FindPath(Vector3 goal, NavigationPath path) => _walker.FindPath(goal, path);

    /// <summary>The same, but false unless the way leads to the goal itself. Where none can, none is searched.</summary>
    public bool FindWholePath(Vector3 goal, NavigationPath path) => _walker.FindPath(goal, path, isWhole: true);

    /// <summary>Follows a path that was found before; its goal becomes the destination. False for an invalid one.</summary>
    public bool TakePath(NavigationPath path) => _walker.Take(path);

    /// <summary>Forgets path and destination.</summary>
    public void DropPath() => _walker.DropPath();

    /// <summary>Puts it directly at a place, without a path. False if no mesh is near; it then stands there all the same.</summary>
    public bool Place(Vector3 position)
    {
        _walker.DropPath();
        return _walker.StandAt(position);
    }

    /// <summary>Moves it by a vector; it slides along the edge of the mesh. Off the mesh nothing happens.</summary>
    public void Move(Vector3 offset) => _walker.Slide(offset, tolerance: 0);

    protected internal override void OnEnabled()
    {
        _walker.StandAt(Transform.Position);
        NavigationSystem.Current.Crowd.Add(_walker);
    }

    protected internal override void OnDisabled()
    {
        NavigationSystem.Current.Crowd.Remove(_walker);
        _walker.DropPath();
        _walker.Leave();
    }
}
