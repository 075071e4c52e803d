namespace UniUnit;

/// <summary>Stands and turns. It is always active: behind another move in a unit's list it roots the unit for good.</summary>
public class Stay : Move
{
    public override void Init(SkillData data)
    {
        speed = 0;
        base.Init(data);
    }

    public override void UpdateSkill()
    {
        base.UpdateSkill();
        if (activeNow)
            _agent.Brakes = true;
    }
}
