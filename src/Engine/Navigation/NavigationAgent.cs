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
    [Authored] private float acceleration = 8;
    [Authored] private float turnSpeed = 120;
    [Authored] private float stoppingDistance;
    [Authored] private bool brakes = true;
    [Authored] private Avoidance avoidance = Avoidance.Medium;
    [Authored] private int priority = 50;
    [Authored] private int areaMask = Navigation.AllAreas;
    [Authored] private bool movesObject = true;
    [Authored] private bool turnsObject = true;

    private readonly NavigationPath _path = new();
    private int _corner;
    private Vector3? _destination;

    /// <summary>The name of the agent type, which decides where it can walk. An unknown name changes nothing.</summary>
    public string AgentType
    {
        get => agentType;
        set
        {
            if (Navigation.FindAgentType(value) is not null)
                agentType = value;
        }
    }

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
        get => _destination ?? NextPosition;
        set
        {
            FindPath(value, _path);
            _destination = value;
            _corner = 1;
        }
    }

    /// <summary>The path that it follows now. Read it, don't keep it.</summary>
    public NavigationPath Path => _path;

    public bool HasPath => _path.Status != PathStatus.Invalid;

    /// <summary>What it really moved in the last frame, in metres a second.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>What it would like to move if nobody stood in its way.</summary>
    public Vector3 DesiredVelocity { get; private set; }

    /// <summary>Where it stands on the mesh, lifted by its base offset.</summary>
    public Vector3 NextPosition { get; private set; }

    /// <summary>The rest of the way along the path; 0 without a path.</summary>
    public float RemainingDistance
    {
        get
        {
            if (!HasPath)
                return 0;
            var from = NextPosition;
            var length = 0f;
            for (var i = _corner; i < _path.CornerList.Count; from = _path.CornerList[i++])
                length += Vector3.Distance(from, _path.CornerList[i]);
            return length;
        }
    }

    /// <summary>It stands and keeps its path.</summary>
    public bool IsStopped { get; set; }

    public bool IsOnMesh { get; private set; }

    /// <summary>It has halted at the start of a link and waits for the game to move it across.</summary>
    public bool IsOnLink => CurrentLink is not null;

    public LinkCrossing? CurrentLink { get; private set; }

    /// <summary>The next link ahead on its path, or none.</summary>
    public LinkCrossing? NextLink { get; private set; }

    /// <summary>The game has moved it across: it walks on from the link's end. Harmless when there is nothing to complete.</summary>
    public void CompleteLink() => CurrentLink = null;

    /// <summary>Fills the path with the way from here to a goal, at once. False if it is invalid.</summary>
    public bool FindPath(Vector3 goal, NavigationPath path) => Navigation.FindPath(NextPosition, goal, path, areaMask);

    /// <summary>Follows a path that was found before; its goal becomes the destination. False for an invalid one.</summary>
    public bool TakePath(NavigationPath path)
    {
        if (path.Status == PathStatus.Invalid)
            return false;
        _path.CopyFrom(path);
        _destination = path.Goal;
        _corner = 1;
        return true;
    }

    /// <summary>Forgets path and destination.</summary>
    public void DropPath()
    {
        _path.Clear();
        _destination = null;
    }

    /// <summary>Puts it directly at a place, without a path. False if there is no mesh.</summary>
    public bool Place(Vector3 position)
    {
        DropPath();
        CurrentLink = null;
        Transform.Position = NextPosition = position;
        return IsOnMesh;
    }

    /// <summary>Moves it by a vector; it slides along the edge of the mesh.</summary>
    public void Move(Vector3 offset) => Transform.Position = NextPosition += offset;

    protected internal override void OnEnabled() => NextPosition = Transform.Position;

    protected internal override void OnUpdate()
    {
        Velocity = Vector3.Zero;
        if (IsStopped || _corner >= _path.CornerList.Count || RemainingDistance <= stoppingDistance)
            return;
        var way = _path.CornerList[_corner] - NextPosition;
        var reach = speed * Time.Delta;
        if (way.Length() <= reach)
            _corner++;
        else
            way *= reach / way.Length();
        Move(way);
        Velocity = DesiredVelocity = way / Time.Delta;
    }
}
