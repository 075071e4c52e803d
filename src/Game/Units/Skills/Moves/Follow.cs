namespace UniUnit;

/// <summary>Walks or runs to the target.</summary>
public class Follow : Move
{
    private const float Close = 4;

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
