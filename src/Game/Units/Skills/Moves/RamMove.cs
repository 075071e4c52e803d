namespace UniUnit;

/// <summary>Charges in the direction that was set when the attack began.</summary>
public class RamMove : Move
{
    public override void Init(SkillData data)
    {
        speed = data.speed;
        offsetChangeTime = 99;
        base.Init(data);
    }

    public override void UpdateSkill()
    {
        base.UpdateSkill();
        if (!activeNow)
            return;
        if (_agent.IsOnMesh)
            _agent.Move(unit.unitState.moveOffsetDirection * Time.Delta * speed * 1.5f);
        _animationSpeed = float.Lerp(_animationSpeed, _agentVelocity.Length() / 10, Time.Share(100));
        _animationController.Ram(_animationSpeed, speed);
    }
}
