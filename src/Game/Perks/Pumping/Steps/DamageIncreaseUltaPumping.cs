namespace Korvath;

/// <summary>A step that makes ultimates better in several ways; each level adds all of these.</summary>
public class DamageIncreaseUltaPumping : AbstractPumping
{
    /// <summary>Seconds less to charge.</summary>
    public int cdTimeSecond = 30;
    public int damageOnBoss = 10;
    public int damageBlackHole = 5;
    public int increaseUpdateHP = 30;
    public int increaseBaitHP = 30;
    public int increaseBaitTime = 5;

    public int GetCooldownTime() => cdTimeSecond * CurrentLevelPumping;

    public int GetDamageOnBoss() => damageOnBoss * CurrentLevelPumping;

    public int GetDamageBlackHole() => damageBlackHole * CurrentLevelPumping;

    public int GetIncreaseUpdateHP() => increaseUpdateHP * CurrentLevelPumping;

    public int GetIncreaseBaitHP() => increaseBaitHP * CurrentLevelPumping;

    public int GetIncreaseBaitTime() => increaseBaitTime * CurrentLevelPumping;

    public override string GetDescription() => PlainDescription;
}
