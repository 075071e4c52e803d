namespace Korvath;

/// <summary>The peaceful time between the levels, in the hub.</summary>
public partial class BaseMission : AbstractMission;
