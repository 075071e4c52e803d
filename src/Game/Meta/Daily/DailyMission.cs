namespace Korvath;

/// <summary>A daily level.</summary>
public partial class DailyMission : AbstractMission;
