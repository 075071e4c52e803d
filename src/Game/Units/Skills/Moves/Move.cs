using Engine.Navigation;
using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>A way to move: it steers the unit's agent and pulls the body after it. Each active move runs the whole step, and the last one in the unit's list wins.</summary>
public abstract class Move : Skill
{
    private const string AgentRoot = "AgentRoot";

    /// <summary>So much farther than its agent's edge its face reaches, and how high it is.</summary>
    private const float Nose = 0.35f;
    private const float Face = 1.5f;

    /// <summary>So high above its feet lies the middle of who stands on something: it needs its whole reach for his legs.</summary>
    private const float Above = 2.1f;

    private const float WallPause = 0.1f;

    [RunTime] public float teleportSpeedMultiplier = 1;
    [RunTime] public float damageSpeedMultiplier = 1;
    [RunTime] public float speed = 1;
    [RunTime] public float offsetRadius = 10;
    [RunTime] public float offsetChangeTime = 5;
    [RunTime] public bool calculatePathSuccess = true;
    [RunTime] public bool _aim;

    protected Vector3 _agentVelocity;
    protected Vector3 _destinationPoint = new(float.MaxValue);
    protected Vector3 _positionOffset;
    protected float _animationSpeed;

    private readonly NavigationPath _path = new();
    private Quaternion _agentRotation = Quaternion.Identity;
    private float _agentStoppingDistance;
    private float _agentStoppingDistanceFromPlayer;
    private float _time;
    private float _maxTime = 0.41f;
    private float _offsetTime;
    private Pace _wallLooks;
    private Vector3 _stepFromWall;
    private Routine? _inAirCor;

    protected NavigationAgent _agent => unit.agent;

    protected UnitAnimationController _animationController => unit.animationController;

    /// <summary>It turns to its target, not to where it walks.</summary>
    protected virtual bool FacesTarget => _aim;

    /// <summary>How the target will have moved, seen from this unit, when a blow that begins now strikes. Zero for all who stand still to strike.</summary>
    public virtual Vector3 DriftOfTarget => Vector3.Zero;

    /// <summary>An attack, a landing or the like holds it where it stands.</summary>
    protected virtual bool IsRooted => !_animationController.canMove;

    protected static float _dailySpeedMultiplier => DailyMissionManager.Instance.OrNone()?.zombieSpeedMultiplier ?? 1;

    /// <summary>Moves take no name, cooldown or readiness from their data: the brain switches them.</summary>
    public override void Init(SkillData data) => SetupAgent();

    public override void OnActivateSkill() { }

    public override void OnDeactivateSkill() { }

    public override void UpdateSkill()
    {
        if (!activeNow)
            return;
        _agent.Speed = speed * teleportSpeedMultiplier * _dailySpeedMultiplier * unit.skillSpeedMultiplier * damageSpeedMultiplier * unit.iceSpeedMultiplier;
        _agent.Enabled = true;
        SetAgentVelocity();
        SyncTransform();
        RefreshOffset();
        BeginJump();
        TurnBody();
    }

    public void SetActive(bool active)
    {
        if (!active && _agent.Exists())
        {
            SetDestinationPoint(_agent.NextPosition);
            _agent.IsStopped |= activeNow; // it would walk on alone, and the body leap after it
        }
        activeNow = active;
    }

    public virtual void SetDestinationPoint(Vector3 point) => _destinationPoint = point;

    public virtual void SetStoppingDistance(float distance) => _agent.StoppingDistance = distance;

    /// <summary>So near he wants the player.</summary>
    protected float ArmsLength => _agentStoppingDistanceFromPlayer;

    public void UpdateAgentStoppingDistance(bool isPlayer) =>
        SetStoppingDistance(isPlayer ? _agentStoppingDistanceFromPlayer : _agentStoppingDistance);

    public void SetJump(bool jump)
    {
        if (_animationController.mainAnimator is { Enabled: true })
            _animationController.Jump(jump);
    }

    /// <summary>Forgets the last life's way, and the jump in which it may have ended.</summary>
    public void ResetMove()
    {
        StopRoutine(_inAirCor);
        EndJump();
        _destinationPoint = new Vector3(float.MaxValue);
        _positionOffset = _stepFromWall = Vector3.Zero;
        _animationSpeed = _time = _offsetTime = 0;
        teleportSpeedMultiplier = damageSpeedMultiplier = 1;
    }

    /// <summary>For moves that follow a target: each unit has a pace of its own.</summary>
    protected void InitPursuit(SkillData data)
    {
        speed = data.speed * GetSpeedMultiplier();
        offsetRadius = data.offsetRadius;
        offsetChangeTime = data.offsetTime;
        SetupAgent();
    }

    protected static float GetSpeedMultiplier() => Chance.Range(0.9f, 1.1f);

