using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>Walks or runs to the target.</summary>
public class Follow : Move
{
    private const float Close = 4;

    /// <summary>Nobody thinks ahead for who only walks.</summary>
    private const float Flight = 5;

    private float _foresight;
    private Mover? _prey;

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
        _agent.Brakes = true;
        MoveTo(_foresight > 0 ? WhereItWillBe(_destinationPoint) : _destinationPoint);
        _animationSpeed = float.Lerp(_animationSpeed, _agentVelocity.Length() / 10, Time.Share(20));
        _animationController.Follow(_animationSpeed, speed * _dailySpeedMultiplier * unit.iceSpeedMultiplier);
    }

    private Vector3 WhereItWillBe(Vector3 place)
    {
        if (!_prey.Exists() || _prey.Transform != unit.unitAI.TargetEnemy)
            _prey = unit.unitAI.TargetEnemy.OrNone()?.GetComponent<Mover>();
        if (!_prey.Exists() || (_prey.Velocity with { Y = 0 }) is var flight && flight.Length() < Flight)
            return place;
        var time = Math.Min(_foresight, Vector3.Distance(unit.Transform.Position, place) / speed);
        return place + flight * time;
    }
}
