namespace Korvath;

/// <summary>Brings the player to his first run.</summary>
public partial class RoguelikeTutorial_Part1 : AbstractTutorial;
