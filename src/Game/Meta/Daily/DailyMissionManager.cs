namespace Korvath;

/// <summary>The daily levels and the multipliers that hold while one runs.</summary>
public partial class DailyMissionManager : Component
{
    public static DailyMissionManager? Instance => SceneInstance<DailyMissionManager>.Get();

    /// <summary>The running level gives every unit the same health.</summary>
    public bool needSetZombieHealth => false;

    public int zombieHealth => 0;

    public float zombieSpeedMultiplier => 1;

    /// <summary>The daily level's rules no longer hold.</summary>
    public void ResetModifiers() { }
}
