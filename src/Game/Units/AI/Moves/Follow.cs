namespace UniUnit;

/// <summary>Walks or runs to the target.</summary>
public class Follow : Move
{
    /// <summary>Its clips only walk ahead: who steps aside turns there.</summary>
    protected override bool FacesTarget =>
        _aim && (_agentVelocity.Length() < 0.5f || Vector3.Dot(Vector3.Normalize(_agentVelocity), Vector3.Normalize(unit.unitAI.targetPos - unit.Transform.Position)) > 0.6f);

    public override void Init(SkillData data) => InitPursuit(data);

    public override void UpdateSkill()
    {
        base.UpdateSkill();
        if (!activeNow)
            return;
        _agent.Brakes = true;
        MoveTo(_destinationPoint);
        _animationSpeed = float.Lerp(_animationSpeed, _agentVelocity.Length() / 10, Time.Share(20));
        _animationController.Follow(_animationSpeed, speed * _dailySpeedMultiplier * unit.iceSpeedMultiplier);
    }
}
