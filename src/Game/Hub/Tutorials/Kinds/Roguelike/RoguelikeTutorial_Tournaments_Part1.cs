namespace Korvath;

/// <summary>Announces the first tournament.</summary>
public abstract partial class RoguelikeTutorial_Tournaments_Part1 : AbstractTutorial;
