namespace Korvath;

/// <summary>Who comes in a wave of a run. What a file leaves out doesn't come, but for one walker.</summary>
public class RoguelikeWaveData
{
    /// <summary>Seconds between two of them.</summary>
    public float spawnDelay = 1;

    public int simpleZombiesCount = 1;
    public int simpleSpecialZombiesCount;
    public int fastZombiesCount;
    public int fastSpecialZombiesCount;
    public int bossesCount;

    /// <summary>Only these leave a boss's gifts.</summary>
    public int bossesSpecialCount;
}
