namespace Korvath;

/// <summary>The place of rest between the locations of a run.</summary>
public partial class RoguelikeBaseMission : AbstractMission;
