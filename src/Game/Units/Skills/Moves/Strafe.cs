namespace UniUnit;

/// <summary>Circles the target and faces it.</summary>
public class Strafe : Move
{
    public override void Init(SkillData data) => InitPursuit(data);

    public override void UpdateSkill()
    {
        base.UpdateSkill();
        if (!activeNow)
            return;
        _agent.Brakes = true;
        if (CanStrafe())
        {
            var way = unit.Transform.InverseDirection(_agentVelocity);
            _animationController.Strafe(way.Z, way.X);
        }
        MoveTo(_destinationPoint + _positionOffset);
    }

    protected virtual bool CanStrafe() => unit.unitAI.targetPos != Vector3.Zero;
}
