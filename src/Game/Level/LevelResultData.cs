namespace Korvath;

/// <summary>What the player earned and did in one level.</summary>
[Record]
public partial class LevelResultData
{
    public int battleMoneyEarned;
    public int battleZombieKilled;
    public float totalDamage;
    public int battleShotAttemptsCount;
    public int battleShotOnTargetCount;
    public int headshotsCount;

    public void AddShotAttempts() => battleShotAttemptsCount++;

    public void AddShotsOnTarget() => battleShotOnTargetCount++;

    public void AddHeadshots() => headshotsCount++;
}
