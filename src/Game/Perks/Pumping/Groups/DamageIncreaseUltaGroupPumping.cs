namespace Korvath;

/// <summary>Better ultimates.</summary>
public class DamageIncreaseUltaGroupPumping : AbstractGroupPumping
{
    public int GetCooldownTime() => Sum(static step => step.GetCooldownTime());

    public int GetDamageOnBoss() => Sum(static step => step.GetDamageOnBoss());

    public int GetDamageBlackHole() => Sum(static step => step.GetDamageBlackHole());

    public int GetIncreaseUpdateHP() => Sum(static step => step.GetIncreaseUpdateHP());

    public int GetIncreaseBaitHP() => Sum(static step => step.GetIncreaseBaitHP());

    public int GetIncreaseBaitTime() => Sum(static step => step.GetIncreaseBaitTime());

    private int Sum(Func<DamageIncreaseUltaPumping, int> part)
    {
        value = 0;
        foreach (var step in pumpings)
            if (step is DamageIncreaseUltaPumping ultimate)
                value += part(ultimate);
        return value;
    }
}
