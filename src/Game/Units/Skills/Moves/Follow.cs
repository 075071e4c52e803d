using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>Walks or runs to the target.</summary>
public class Follow : Move
{
    private const float Close = 4;

    /// <summary>Metres a second: a slower target is followed, and only a faster one is headed off.</summary>
    private const float Flight = 5;

    /// <summary>Metres before a target that it heads off at which it halts: from farther away the target would run past.</summary>
    private const float Grip = 0.5f;

    /// <summary>The share of its pace with which it steps back.</summary>
    private const float Retreat = 0.7f;

    /// <summary>Metres by which the player may come nearer than at arm's length before a boss steps back.</summary>
    private const float Patience = 0.7f;

    /// <summary>The same for a unit that lies low: any nearer, it is out of the player's sight.</summary>
    private const float LowPatience = 0.15f;

    /// <summary>Metres within which the player would look out of a boss's body: he leaves that place even amid a blow.</summary>
    private const float Crush = 2.2f;
    private const float Haste = 3;

    /// <summary>Anybody else who has run up to the player makes so much room again, or his face would be all that one sees.</summary>
    private const float Breath = 1.3f;

    /// <summary>Seconds from a blow's beginning to its strike.</summary>
    private const float WindUp = 0.5f;

    private float _foresight;
    private int _bow = 1;
    private Mover? _prey;

    public override Vector3 DriftOfTarget => FlightOfPrey() is var flight && flight == Vector3.Zero ? flight : (flight - _agentVelocity) * WindUp;

    /// <summary>Its clips only walk ahead: who steps aside turns there. Standing before his target he looks at it, or he would never see it to strike.</summary>
    protected override bool FacesTarget
    {
        get
        {
            var way = unit.unitAI.targetPos - unit.Transform.Position;
            if (_agentVelocity.Length() < 0.5f)
                return _aim || _animationController.canMove && way.Length() < Close;
            return _aim && Vector3.Dot(Vector3.Normalize(_agentVelocity), Vector3.Normalize(way)) > 0.6f;
        }
    }

    protected override bool IsRooted => base.IsRooted && !(_foresight > 0 && _animationController.IsMeleeSMBNow());

    public override void Init(SkillData data)
    {
        _foresight = data.foresight;
        InitPursuit(data);
    }

    public override void UpdateSkill()
    {
        base.UpdateSkill();
        if (!activeNow)
            return;
        var flight = FlightOfPrey();
        _agent.Brakes = flight == Vector3.Zero;
        if (!_agent.Brakes)
            SetStoppingDistance(Grip);
        MoveTo(_destinationPoint + flight * TimeToMeet(_destinationPoint - unit.Transform.Position, flight));
        _animationSpeed = float.Lerp(_animationSpeed, (_agentVelocity.Length() + StepBack()) / 10, Time.Share(20));
        _animationController.Follow(_animationSpeed, speed * _dailySpeedMultiplier * unit.iceSpeedMultiplier);
    }

    /// <summary>
    /// Between two blows he makes room, or a boss's belt would be all that one sees of him. Who lies low does, too, or he would bite
    /// from under the player's feet, where nobody looks; a bow leads him out from between player and wall. Returns how fast.
    /// </summary>
    private float StepBack()
    {
        var isLow = unit.unitData.agent.liesLow;
        var knows = isLow ? unit.unitAI is { IsPatient: true } brain && brain.TargetEnemy.Exists() : unit.unitAI.IsSeeEnemy;
        var way = (unit.unitState.targetPosition - unit.Transform.Position) with { Y = 0 }; // amid a blow he may look elsewhere
        var isOnHisToes = unit.unitAI.IsBoss && way.Length() < Crush;
        if (!knows || IsRooted && !isOnHisToes || way.Length() > Room(isLow) || way == Vector3.Zero)
            return 0;
        var pace = Math.Max(_agent.Speed * Retreat, isOnHisToes ? Haste * unit.iceSpeedMultiplier : 0); // blows hold him in his place
        var before = _agent.NextPosition;
        var step = Vector3.Normalize(isLow || isOnHisToes ? Vector3.Cross(Vector3.UnitY, way) * _bow - way : -way) * pace * Time.Delta;
        _agent.Move(step);
        if (Vector3.Distance(before, _agent.NextPosition) < step.Length() / 5)
            _bow = -_bow; // a wall on this side
        return pace;
    }

    /// <summary>Who has to come nearer, to planks or to the feet of one above him, stays there; so does a boss at the one place from which he strikes into a room.</summary>
    private float Room(bool isLow) => isLow ? ArmsLength - LowPatience : unit.unitAI.IsBoss && _agent.StoppingDistance > 0 ? ArmsLength - Patience : Math.Min(Breath, _agent.StoppingDistance);

    /// <summary>When both can be at one place: where the prey's way and a circle that grows at this unit's speed first touch.</summary>
    private float TimeToMeet(Vector3 way, Vector3 flight)
    {
        way.Y = 0;
        var (gain, nearing) = (flight.LengthSquared() - speed * speed, Vector3.Dot(way, flight));
        var root = nearing * nearing - gain * way.LengthSquared();
        if (root < 0)
            return _foresight;
        var time = way.LengthSquared() / (MathF.Sqrt(root) - nearing);
        return time > 0 ? Math.Min(time, _foresight) : _foresight;
    }

    /// <summary>Its velocity, or zero if it isn't worth thinking ahead.</summary>
    private Vector3 FlightOfPrey()
    {
        if (_foresight <= 0)
            return Vector3.Zero;
        if (!_prey.Exists() || _prey.Transform != unit.unitAI.TargetEnemy)
            _prey = unit.unitAI.TargetEnemy.OrNone()?.GetComponent<Mover>();
        var flight = (_prey.OrNone()?.Velocity ?? Vector3.Zero) with { Y = 0 };
        return flight.Length() < Flight ? Vector3.Zero : flight;
    }
}