    protected virtual void SetupAgent()
    {
        var data = unit.unitData.agent;
        _agent.Transform.SetParent(FindAgentRoot());
        _agent.Priority = Chance.Range(data.priorityMin, data.priorityMax);
        _agent.AreaMask = 0;
        foreach (var area in data.areaMask)
            if (Navigation.FindArea(area) is { } index)
                _agent.AreaMask |= 1 << index;
            else
                Log.Once(LogLevel.Error, $"Units are to walk on '{area}', which is no navigation area.", this);
        _agent.Radius = data.radius;
        _agent.StoppingDistance = _agentStoppingDistance = data.stopDistance;
        _agentStoppingDistanceFromPlayer = data.stopDistanceFromPlayer;
        _agent.Speed = speed;
        if (Navigation.FindAgentType(data.type) is null)
            Log.Once(LogLevel.Error, $"Units are to be of the agent type '{data.type}', which doesn't exist.", this);
        _agent.AgentType = data.type;
        teleportSpeedMultiplier = damageSpeedMultiplier = 1;
    }

    protected virtual void SetAgentVelocity() => _agentVelocity = _agent.Velocity;

    /// <summary>The body follows its agent softly. It stands back from a wall: whoever waits in a crowd beside a door would put his face through it.</summary>
    protected virtual void SyncTransform()
    {
        var body = unit.Transform;
        if (unit.unitState.targetPosition != Vector3.Zero && _wallLooks.IsDue(WallPause)) // between two blows he has no target, and would rock to and fro
            _stepFromWall = StepFromWall(body.Forward with { Y = 0 });
        body.Position = Vector3.Lerp(body.Position, _agent.Transform.Position + _stepFromWall, Time.Share(10));
        _agentRotation = _agent.Transform.Rotation;
    }

    private Vector3 StepFromWall(Vector3 ahead)
    {
        var (feet, reach) = (_agent.Transform.Position, _agent.Radius + Nose);
        var isFree = unit.unitState.jump || unit.unitState.targetPosition.Y - feet.Y > Above;
        return !isFree && Physics.Ray(feet + Vector3.UnitY * Face, ahead, out var wall, reach, GameLayers.Solid) ? ahead * (wall.Distance - reach) : Vector3.Zero;
    }

    /// <summary>Stops and goes with the animation, and looks for a new way now and then.</summary>
    protected virtual void MoveTo(Vector3 destination)
    {
        _time -= Time.Delta;
        if (!_agent.Enabled || _agent.IsOnLink)
            return;
        if (IsRooted)
        {
            _agent.IsStopped = true;
            return;
        }
        if (_time < 0)
        {
            _time = _maxTime;
            calculatePathSuccess = _agent.FindPath(destination, _path);
            if (calculatePathSuccess)
                _agent.TakePath(_path);
            else
                _agent.Destination = destination;
        }
        _agent.IsStopped = false;
    }

    /// <summary>A jump under way goes on: the dead fall to the end.</summary>
    protected override void OnDisabled()
    {
        if (_agent.Exists())
            _agent.CompleteLink();
    }

    private static Transform FindAgentRoot()
    {
        var root = GameObject.FindWithTag(AgentRoot);
        if (root.Exists())
            return root.Transform;
        return new GameObject(AgentRoot) { Tag = AgentRoot }.Copy().Transform;
    }

    private void RefreshOffset()
    {
        _offsetTime -= Time.Delta;
        if (_offsetTime >= 0)
            return;
        _positionOffset = CalcPositionOffset();
        _offsetTime = offsetChangeTime;
    }

    /// <summary>A point on a circle round the target, 60 degrees to one side.</summary>
    private Vector3 CalcPositionOffset()
    {
        var way = unit.Transform.Position - unit.unitAI.targetPos;
        var bearing = MathF.Atan2(way.X, way.Z) + (Chance.Range(0, 2) == 0 ? 60 : -60) * Turn.ToRadians;
        return new Vector3(MathF.Sin(bearing), 0, MathF.Cos(bearing)) * (offsetRadius + _agent.StoppingDistance + 0.7f);
    }

    private void TurnBody()
    {
        var target = _agentRotation;
        if (FacesTarget)
        {
            target = Turn.Towards((unit.unitAI.targetPos - unit.Transform.Position) with { Y = 0 }, unit.Transform.Rotation);
            _agent.Transform.Rotation = target;
        }
        var yaw = Turn.LerpAngle(unit.Transform.Angles.Y, Turn.ToAngles(target).Y, Time.Share(10));
        unit.Transform.Angles = new Vector3(0, yaw, 0);
    }

    private void BeginJump()
    {
        if (_inAirCor is not null || _agent.CurrentLink is not { } link)
            return;
        var distance = Vector3.Distance(link.Start, link.End);
        _inAirCor = StartRoutine(IEJump(link.End, distance, 0.5f + 0.125f * MathF.Sqrt(2 * distance / 10)));
    }

    private IEnumerator<Wait> IEJump(Vector3 end, float height, float duration)
    {
        unit.unitState.jump = true;
        var start = _agent.Transform.Position;
        end.Y += _agent.BaseOffset;
        for (var t = 0f; t < 1; t += Time.Delta / duration)
        {
            _agent.Transform.Position = Vector3.Lerp(start, end, t) + Vector3.UnitY * Math.Clamp(2 * height, 0, 10) * (t - t * t);
            yield return Wait.Frame;
        }
        yield return Wait.Frame;
        if (_agent is { Enabled: true })
            _agent.CompleteLink();
        EndJump();
    }

    private void EndJump()
    {
        _inAirCor = null;
        unit.unitState.jump = false;
    }
}
