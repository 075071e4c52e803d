namespace Korvath;

/// <summary>What the player earned and did in one level.</summary>
[Record]
public partial class LevelResultData
{
    public int battleMoneyEarned;
    public int battleZombieKilled;
    public float totalDamage;
}
