namespace Korvath;

/// <summary>Announces the first race.</summary>
public abstract partial class RoguelikeTutorial_Races_Part1 : AbstractTutorial;
