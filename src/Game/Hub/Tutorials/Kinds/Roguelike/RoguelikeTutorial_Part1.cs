namespace Korvath;

/// <summary>Brings the player to his first run.</summary>
public abstract partial class RoguelikeTutorial_Part1 : AbstractTutorial;
