namespace Korvath;

/// <summary>The first fight of a new player.</summary>
public partial class PrologueMission : AbstractMission;
