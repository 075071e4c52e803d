namespace Korvath;

/// <summary>A location of a run.</summary>
public partial class RoguelikeMission : AbstractMission;
