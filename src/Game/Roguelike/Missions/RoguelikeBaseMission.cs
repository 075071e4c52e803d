namespace Korvath;

/// <summary>A place to rest between the fights of a run.</summary>
public partial class RoguelikeBaseMission : RoguelikeMission;
