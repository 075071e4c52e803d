using Korvath;

namespace UniUnit;

/// <summary>The unit pays more for its death, and glitters.</summary>
public class IncreasedRewards : AdditionalSkill
{
    private float increasedRewardsMultiplier = 1;
    private float? startRewards;

    public override void Init(SkillData data)
    {
        increasedRewardsMultiplier = data.increasedRewardsMultiplier;
        startRewards = unit.killRewardsMultiplier;
        unit.killRewardsMultiplier = increasedRewardsMultiplier;
        base.Init(data);
    }

    protected override void TakeBack()
    {
        unit.killRewardsMultiplier = startRewards ?? unit.killRewardsMultiplier;
        startRewards = null;
    }
}
