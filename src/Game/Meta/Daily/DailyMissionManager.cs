namespace Korvath;

/// <summary>The daily levels and the multipliers that hold while one runs.</summary>
public partial class DailyMissionManager : Component
{
    public static DailyMissionManager? Instance => SceneInstance<DailyMissionManager>.Get();
}
